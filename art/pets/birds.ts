/*
 * Builds each bird as a finished string of markup, not as a Breed with parts to be put together
 * later. Most go through bird, which stacks tail, feet, body, wings, face and crest around one
 * upright shape; the long-legged ones go through wader, and the dove is a plain list of its own.
 * Later strings lie over earlier ones, so the order in these lists is what hides the roots of
 * tails, legs and wings. Colours and drawings come from the callers, with defaults for what they
 * leave out.
 */
import { circle, down, ellipse, group, path, shade, stroke } from "../draw/index.ts";
import { mirrored, outlined } from "../rig/pen.ts";
import { blush, eye } from "./head.ts";

/** Birds that stand on 0, 0, about 130 high and turned a little to the left. */

interface Bird {
  coat: string;
  belly: string;
  line: string;
  iris?: string;
  /**
   * Drawn around its own 0, 0; bird moves it to the face.
   */
  beak?: string;
  /** Around the eyes, which are 24 to either side of 0, 0. */
  mask?: string;
  /**
   * In the coordinates of the whole bird, where the top of the head is at -132, and not in those
   * of the face.
   */
  crest?: string;
  /**
   * Also in whole-bird coordinates, and drawn first, so the body covers its root.
   */
  tail?: string;
  /**
   * A colour, not a drawing. Left out, it is shaded from the coat.
   */
  wing?: string;
  /** Wings raised by so many degrees. */
  raised?: number;
}

/**
 * Both feet reach from y -8 to 12. The body, drawn later, ends at 0 and covers their upper edge.
 */
const feet = (colour: string) => mirrored(outlined("M12 -8V4Q2 6 4 12H36Q38 6 26 4V-8Z", colour, shade(colour, -0.34)));
const smallBeak = outlined("M-11 -4Q0 -12 11 -4Q8 10 0 14Q-8 10 -11 -4Z", "#ff9c3c", "#a8561a");
/**
 * The second colour fills the lower half, below a curve from y 6 at the sides to 3 in the middle.
 */
const hookedBeak = outlined(
  "M-13 -8Q0 -18 13 -8Q14 10 0 20Q-6 12 -13 8Z",
  "#ffd23d",
  "#a8690c",
  path("M-20 6Q0 0 20 6V30H-20Z", { fill: "#f0a52e" }),
);

function bird(own: Bird): string {
  const { coat, belly, line, iris = "#7a4526", beak = smallBeak, mask = "", crest = "", tail = "", raised = 0 } = own;
  const body = "M0 -132C42 -132 58 -98 60 -60C62 -18 40 0 0 0C-40 0 -62 -18 -60 -60C-58 -98 -42 -132 0 -132Z";
  // The wing hangs from a joint at 0, 0. Shade is reached just when no wing colour is given; chick
  // and phoenix, whose coat comes from down, both give one.
  const wing = outlined("M0 -14C16 -12 30 10 24 40C10 44 -8 28 -8 4Z", own.wing ?? shade(coat, -0.04), line);
  // Maps face coordinates onto the bird: an eye at 24 lands at 18, -84. It is used twice, inside
  // the body for mask and blush, and again after the wings for eyes and beak, which must lie on
  // top.
  const face = (...parts: string[]) => group({ transform: "translate(-6 -84)" }, ...parts);
  // A wing is turned at its joint, then moved to 54, -58, and mirrored last, so that both rise.
  // With raised at 70 the lower tip goes from 78, -18 to about 100, -67.
  return [
    tail,
    feet("#ff9c3c"),
    outlined(
      body,
      coat,
      line,
      ellipse(-4, -18, 42, 44, { fill: belly }),
      face(mask, blush(-40, 18), blush(40, 18)),
      path("M-70 10C0 0 34 -30 36 -130H80V20Z", { fill: line, opacity: 0.1 }),
      stroke("M-34 -108Q-26 -118 -12 -121", "#fff", 5, { opacity: 0.5 }),
    ),
    mirrored(group({ transform: `translate(54 -58) rotate(${-raised})` }, wing)),
    face(eye(-24, iris), eye(24, iris), group({ transform: "translate(0 10)" }, beak)),
    crest,
  ].join("");
}

const tuft = (colour: string) => stroke("M-2 -132Q-8 -148 -18 -148M0 -132Q2 -150 14 -150", colour, 7);
/**
 * Spreads feathers evenly to both sides of straight up, from a point at 0, -50 behind the body.
 * Seven at 25 degrees run from -75 to 75; an even count has none in the middle. Later feathers
 * overlap earlier ones.
 */
const fan = (count: number, spread: number, feather: (index: number) => string) =>
  Array.from({ length: count }, (_, index) =>
    group({ transform: `translate(0 -50) rotate(${(index - (count - 1) / 2) * spread}) scale(1.22)` }, feather(index)),
  ).join("");

