/*
 * Draws the furry animals as plain strings of markup and gives each out as a complete Breed, the
 * same shape that the puppies have. An animal states its colours, its ear and whatever sets it
 * apart, and beast adds the rest. The small helpers make the ears, tails, muzzles, wool and manes
 * that several animals share. Everything is built once, while the module loads, so a helper kept
 * in a const has to stand above the first animal that uses it. As in Breed, a head has its middle
 * at 0, 0 and an ear or tail its joint; y grows downwards.
 */
import { circle, down, ellipse, moved, path, rimmed, shade, stroke } from "../draw/index.ts";
import { mirrored, outlined } from "../rig/pen.ts";
import { type Breed, broadSkull, prickEars, roundSkull, spots, tuftedSkull } from "./breeds.ts";
import { dark } from "./head.ts";

/** Furry animals that are no dogs, but drawn as the puppies are. */

type Beast = Pick<Breed, "coat" | "light" | "line" | "ear"> & Partial<Breed>;

/**
 * A path that only moves the pen and so draws nothing. Breed demands a tail and ears, and this
 * fills the field for an animal without them, such as the koala's tail or the seal's ears.
 */
const none = "M0 0";
/**
 * The spread comes last, so a field in own beats the default even when it holds undefined. Fox,
 * lion, kirin and dragon use this: with muzzle undefined they lose smallMuzzle and keep a dog's
 * nose and mouth. Do that only with optional fields, since undefined for skull or tail would
 * overwrite what Breed requires. Without an earBack the front ear serves from behind too, inner
 * patch included. No animal here sets legLength or trunkLength, so changing 28 or 54 changes them
 * all.
 */
const beast = (own: Beast): Breed => ({
  iris: "#7a4526",
  skull: roundSkull,
  mask: "",
  earBack: own.ear,
  tail: path(none, {}),
  legLength: 28,
  trunkLength: 54,
  muzzle: smallMuzzle(own.line),
  ...own,
});

/** A nose like a button and a little smile. */
function smallMuzzle(line: string, nose = "#ff8fa0", teeth = "") {
  // The order is the layering: the teeth cover the middle of the smile, which passes behind them
  // at about y 13, and the nose comes last. The parameter teeth hides the constant of the same
  // name, so a muzzle has no teeth unless they are passed in.
  return (
    stroke("M0 5V9M0 9C-2 16 -12 17 -15 10M0 9C2 16 12 17 15 10", line, 3.5) +
    teeth +
    path("M-7 -3Q0 -7 7 -3Q7 2 0 6Q-7 2 -7 -3Z", rimmed(nose, 2.5, line))
  );
}
/**
 * A box from -5 to 5 with a line down its middle, which makes two teeth. As they are the third
 * argument of smallMuzzle, a caller must name the nose colour as well, even when it is the
 * default.
 */
const teeth = path("M-5 12H5V21H-5ZM0 12V21", { fill: "#fff", stroke: "#8a6a58", strokeWidth: 2 });

/**
 * A circle made of two half arcs, because one SVG arc can't end where it starts. Its middle is 0.4
 * of the radius above the joint: radius 20 starts at -20 -8, reaches up to -28 and down to 12, so
 * the joint lies inside the ear.
 */
const roundEar = (radius: number, coat: string, line: string, inside = "#ffb0b4") =>
  outlined(
    `M${-radius} ${-radius * 0.4}a${radius} ${radius} 0 1 1 ${radius * 2} 0a${radius} ${radius} 0 1 1 ${-radius * 2} 0Z`,
    coat,
    line,
    circle(0, -radius * 0.35, radius * 0.58, { fill: inside }),
  );

/**
 * One ellipse for both cheeks and the muzzle. It spans y -4 to 56 and so reaches below the chin of
 * a round skull, which ends at 52.
 */
const cheeks = (light: string) => ellipse(0, 26, 44, 30, { fill: light });
/**
 * The outline runs round the joint at 0, 0 and rises to the right. Marks use the tail's own
 * coordinates and are handed to outlined together with the shape, as with the fox's pale tip
 * around 34, -72.
 */
const bushy = (coat: string, line: string, ...marks: string[]) =>
  outlined(
    "M-8 8C20 18 60 4 62 -34C64 -66 40 -84 24 -78C34 -66 18 -54 10 -46C0 -34 2 -16 -8 -8Q-15 0 -8 8Z",
    coat,
    line,
    ...marks,
  );
