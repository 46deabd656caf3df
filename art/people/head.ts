import { circle, ellipse, moved, path, stroke } from "../draw/index.ts";
import { mirrored, outlined } from "../rig/pen.ts";
import type { Being } from "./beings.ts";
import { blush, expression, type Mood } from "./face.ts";
import { type Beard, beards, type Cut, hairOf, isCloth } from "./hair.ts";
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
  /** Short and black unless told otherwise. */
  hair?: [cut: Cut, colour: string];
  beard?: Beard;
  iris?: string;
  glasses?: [kind: Glasses, colour: string];
  hat?: [kind: Hat, colour: string];
  paint?: keyof typeof paints;
  /** In place of a human head. */
  being?: Being;
}

const skull = "M0 -58C38 -58 61 -34 62 -2C64 32 40 54 0 54C-40 54 -64 32 -62 -2C-61 -34 -38 -58 0 -58Z";
const roundness = (line: string) => path("M-90 24C-40 60 46 56 60 -36H100V70H-90Z", { fill: line, opacity: 0.1 });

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

const plain: [Cut, string] = ["short", "#3a2c30"];
const ears = (fill: string, line: string) =>
  mirrored(outlined("M58 -6C74 -10 80 4 74 15C70 24 60 24 56 20Z", fill, line));
/** Faces look a little to the left, as the dogs' do. */
const turned = (...drawings: string[]) => moved(-4, 0, ...drawings);

/** The head without its face, glasses and hat. */
export function skullOf({ skin = "light", hair = plain, beard, paint, being }: HeadLook): string {
  if (being) return being.head;
  const [cut, colour] = hair;
  const [fill, line] = skins[skin];
  const { behind, before } = hairOf(cut, colour);
  const cheeks = paint ? paints[paint] : beard ? "" : blush;
  const whiskers = beard ? beards[beard](isCloth(cut) ? plain[1] : colour) : "";
  const face = outlined(skull, fill, line, turned(cheeks), roundness(line));
  return behind + ears(fill, line) + face + whiskers + before;
}

const hatOf = ([kind, colour]: NonNullable<HeadLook["hat"]>) => moved(0, -7, hats[kind](colour));

/** From behind, with the hat. */
export function napeOf({ skin = "light", hair = plain, hat, being }: HeadLook): string {
  const [fill, line] = skins[skin];
  const back = being ? being.nape : ears(fill, line) + outlined(skull, fill, line) + hairOf(...hair).nape;
  return back + (hat ? hatOf(hat) : "");
}

/** Eyes, brows, nose and mouth; nothing for beings, whose head has its own. */
export function faceOf({ hair = plain, iris = "#7a4a2c", skin = "light", paint, being }: HeadLook, mood: Mood): string {
  if (being) return "";
  const [cut, colour] = hair;
  const nose =
    paint === "clown"
      ? circle(0, 20, 10, { fill: "#ff4a5c", stroke: "#a01f38", strokeWidth: 3.5 })
      : stroke("M-3 20Q0 22 3 20", skins[skin][1], 3.5, { opacity: 0.6 });
  return turned(expression(mood, iris, isCloth(cut) ? plain[1] : colour), nose);
}

/** Glasses and hat. */
export const accessories = ({ glasses: pair, hat }: HeadLook): string =>
  (pair ? turned(glasses[pair[0]](pair[1])) : "") + (hat ? hatOf(hat) : "");

/** A whole head, about 150 wide. */
export const headOf = (look: HeadLook, mood: Mood = "happy") => skullOf(look) + faceOf(look, mood) + accessories(look);