export const chick = bird({
  coat: down("#ffe566", "#ffc933"),
  belly: "#fff6c4",
  line: "#a8690c",
  wing: "#ffcf45",
  crest: tuft("#e0921a"),
});
/** Just out of its egg. */
export const hatchling =
  chick +
  outlined(
    "M-66 -58L-48 -42L-32 -60L-14 -42L4 -60L22 -42L40 -60L54 -44L66 -58C70 -14 44 8 0 8C-44 8 -70 -14 -66 -58Z",
    down("#ffffff", "#f1e6d6"),
    "#a08a6c",
    ellipse(-28, -18, 9, 7, { fill: "#ffd9a0" }) +
      ellipse(24, -22, 11, 8, { fill: "#ffd9a0" }) +
      ellipse(4, -2, 7, 5, { fill: "#ffd9a0" }),
  );
export const sparrow = bird({
  coat: "#b07a4c",
  belly: "#fdf0da",
  line: "#5c3418",
  mask: ellipse(0, 12, 52, 30, { fill: "#fdf0da" }) + mirrored(ellipse(44, 18, 11, 9, { fill: "#5c3a28" })),
  beak: outlined("M-9 -3Q0 -9 9 -3Q7 8 0 12Q-7 8 -9 -3Z", "#5a5468", "#2c2838"),
  wing: "#8f5a34",
  tail: outlined("M30 -20L92 -46L96 -22L40 0Z", "#8f5a34", "#5c3418"),
});
export const parrot = bird({
  coat: "#ff5c4d",
  belly: "#ff9c7a",
  line: "#8a2018",
  beak: hookedBeak,
  mask: mirrored(ellipse(24, 0, 19, 20, { fill: "#fff" })),
  wing: "#3f9af0",
  crest: outlined("M-16 -126Q-30 -150 -10 -160Q-8 -148 0 -146Q2 -160 18 -160Q20 -140 14 -126Z", "#ffc53d", "#a8690c"),
  tail:
    outlined("M24 -20L88 -6Q92 12 70 14L20 4Z", "#4fc46a", "#1f6b34") +
    outlined("M24 -26L84 -30Q94 -16 74 -10L24 -4Z", "#3f9af0", "#1c4f8f"),
});
export const penguin = bird({
  coat: "#4a5278",
  belly: "#ffffff",
  line: "#23273f",
  mask: mirrored(ellipse(23, 6, 27, 30, { fill: "#ffffff" })),
  wing: "#4a5278",
  raised: 18,
});
/**
 * The pale rings have radius 28 around 24 and cross the middle by 4. The white of the other eye
 * ends 5 short of it, so neither ring cuts into it; larger circles would.
 */
export const owl = bird({
  coat: "#a8744a",
  belly: "#f6dcb4",
  line: "#54301a",
  iris: "#e0921a",
  mask: mirrored(circle(24, 0, 28, { fill: "#f6dcb4" }) + circle(24, 0, 19, { fill: "#ffffff" })),
  beak: outlined("M-8 0Q0 -6 8 0Q5 16 0 20Q-5 16 -8 0Z", "#ff9c3c", "#a8561a"),
  crest: mirrored(outlined("M10 -128Q30 -158 52 -150Q54 -128 42 -112Z", "#8a5a34", "#54301a")),
});
/**
 * Its foot is at 0, 0 and its tip at -112, as fan expects. Scaled by 1.22 there, it reaches about
 * 137 from the centre of the fan.
 */
const eyed = (colour: string) =>
  outlined(
    "M0 0C-26 -40 -24 -100 0 -112C24 -100 26 -40 0 0Z",
    colour,
    "#1f6b58",
    circle(0, -84, 15, { fill: "#ffd23d" }),
    circle(0, -84, 9, { fill: "#2f6fd0" }),
  );
/**
 * Each crest feather starts at a third of its x and ends at the full x, so 14 leans from about 4.7
 * to 14 and the three spread from a narrow root.
 */
export const peacock = bird({
  coat: "#2f8fe0",
  belly: "#7fd0f5",
  line: "#174a82",
  mask: mirrored(ellipse(24, 0, 18, 20, { fill: "#ffffff" })),
  tail: fan(7, 25, (index) => eyed(index % 2 ? "#35b88f" : "#5fd0a0")),
  crest: [-14, 0, 14]
    .map(
      (x) =>
        stroke(`M${x / 3} -130L${x} -150`, "#174a82", 4) +
        circle(x, -153, 6, { fill: "#ffd23d", stroke: "#174a82", strokeWidth: 3 }),
    )
    .join(""),
});
/**
 * Length stretches the height alone: 100 puts the main tip at -100 and the smaller one at -66,
 * while the width stays. Short flames therefore look plump.
 */
const flame = (colour: string, length: number) =>
  outlined(
    `M0 0C-22 ${-length * 0.4} -16 ${-length * 0.8} 6 ${-length}Q4 ${-length * 0.8} 16 ${-length * 0.66}C24 ${-length * 0.4} 14 -14 0 0Z`,
    colour,
    "#a8321a",
  );
/**
 * Even feathers are 116 long and odd ones 100, with a colour each. The index modulo 2 is 0 or 1,
 * so the lookup in the two colours can't miss.
 */