const stub = (coat: string, line: string) => outlined("M-8 10C6 14 20 8 20 -6C20 -18 4 -22 -6 -12Z", coat, line);
/**
 * Thinner than bushy and ending in a hook near 20, -58, which is why a tassel such as the lion's
 * is centred close to that point.
 */
const long = (coat: string, line: string, ...marks: string[]) =>
  outlined(
    "M-8 8C22 14 44 -6 42 -34C41 -56 28 -64 20 -58C16 -52 24 -44 24 -34C24 -18 10 -10 -6 -8Q-14 0 -8 8Z",
    coat,
    line,
    ...marks,
  );

/**
 * The line colour is derived from the fill, so a horn needs just one colour and the two stay
 * matched.
 */
const horn = (d: string, fill: string) => outlined(d, fill, shade(fill, -0.36));

export const hamster = beast({
  coat: "#f4b978",
  light: "#fffaf0",
  line: "#8a5128",
  mask: ellipse(0, 32, 58, 34, { fill: "#fffaf0" }) + path("M0 -60Q9 -36 0 -16Q-9 -36 0 -60Z", { fill: "#fffaf0" }),
  ear: roundEar(19, "#f4b978", "#8a5128"),
  tail: stub("#fffaf0", "#8a5128"),
  muzzle: smallMuzzle("#8a5128", "#ff8fa0", teeth),
});
/**
 * Serves as earBack too, since the rabbit gives none; the pink inside is therefore part of both
 * views.
 */
const bunnyEar = outlined(
  "M-13 12C-24 -24 -18 -78 2 -80C20 -78 24 -24 14 14Z",
  "#ffffff",
  "#7c7490",
  path("M-6 4C-12 -26 -7 -62 2 -64C10 -62 12 -26 7 4Z", { fill: "#ffb9c4" }),
);
export const rabbit = beast({
  coat: "#ffffff",
  light: "#ffffff",
  line: "#7c7490",
  iris: "#c2476a",
  ear: bunnyEar,
  tail: stub("#ffffff", "#7c7490"),
  muzzle: smallMuzzle("#7c7490", "#ff8fa0", teeth),
});
/**
 * The spiky edge behind the hedgehog's head, as path data without an end: the mane adds the lower
 * edge and closes it. Each of the 17 steps adds a valley at radius 66 and a tip at radius 90.
 */
const quills = Array.from({ length: 17 }, (_, index) => {
  // Runs from 0.92 to 2.08 times pi, from a little below the left side over the top to a little
  // below the right. Dividing by 16, one less than the count, puts the last spike on the far end;
  // index 8 gives 1.5 pi, straight up.
  const angle = Math.PI * (0.92 + (index / 16) * 1.16);
  // The 6 lowers the centre of the fan, so the topmost tip is at y -84, not -90.
  const at = (turn: number, radius: number) =>
    `${(Math.cos(angle + turn) * radius).toFixed(1)} ${(Math.sin(angle + turn) * radius + 6).toFixed(1)}`;
  // The first step must open the path with M and the others go on with L. The valley lies 0.09
  // radians before its tip, while spikes are about 0.228 apart, so one flank of each spike is
  // steeper than the other.
  return `${index ? "L" : "M"}${at(-0.09, 66)}L${at(0, 90)}`;
}).join("");
/**
 * The tips at radius 90 stand out well beyond the round skull, whose top is at -56. The mask lays
 * a jagged brown hairline over the forehead and the saddle colours the back to match.
 */
export const hedgehog = beast({
  coat: "#f6d9b4",
  light: "#fff1dc",
  line: "#5c3f30",
  skull: roundSkull,
  mask: path("M-90 -70H100V-4Q60 -34 40 -22Q22 -42 8 -24Q-8 -42 -24 -22Q-46 -32 -90 0Z", { fill: "#a07656" }),
  mane: outlined(`${quills}L60 40H-60Z`, down("#a07656", "#7d573d"), "#5c3f30"),
  ear: roundEar(14, "#e9bf92", "#5c3f30"),
  saddle: path("M-60 -60H80V-20Q20 -40 -60 -20Z", { fill: "#a07656" }),
  muzzle: smallMuzzle("#5c3f30", dark),
});
/**
 * prickEars yields both ear and earBack, so the spread meets the required ear and keeps the pink
 * out of the back view.
 */
