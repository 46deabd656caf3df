/*
 * Draws eyes, brows and mouth for a named mood as strings of vector drawing. A table gives each
 * mood its eyes as a function of the iris colour, its brow as bare path data and its mouth as a
 * finished string. The expression function looks the mood up, fills in the colours and joins the
 * parts, and the emoticon puts that result on a yellow disc. Features that are alike on both sides
 * are written for the right side and mirrored.
 */
import { circle, down, ellipse, group, inkOf, type Look, outwards, path, rimmed, stroke } from "../draw/index.ts";
import { mirrored } from "../rig/pen.ts";

/** All that moves in a face. The middle of the head is at 0, 0, as in all drawings of heads. */

const dark = "#2c2230";
const red = "#a93a48";
const lip = "#7e2836";

/**
 * Drawn around its own middle and then moved to x, 7, so that a larger size grows the eye in
 * place. The order matters: iris over the dark eye, pupil over the iris, gleams on top.
 */
const eye = (x: number, iris: string, size = 1) =>
  group(
    { transform: `translate(${x} 7) scale(${size})` },
    ellipse(0, 0, 10.5, 13, { fill: dark }),
    ellipse(0, 3.5, 8, 8.5, { fill: down(dark, iris) }),
    ellipse(0, -0.5, 5, 6.5, { fill: dark }),
    circle(-3.4, -5, 4.3, { fill: "#fff" }),
    circle(4, 5, 2, { fill: "#fff" }),
  );
/**
 * Two separate eyes instead of a mirrored one, so that the gleams fall on the same side in both.
 */
const open = (iris: string, size = 1) => eye(-25, iris, size) + eye(25, iris, size);

/**
 * This lid arches up, from 10 at the corners to 2.5 in the middle; the closed one sags, from 7 to
 * 11.5.
 */
const laughing = "M15 10Q25 -5 35 10";
const closed = "M15 7Q25 16 35 7";
/**
 * Returns a function that ignores the iris, to fit where open eyes are expected.
 */
const lids = (d: string) => () => mirrored(stroke(d, dark, 5));
/**
 * The left eye stays open. The arc has positive x and is not mirrored, so it is the right eye that
 * winks.
 */
const wink = (iris: string) => eye(-25, iris) + stroke(laughing, dark, 5);
const heart = path("M25 20C8 8 10 -9 20 -6Q24 -5 25 -1Q26 -5 30 -6C40 -9 42 8 25 20Z", {
  fill: "#ff4d6d",
  stroke: "#b3223f",
  strokeWidth: 2.5,
});

const lipped = (fill: string) => rimmed(fill, 3, lip);
const line = (d: string) => stroke(d, red, 4);
const smile = line("M-11 30Q0 40 11 30");
/**
 * The width is counted from the middle to one corner. The factor 1.3 makes up for a curve that
 * reaches just three quarters of the way to its control points, so the mouth is about as deep as
 * the height says: 13 from y 27 ends near 39.7. The tongue ends near 39.5, just inside.
 */
function laugh(width: number, height: number, y = 27): string {
  const low = y + height * 1.3;
  const shape = `M${-width} ${y}Q0 ${y + 4} ${width} ${y}C${width + 1} ${low} ${-width - 1} ${low} ${-width} ${y}Z`;
  return path(shape, lipped(red)) + ellipse(0, y + height * 0.74, width * 0.6, height * 0.22, { fill: "#ff8d9b" });
}

const water: Look = { fill: "#8fdcff", stroke: "#ffffff", strokeWidth: 1.5 };
const streams = mirrored(path("M19 13Q26 16 33 12Q42 30 36 46Q29 50 23 45Q26 28 19 13Z", { fill: "#8fdcff" }));

interface Features {
  /**
   * A function, because the iris differs from person to person, whereas mouths have fixed colours
   * and are built once at load.
   */
  eyes: (iris: string) => string;
  /** The right brow; the left one mirrors it. */
  brow: string;
  mouth: string;
}

/**
 * Checked against Features without being widened to it, so the exact mood names survive and Mood
 * can be derived from them. A new entry here is a new mood everywhere.
 */