export const phoenix = bird({
  coat: down("#ff9c4a", "#f2573c"),
  belly: "#ffd98a",
  line: "#8f2418",
  iris: "#e0921a",
  wing: "#ffc53d",
  raised: 70,
  tail: fan(8, 27, (index) => flame(["#ffc53d", "#ff8a3c"][index % 2]!, index % 2 ? 100 : 116)),
  crest: `<g transform="translate(-10 -124) rotate(-16)">${flame("#ffc53d", 32)}</g><g transform="translate(8 -124) rotate(14)">${flame("#ffe27a", 36)}</g>`,
});

interface Wader {
  coat: string;
  line: string;
  /**
   * Each leg is drawn twice, 11 wide in a shade of this colour and 4.5 wide in the colour itself,
   * which leaves a rim of 3.25.
   */
  leg: string;
  /**
   * Placed in whole-bird coordinates near -38, -146, unlike the beak of Bird.
   */
  beak: string;
  /**
   * Handed to outlined with the head, and so beneath the eyes.
   */
  cap?: string;
  /**
   * Drawn after the legs and before the body, which covers its root.
   */
  tail: string;
}

/** On long legs, one of them drawn up. */
const wader = ({ coat, line, leg, beak, cap = "", tail }: Wader) =>
  [
    stroke("M14 -62L30 -34L10 -30", shade(leg, -0.3), 11) + stroke("M14 -62L30 -34L10 -30", leg, 4.5),
    stroke("M-4 -62V2M-4 2H-20", shade(leg, -0.3), 11) + stroke("M-4 -62V2M-4 2H-20", leg, 4.5),
    tail,
    outlined("M-50 -84C-50 -108 -10 -112 20 -106C52 -100 62 -78 48 -64C30 -46 -50 -48 -50 -84Z", coat, line),
    outlined("M-4 -104C14 -84 42 -92 54 -74C40 -58 0 -62 -4 -104Z", shade(coat, -0.05), line),
    outlined("M-50 -84C-62 -104 -56 -124 -48 -132H-14C-20 -118 -14 -104 -4 -98C-10 -76 -36 -70 -50 -84Z", coat, line),
    outlined(
      "M-32 -190C-4 -190 8 -172 8 -152C8 -132 -8 -120 -32 -120C-56 -120 -72 -132 -72 -152C-72 -172 -60 -190 -32 -190Z",
      coat,
      line,
      cap,
    ),
    group(
      { transform: "translate(-36 -155) scale(.82)" },
      eye(-20, "#7a4526"),
      eye(20, "#7a4526"),
      blush(-34, 16),
      blush(36, 16),
    ),
    beak,
  ].join("");
export const flamingo = wader({
  coat: "#ff9cbc",
  line: "#a83a68",
  leg: "#ff7aa4",
  beak: outlined(
    "M-50 -146Q-38 -152 -26 -146Q-26 -130 -38 -120Q-48 -126 -50 -146Z",
    "#fff3e6",
    "#8a3a58",
    path("M-60 -134H-20V-110H-60Z", { fill: "#3a3348" }),
  ),
  tail: outlined("M40 -92Q66 -100 78 -84Q66 -72 44 -70Z", "#ff7aa4", "#a83a68"),
});
export const crane = wader({
  coat: "#ffffff",
  line: "#5a6280",
  leg: "#4a4f6a",
  beak: outlined("M-46 -146Q-38 -151 -30 -146L-38 -116Z", "#ffb53d", "#8a5a14"),
  cap: ellipse(-32, -190, 27, 15, { fill: "#f04a4a" }),
  tail: outlined("M34 -96Q70 -104 86 -80Q74 -80 72 -70Q60 -74 54 -62Q44 -66 34 -70Z", "#4a4f6a", "#23273f"),
});

/** Flies to the left; its middle is at 0, 0. */
export const dove = [
  outlined("M36 -4L92 -26Q96 -8 80 -2Q92 8 82 20L34 16Z", "#eef1fa", "#6b7596"),
  outlined("M6 -6C10 -50 40 -82 78 -88Q76 -70 66 -62Q72 -48 56 -42Q56 -24 34 -8Z", "#ffffff", "#6b7596"),
  outlined(
    "M-72 -14C-72 -34 -54 -44 -38 -40C-24 -36 -18 -22 0 -20C30 -18 48 -2 44 12C30 34 -20 36 -44 20C-56 12 -66 4 -72 -14Z",
    "#ffffff",
    "#6b7596",
  ),
  outlined("M-10 -4C-16 -48 0 -84 30 -100Q34 -82 26 -70Q38 -60 26 -46Q34 -28 20 -6Q4 8 -10 -4Z", "#f6f8ff", "#6b7596"),
  outlined("M-70 -20L-94 -12L-70 -6Z", "#ffb53d", "#8a5a14"),
  group({ transform: "translate(-50 -18) scale(.62)" }, eye(0, "#7a4526"), blush(16, 22)),
].join("");