export const squirrel = beast({
  coat: "#d9813f",
  light: "#fff0d9",
  line: "#6b3515",
  mask: cheeks("#fff0d9"),
  ...prickEars("M-18 12Q-18 -24 2 -50Q20 -24 18 16Z", "M-8 6Q-6 -18 2 -32Q11 -16 9 8Z", "#d9813f", "#6b3515"),
  tail: outlined(
    "M-8 10C40 22 74 -10 70 -58C66 -104 16 -112 8 -84C4 -68 24 -62 28 -74C38 -64 30 -44 16 -36C4 -28 2 -14 -8 -8Z",
    "#d9813f",
    "#6b3515",
    stroke("M4 0C40 -4 52 -36 48 -66", "#f2ab70", 9),
  ),
  muzzle: smallMuzzle("#6b3515", dark, teeth),
});
/**
 * The mask is layered: the dark patch first, then a pale ellipse at 27, where the eye goes, then
 * the brow. Reversing them would bury the pale parts.
 */
export const raccoon = beast({
  coat: "#9aa0b5",
  light: "#f2f3f8",
  line: "#3b3d52",
  skull: tuftedSkull,
  mask:
    mirrored(
      path("M0 -8C20 -34 60 -22 80 10C60 30 30 22 12 14Z", { fill: "#4a4c63" }) +
        ellipse(27, -3, 13, 15, { fill: "#f2f3f8" }) +
        stroke("M12 -26Q34 -38 56 -20", "#f2f3f8", 8),
    ) + ellipse(0, 30, 26, 22, { fill: "#f2f3f8" }),
  ear: roundEar(18, "#9aa0b5", "#3b3d52", "#f2f3f8"),
  tail: bushy("#9aa0b5", "#3b3d52", stroke("M-4 -20L40 12M10 -44L64 -16M20 -62L70 -46", "#4a4c63", 12)),
});
/**
 * The two halves of the mask start at x -1, just past the middle, so that they overlap and leave
 * no seam.
 */
export const fox = beast({
  coat: "#ff8a3c",
  light: "#fff8ee",
  line: "#7c3410",
  skull: tuftedSkull,
  mask: mirrored(path("M-1 4C14 -2 24 18 44 10Q66 2 96 20V60H-1Z", { fill: "#fff8ee" })),
  ...prickEars("M-24 14Q-14 -34 8 -52Q26 -20 22 20Z", "M-10 6Q-3 -20 8 -34Q16 -12 13 12Z", "#ff8a3c", "#7c3410"),
  tail: bushy("#ff8a3c", "#7c3410", circle(34, -72, 27, { fill: "#fff8ee" })),
  muzzle: undefined,
});
/**
 * The muzzle is built by hand because smallMuzzle can't make so large a nose. The gleam follows
 * the nose in the string, or the nose would cover it.
 */
export const koala = beast({
  coat: "#a9b4c8",
  light: "#f3f5fa",
  line: "#474f66",
  mask: "",
  ear: roundEar(29, "#a9b4c8", "#474f66", "#ffd0d6"),
  muzzle:
    path("M-11 -14Q0 -22 11 -14Q15 4 0 8Q-15 4 -11 -14Z", { fill: "#3b3f55" }) +
    ellipse(-4, -12, 4, 2.5, { fill: "#fff", opacity: 0.6 }) +
    stroke("M-9 15Q0 21 9 15", "#474f66", 3.5),
});
/**
 * The whiskers start at x 22, clear of the smile, which ends at 15. They are appended to the
 * muzzle because Breed has no field for them.
 */
export const otter = beast({
  coat: "#9a6a48",
  light: "#f4e1c6",
  line: "#4f2f1c",
  skull: broadSkull,
  mask: ellipse(0, 30, 60, 32, { fill: "#f4e1c6" }),
  ear: roundEar(12, "#9a6a48", "#4f2f1c", "#7a4f34"),
  tail: long("#9a6a48", "#4f2f1c"),
  muzzle: smallMuzzle("#4f2f1c", dark) + mirrored(stroke("M22 6L40 2M22 12L40 13", "#4f2f1c", 2.5)),
});
const patch = "#454257";
/**
 * The dark patch turns about its own middle, 29 -2. With the angle alone it would swing round 0, 0
 * and leave the eye. Light is white like the coat, so the dark paws need the field paws.
 */