const features = {
  happy: { eyes: open, brow: "M17 -15Q26 -21 35 -16", mouth: laugh(13, 13) },
  calm: { eyes: open, brow: "M17 -14Q26 -19 35 -14", mouth: smile },
  content: { eyes: lids(closed), brow: "M17 -14Q26 -19 35 -14", mouth: smile },
  glad: { eyes: lids(laughing), brow: "M16 -16Q26 -23 36 -16", mouth: laugh(17, 17, 25) },
  joyful: {
    eyes: lids(laughing),
    brow: "M16 -16Q26 -23 36 -16",
    mouth: laugh(19, 19, 23) + mirrored(path("M38 8Q60 14 52 28Q40 32 38 8Z", water)),
  },
  winking: { eyes: wink, brow: "M17 -16Q26 -22 35 -17", mouth: laugh(13, 13) },
  kissing: {
    eyes: wink,
    brow: "M17 -16Q26 -22 35 -17",
    mouth: path("M-3 27Q10 26 4 33Q11 38 -3 40", { ...lipped("none"), stroke: red, strokeWidth: 4 }),
  },
  loving: { eyes: () => mirrored(heart), brow: "M16 -17Q26 -24 36 -17", mouth: laugh(15, 15, 26) },
  sly: { eyes: open, brow: "M13 -6Q24 -9 36 -18", mouth: line("M-12 32Q2 40 15 27M12 24Q16 26 18 30") },
  thinking: { eyes: open, brow: "M16 -20Q26 -24 35 -15", mouth: line("M-2 34H12") },
  surprised: {
    // Wrapped because callers pass the iris alone; the wrapper adds the size of 1.18.
    eyes: (iris: string) => open(iris, 1.18),
    brow: "M17 -24Q27 -32 37 -23",
    mouth: ellipse(0, 34, 7.5, 9, lipped(red)),
  },
  sad: {
    eyes: open,
    brow: "M15 -19Q24 -17 34 -10",
    mouth: line("M-9 36Q0 28 9 36") + path("M40 16Q50 29 40 34Q30 29 40 16Z", water),
  },
  weeping: {
    // The lids function is called at once to get its string, and the tears follow so that they lie
    // over the lids.
    eyes: () => lids(closed)() + streams,
    brow: "M14 -12Q24 -10 34 -2",
    mouth: path("M-12 40C-12 22 12 22 12 40Q0 35 -12 40Z", lipped(red)),
  },
  angry: { eyes: open, brow: "M12 -4L35 -16", mouth: path("M-13 38Q0 22 13 38Q0 33 -13 38Z", lipped("#fff")) },
  shouting: { eyes: open, brow: "M13 -10L35 -20", mouth: laugh(16, 22, 22) },
  asleep: { eyes: lids(closed), brow: "M17 -10Q26 -14 35 -10", mouth: ellipse(0, 33, 5, 4.5, { fill: red }) },
} satisfies Record<string, Features>;
export type Mood = keyof typeof features;

/**
 * The last two digits of each colour are its opacity, which falls to 00 at the rim, so the cheeks
 * fade out without an edge. It is not part of an expression and has to be added separately.
 */
export const blush = mirrored(ellipse(43, 25, 13, 9, { fill: outwards("#ff6f7fb0", "#ff6f7f70", "#ff6f7f00") }));

/** Eyes, brows and mouth. */
export function expression(mood: Mood, iris: string, brows: string): string {
  // The brows are coloured here through inkOf, so callers pass the plain brow colour and not a
  // darkened one.
  const { eyes, brow, mouth } = features[mood];
  return eyes(iris) + mirrored(stroke(brow, inkOf(brows), 5)) + mouth;
}

/** A mood without a person, for texts: 124 across. */
export const emoticon = (mood: Mood): string =>
  circle(0, 0, 60, { fill: down("#ffe27a", "#ffbf3d"), stroke: "#a8610c", strokeWidth: 5 }) +
  stroke("M-40 -26Q-30 -42 -12 -47", "#fff", 7, { opacity: 0.6 }) +
  group({ transform: "translate(0 -8) scale(1.2)" }, expression(mood, "#7a4a2c", "#7a4a2c"));
