import { circle, down, ellipse, group, moved, path, stroke } from "../draw/index.ts";
import { mirrored, outlined } from "../rig/pen.ts";
import { expression, type Mood } from "./face.ts";
import { type Beard, beards, type Cut, hairOf } from "./hair.ts";
import { type Glasses, glasses, type Hat, hats } from "./hats.ts";

/** A colour and its line. */
export type Skin = readonly [fill: string, line: string];

export const skins = {
  fair: ["#ffe3cb", "#96543a"],
  light: ["#ffd3a8", "#8f4d2e"],
  tan: ["#efb27e", "#7c3f22"],
  brown: ["#bd7c4e", "#5f2f1a"],
  dark: ["#8f5a3c", "#41200f"],
  /** The robot's metal and the panda's fur. */
  metal: ["#dfe6f5", "#4b5275"],
  fur: ["#4a4658", "#221f2e"],
} satisfies Record<string, Skin>;

/** A head's features; cuts, hats and glasses come with their colour. */
export interface HeadLook {
  /** "light" unless told otherwise. */
  skin?: keyof typeof skins;
  hair: [cut: Cut, colour: string];
  beard?: Beard;
  iris?: string;
  glasses?: [kind: Glasses, colour: string];
  hat?: [kind: Hat, colour: string];
  paint?: keyof typeof paints;
  /** Two of the visitors are no humans. */
  being?: "robot" | "panda";
}

const skull = "M0 -58C38 -58 61 -34 62 -2C64 32 40 54 0 54C-40 54 -64 32 -62 -2C-61 -34 -38 -58 0 -58Z";
const roundness = (line: string) => path("M-90 24C-40 60 46 56 60 -36H100V70H-90Z", { fill: line, opacity: 0.1 });

const panda =
  mirrored(circle(48, -48, 21, { fill: "#4a4658", stroke: "#221f2e", strokeWidth: 4.5 })) +
  outlined(
    "M0 -60C42 -60 68 -36 69 -2C70 34 44 54 0 54C-44 54 -70 34 -69 -2C-68 -36 -42 -60 0 -60Z",
    "#ffffff",
    "#3b384c",
    moved(
      -4,
      0,
      mirrored(
        ellipse(27, 8, 21, 25, { fill: "#4a4658", transform: "rotate(28 27 8)" }) +
          ellipse(25, 7, 13, 15.5, { fill: "#ffffff" }),
      ),
    ),
    roundness("#3b384c"),
  ) +
  path("M-9 17Q0 12 9 17Q9 24 0 27Q-9 24 -9 17Z", { fill: "#2c2230" });

const robot =
  stroke("M0 -60V-84", "#4b5275", 7) +
  circle(0, -88, 10, { fill: "#ff5c8d", stroke: "#4b5275", strokeWidth: 4.5 }) +
  mirrored(outlined("M58 -14H74Q82 -14 82 -4V14Q82 24 74 24H58Z", "#a97bf0", "#4b5275")) +
  outlined(
    "M-38 -62H38Q66 -62 66 -34V28Q66 54 40 54H-40Q-66 54 -66 28V-34Q-66 -62 -38 -62Z",
    down("#f4f7ff", "#cdd6ec"),
    "#4b5275",
    path("M-34 -34H34Q50 -34 50 -18V24Q50 42 32 42H-32Q-50 42 -50 24V-18Q-50 -34 -34 -34Z", { fill: "#2f3554" }),
    roundness("#4b5275"),
    stroke("M-46 -48H-22", "#fff", 7),
  );
const screen = (colour: string) =>
  mirrored(path("M13 4Q24 -16 35 4", { fill: "none", stroke: colour, strokeWidth: 7, strokeLinecap: "round" })) +
  stroke("M-12 22Q0 32 12 22", colour, 5);

const paints = {
  clown:
    mirrored(path("M25 -18L36 8L25 32L14 8Z", { fill: "#6fc4ff", opacity: 0.85 })) +
    ellipse(0, 34, 27, 15, { fill: "#ffffff" }),
  /** Of one who wants to stay unknown. */
  mask:
    path("M-70 -10Q-30 -18 0 -8Q30 -18 70 -10V16Q44 34 22 26Q8 22 0 14Q-8 22 -22 26Q-44 34 -70 16Z", {
      fill: "#3a3554",
    }) + mirrored(ellipse(25, 7, 14.5, 16.5, { fill: "#ffffff" })),
};

/** The head without its face and what it wears: hair behind, skull, hair before. */
export function skullOf({ skin = "light", hair: [cut, colour], beard, paint, being }: HeadLook): string {
  if (being === "panda") return panda;
  if (being === "robot") return robot;
  const [fill, line] = skins[skin];
  const hair = hairOf(cut, colour);
  const ears = mirrored(outlined("M58 -6C74 -10 80 4 74 15C70 24 60 24 56 20Z", fill, line));
  const whiskers = beard ? beards[beard](cut === "turban" ? "#3a2c30" : colour) : "";
  return (
    hair.behind +
    ears +
    outlined(skull, fill, line, paint ? moved(-4, 0, paints[paint]) : "", roundness(line)) +
    whiskers +
    hair.before
  );
}

/** From behind, hat included. */
export function napeOf(look: HeadLook): string {
  const {
    skin = "light",
    hair: [cut, colour],
    hat,
    being,
  } = look;
  const [fill, line] = skins[skin];
  if (being === "panda" || being === "robot") {
    return group(
      {},
      skullOf(look),
      outlined("M0 -56C40 -56 62 -34 62 -2C62 30 40 48 0 48C-40 48 -62 30 -62 -2C-62 -34 -40 -56 0 -56Z", fill, line),
    );
  }
  const ears = mirrored(outlined("M58 -6C74 -10 80 4 74 15C70 24 60 24 56 20Z", fill, line));
  return ears + outlined(skull, fill, line) + hairOf(cut, colour).nape + (hat ? hats[hat[0]](hat[1]) : "");
}

/** Eyes, brows and mouth, turned a little to the left like the dogs'. */
export function faceOf(
  { hair: [cut, colour], iris = "#7a4a2c", skin = "light", beard, paint, being }: HeadLook,
  mood: Mood,
): string {
  const turned = (drawing: string) => group({ transform: "translate(-4 0)" }, drawing);
  if (being === "robot") return turned(screen("#6ff0ff"));
  const brows = being === "panda" ? "#ffffff" : cut === "scarf" || cut === "turban" ? "#4a3028" : colour;
  const nose =
    paint === "clown"
      ? circle(0, 20, 10, { fill: "#ff4a5c", stroke: "#a01f38", strokeWidth: 3.5 })
      : being
        ? ""
        : stroke("M-3 20Q0 22 3 20", skins[skin][1], 3.5, { opacity: 0.6 });
  return turned(expression(mood, iris, brows, !beard && !paint) + nose);
}

export const wornOf = ({ glasses: pair, hat }: HeadLook): string =>
  (pair ? group({ transform: "translate(-4 0)" }, glasses[pair[0]](pair[1])) : "") + (hat ? hats[hat[0]](hat[1]) : "");

/** A whole head whose middle is at 0, 0. It is about 150 wide. */
export const headOf = (look: HeadLook, mood: Mood = "happy") => skullOf(look) + faceOf(look, mood) + wornOf(look);