export const panda = beast({
  coat: "#ffffff",
  light: "#ffffff",
  paws: patch,
  line: "#33304a",
  mask: mirrored(
    ellipse(29, -2, 20, 24, { fill: patch, transform: "rotate(24 29 -2)" }) +
      ellipse(27, -4, 13, 15, { fill: "#ffffff" }),
  ),
  ear: roundEar(21, patch, "#33304a", patch),
  saddle: path("M-60 -60H80V-24Q10 -8 -60 -24Z", { fill: patch }),
  tail: stub(patch, "#33304a"),
  muzzle: smallMuzzle("#33304a", dark),
});
/**
 * Just the starting point depends on x and y; the five curves are relative and add up to zero, so
 * the cloud closes by itself. At -2, -52 it starts at -36 -38. Whoever changes one curve has to
 * balance it in another.
 */
const wool = (x: number, y: number, colour: string, line: string) =>
  outlined(
    `M${x - 34} ${y + 14}c-14 -10 -4 -28 10 -24c2 -18 26 -22 32 -8c12 -12 32 0 26 14c14 2 14 20 0 22c-20 8 -50 8 -68 -4Z`,
    colour,
    line,
  );
export const llama = beast({
  coat: "#fff3dd",
  light: "#ffffff",
  line: "#8a6a48",
  mask: cheeks("#ffffff"),
  crest: wool(-2, -52, "#ffffff", "#8a6a48"),
  ...prickEars("M-11 12Q-16 -30 2 -52Q18 -30 13 14Z", "M-5 6Q-7 -20 2 -34Q9 -18 7 8Z", "#fff3dd", "#8a6a48"),
  tail: stub("#ffffff", "#8a6a48"),
});
/**
 * The spots stand outside mirrored and so mark the right side alone.
 */
export const seal = beast({
  coat: "#b7c4d8",
  light: "#f4f7fc",
  line: "#4b5a78",
  skull: broadSkull,
  mask: ellipse(0, 26, 40, 26, { fill: "#f4f7fc" }) + spots("#97a7c0", [48, -34, 6], [36, -44, 4], [58, -20, 4]),
  ear: path(none, {}),
  tail: outlined("M-8 6C20 10 30 -2 46 -18Q54 -4 40 8Q52 14 42 24C20 26 0 22 -8 12Z", "#b7c4d8", "#4b5a78"),
  muzzle: smallMuzzle("#4b5a78", dark) + mirrored(stroke("M20 6L38 1M20 12L38 13", "#4b5a78", 2.5)),
});
/**
 * The spot on the forehead is kept out of mirrored, because at x 0 both copies would fall on the
 * same place.
 */
export const leopard = beast({
  coat: "#e9edf6",
  light: "#ffffff",
  line: "#4d5470",
  iris: "#3fb8d8",
  mask:
    cheeks("#ffffff") +
    mirrored(spots("#8089a5", [20, -42, 5], [38, -36, 5], [52, -18, 4.5], [58, 6, 4])) +
    spots("#8089a5", [0, -34, 5]),
  saddle: spots("#8089a5", [-14, -30, 6], [30, -34, 6], [40, -10, 6], [-30, -6, 5]),
  ear: roundEar(18, "#e9edf6", "#4d5470"),
  tail: long("#e9edf6", "#4d5470", spots("#8089a5", [30, -50, 6], [34, -30, 6], [22, -6, 6])),
});
/**
 * A ring of count rounded lobes as path data. It is left open, so each caller adds the Z. For 78
 * and 13 the lobes meet at radius 78, and their curves bulge to about 88.
 */
const maneOf = (radius: number, count: number) =>
  Array.from({ length: count }, (_, index) => {
    const at = (step: number, reach: number) => {
      // Step is a fraction of one lobe: 0 is its start, 0.5 its middle and 1 the start of the
      // next. The last lobe thus ends at a full turn, on the starting point.
      const angle = ((index + step) / count) * Math.PI * 2;
      // The factor 0.92 flattens the ring a little, in height only.
      return `${(Math.cos(angle) * reach).toFixed(1)} ${(Math.sin(angle) * reach * 0.92).toFixed(1)}`;
    };
    // Just the first lobe needs an M; the others start where the one before ended. The control
    // point at 1.28 times the radius is never reached, as the curve goes about halfway towards it.
    return `${index ? "" : `M${at(0, radius)}`}Q${at(0.5, radius * 1.28)} ${at(1, radius)}`;
  }).join("");
/**
 * A radius of 78 clears the round skull, about 67 to either side, so the lobes show all around the
 * face.
 */
export const lion = beast({
  coat: "#ffc65c",
  light: "#fff3d6",
  line: "#8a4a14",
  mask: cheeks("#fff3d6"),
  mane: outlined(`${maneOf(78, 13)}Z`, down("#e8803a", "#c95f22"), "#8a4a14"),
  ear: roundEar(16, "#ffc65c", "#8a4a14"),
  tail: long("#ffc65c", "#8a4a14", circle(24, -56, 14, { fill: "#d9702c" })),
  muzzle: undefined,
});
/**
 * Drawn with its foot near 0, 0, so that deer and dragon can each place it on their own head.
 */
const antler = horn(
  "M-4 4C-10 -18 -6 -30 -14 -42Q-8 -50 -2 -40Q2 -48 6 -60Q14 -60 12 -48Q10 -36 6 -28Q16 -32 22 -40Q30 -36 24 -28Q14 -18 6 -14L6 4Z",
  "#e0b06a",
);
/**
 * The antler is moved before it is mirrored, which puts the pair at 24 and -24. The other way
 * round, both would be shifted to the right.
 */
export const deer = beast({
  coat: "#f4eee6",
  light: "#ffffff",
  line: "#86694e",
  mask: cheeks("#ffffff") + mirrored(spots("#ffffff", [30, -40, 5], [46, -28, 4])),
  saddle: spots("#ffffff", [-20, -34, 6], [36, -30, 6], [44, -8, 5]),
  crest: mirrored(moved(24, -48, antler)),
  ...prickEars(
    "M-10 14C0 -14 30 -34 44 -30C46 -10 30 14 10 20Z",
    "M2 8C10 -8 28 -20 36 -20C34 -6 22 8 10 12Z",
    "#f4eee6",
    "#86694e",
  ),
  tail: stub("#ffffff", "#86694e"),
  muzzle: smallMuzzle("#86694e", dark),
});
/** The lucky beast of old tales: a deer's shape, a dragon's scales and a mane of flames. */
export const kirin = beast({
  coat: "#ffcf5a",
  light: "#fff7dc",
  line: "#9a4a12",
  iris: "#d9532c",
  mask:
    ellipse(0, 30, 40, 28, { fill: "#fff7dc" }) + mirrored(spots("#f0a035", [46, -26, 7], [58, -10, 6], [34, -40, 6])),
  mane: outlined(`${maneOf(72, 9)}Z`, down("#ff8a4a", "#f04a3c"), "#8f2418"),
  crest:
    horn("M-14 -46Q-10 -78 6 -104Q14 -76 12 -46Q0 -40 -14 -46Z", "#8fe0f0") +
    stroke("M-9 -62L10 -66M-5 -78L10 -82", "#3f9ab8", 3.5),
  saddle: spots("#f0a035", [-10, -34, 8], [34, -34, 8], [44, -8, 7], [-34, -8, 7]),
  ...prickEars("M-14 12Q-8 -20 12 -38Q24 -12 18 18Z", "M-5 6Q0 -12 11 -22Q15 -6 11 10Z", "#ffcf5a", "#9a4a12"),
  tail: outlined(
    "M-8 8C24 16 40 0 38 -22Q52 -34 46 -62Q34 -56 30 -44Q26 -62 12 -66Q16 -46 10 -32C4 -18 2 -12 -8 -8Z",
    down("#ff8a4a", "#f04a3c"),
    "#8f2418",
  ),
  muzzle: undefined,
});
/**
 * Each whisker is the same curve drawn twice, 8 wide and then 3.5 wide, which leaves a dark rim of
 * 2.25 on both sides. A change to the curve belongs in both strokes.
 */
export const dragon = beast({
  coat: "#52bde0",
  light: "#fff4cf",
  line: "#1c5678",
  iris: "#e08a1a",
  mask:
    ellipse(0, 30, 42, 28, { fill: "#fff4cf" }) + mirrored(spots("#359cc8", [46, -26, 7], [58, -8, 6], [34, -40, 6])),
  mane: outlined(`${maneOf(70, 11)}Z`, down("#8ff0c0", "#35b890"), "#17645c"),
  crest:
    mirrored(moved(26, -48, antler)) +
    mirrored(
      stroke("M24 26Q50 18 62 30Q74 42 88 30", "#1c5678", 8) + stroke("M24 26Q50 18 62 30Q74 42 88 30", "#ffd23d", 3.5),
    ),
  saddle: spots("#359cc8", [-10, -34, 8], [34, -34, 8], [44, -8, 7], [-34, -8, 7]),
  ear: path(none, {}),
  tail: outlined(
    "M-8 8C26 18 54 -2 50 -34Q66 -40 64 -64Q50 -62 42 -52Q34 -66 20 -64Q22 -48 30 -40C28 -20 10 -12 -8 -8Z",
    "#52bde0",
    "#1c5678",
    circle(44, -56, 24, { fill: "#5fdcaa" }),
  ),
  muzzle: undefined,
});
export const bear = beast({
  coat: "#b5794a",
  light: "#f7dcb8",
  line: "#5c3418",
  mask: ellipse(0, 26, 30, 24, { fill: "#f7dcb8" }),
  ear: roundEar(20, "#b5794a", "#5c3418", "#f0b88a"),
  tail: stub("#b5794a", "#5c3418"),
  muzzle: smallMuzzle("#5c3418", dark),
});
/**
 * The stripes of the head share one stroke with three separate moves. Those of the saddle are
 * written out for both sides, so no mirrored is needed.
 */
export const cat = beast({
  coat: "#ffc457",
  light: "#fff6e2",
  line: "#8a4d14",
  iris: "#4fa65a",
  mask: cheeks("#fff6e2") + stroke("M0 -56V-34M-16 -54V-38M16 -54V-38", "#e8963a", 7),
  saddle: stroke("M-30 -40H-14M30 -40H14M-36 -24H-22M36 -24H22", "#e8963a", 7),
  ...prickEars(
    "M-24 14Q-20 -28 0 -44Q8 -46 12 -38Q26 -10 22 20Z",
    "M-10 6Q-8 -16 4 -28Q15 -8 13 12Z",
    "#ffc457",
    "#8a4d14",
  ),
  tail: long("#ffc457", "#8a4d14"),
  muzzle: smallMuzzle("#8a4d14") + mirrored(stroke("M24 8L44 4M24 14L44 16", "#8a4d14", 2.5)),
});

/**
 * Closes maneOf with the Z it leaves out; 70 and 11 give the same lobes as the dragon's mane.
 */
const fleece = outlined(`${maneOf(70, 11)}Z`, "#ffffff", "#8a8098");
export const sheep = beast({
  coat: "#ffe9d6",
  light: "#ffffff",
  paws: "#6b5d70",
  line: "#8a8098",
  mane: fleece,
  crest: wool(-2, -48, "#ffffff", "#8a8098"),
  ear: outlined("M-6 10C6 -6 34 -10 44 2C40 20 14 28 4 20Z", "#ffe9d6", "#8a8098"),
  tail: stub("#ffffff", "#8a8098"),
});
/**
 * The face patch and its white eye ellipse aren't mirrored, so they mark one side. Each horn is
 * turned by 14 degrees at its own foot and then moved to 30, -48, since SVG applies the transform
 * nearest the drawing first.
 */
export const cow = beast({
  coat: "#ffffff",
  light: "#ffffff",
  paws: "#6b5d70",
  line: "#4f4660",
  mask:
    path("M16 -60C8 -30 12 10 40 14C70 14 90 0 90 -60Z", { fill: "#5d5468" }) +
    ellipse(27, -3, 13, 15, { fill: "#fff" }),
  saddle: spots("#5d5468", [30, -24, 20], [-30, -4, 12]),
  crest: mirrored(
    `<g transform="translate(30 -48) rotate(14)">${horn("M-8 4Q-6 -18 6 -26Q12 -8 8 6Z", "#f4dcae")}</g>`,
  ),
  ear: outlined("M-6 10C6 -10 36 -16 46 -4C42 16 14 28 4 20Z", "#ffffff", "#4f4660"),
  tail: long("#ffffff", "#4f4660", ellipse(24, -58, 13, 12, { fill: "#5d5468" })),
  muzzle:
    ellipse(0, 6, 31, 19, { fill: "#ffc2c4", stroke: "#4f4660", strokeWidth: 3.5 }) +
    mirrored(ellipse(11, 1, 3.5, 4.5, { fill: "#8a4a58" })) +
    stroke("M-10 13Q0 19 10 13", "#8a4a58", 3.5),
});
/** With its humps behind it. */
export const camel = beast({
  coat: "#e9b36c",
  light: "#fbe3bd",
  line: "#7c4c1c",
  mask: cheeks("#fbe3bd"),
  crest: wool(-2, -48, "#c98a42", "#7c4c1c"),
  ear: roundEar(12, "#e9b36c", "#7c4c1c"),
  tail: outlined(
    "M-46 20C-40 -34 -26 -62 -8 -62C8 -60 8 -34 16 -30C24 -34 30 -52 44 -46C60 -36 64 4 56 32Z",
    "#e9b36c",
    "#7c4c1c",
  ),
});
