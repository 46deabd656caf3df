import { circle, down, ellipse, group, inkOf, outwards, path, stroke } from "../draw/index.ts";
import { mirrored } from "../rig/pen.ts";

/** Everything that moves in a face. The middle of the head is at 0, 0. */

export const moods = [
  "happy",
  "calm",
  "content",
  "glad",
  "sad",
  "weeping",
  "surprised",
  "sly",
  "angry",
  "asleep",
  "shouting",
  "winking",
  "loving",
] as const;
export type Mood = (typeof moods)[number];

const dark = "#2c2230";
const red = "#a93a48";
const eyeX = 25;
const eyeY = 7;

const eye = (x: number, iris: string, size = 1) =>
  group(
    { transform: `translate(${x} ${eyeY}) scale(${size})` },
    ellipse(0, 0, 10.5, 13, { fill: dark }) +
      ellipse(0, 3.5, 8, 8.5, { fill: down(dark, iris) }) +
      ellipse(0, -0.5, 5, 6.5, { fill: dark }) +
      circle(-3.4, -5, 4.3, { fill: "#fff" }) +
      circle(4, 5, 2, { fill: "#fff" }),
  );
const bothEyes = (iris: string, size = 1) => eye(-eyeX, iris, size) + eye(eyeX, iris, size);

const lids = (d: string) => mirrored(stroke(d, dark, 5));
const laughing = lids("M15 10Q25 -5 35 10");
const closed = lids("M15 7Q25 16 35 7");

const smile = stroke("M-11 30Q0 40 11 30", red, 4);
const open = (width: number, height: number, y = 27) => {
  const shape = `M${-width} ${y}Q0 ${y + 4} ${width} ${y}C${width + 1} ${y + height * 1.3} ${-width - 1} ${y + height * 1.3} ${-width} ${y}Z`;
  return (
    path(shape, { fill: red, stroke: "#7e2836", strokeWidth: 3, strokeLinejoin: "round" }) +
    ellipse(0, y + height * 0.74, width * 0.6, height * 0.22, { fill: "#ff8d9b" })
  );
};

const tear = (x: number, y: number, size = 1) =>
  path("M0 -11Q10 3 0 8Q-10 3 0 -11Z", {
    transform: `translate(${x} ${y}) scale(${size})`,
    fill: "#8fdcff",
    stroke: "#ffffff",
    strokeWidth: 1.5,
  });

interface Features {
  eyes: (iris: string) => string;
  /** One brow, right of the middle. */
  brow: string;
  mouth: string;
  more?: string;
}

const features: Record<Mood, Features> = {
  happy: { eyes: bothEyes, brow: "M17 -15Q26 -21 35 -16", mouth: open(13, 13) },
  calm: { eyes: bothEyes, brow: "M17 -14Q26 -19 35 -14", mouth: smile },
  content: { eyes: () => closed, brow: "M17 -14Q26 -19 35 -14", mouth: smile },
  glad: { eyes: () => laughing, brow: "M16 -16Q26 -23 36 -16", mouth: open(17, 17, 25) },
  sad: {
    eyes: bothEyes,
    brow: "M15 -19Q24 -17 34 -10",
    mouth: stroke("M-9 36Q0 28 9 36", red, 4),
    more: tear(40, 26, 0.9),
  },
  weeping: {
    eyes: () =>
      closed +
      mirrored(path("M19 13Q26 16 33 12Q42 30 36 46Q29 50 23 45Q26 28 19 13Z", { fill: "#8fdcff", opacity: 0.95 })),
    brow: "M14 -12Q24 -10 34 -2",
    mouth: path("M-12 40C-12 22 12 22 12 40Q0 35 -12 40Z", {
      fill: red,
      stroke: "#7e2836",
      strokeWidth: 3,
      strokeLinejoin: "round",
    }),
  },
  surprised: {
    eyes: (iris) => bothEyes(iris, 1.18),
    brow: "M17 -24Q27 -32 37 -23",
    mouth: ellipse(0, 34, 7.5, 9, { fill: red, stroke: "#7e2836", strokeWidth: 3 }),
  },
  sly: {
    eyes: bothEyes,
    brow: "M13 -6Q24 -9 36 -18",
    mouth: stroke("M-12 32Q2 40 15 27M12 24Q16 26 18 30", red, 4),
  },
  angry: {
    eyes: bothEyes,
    brow: "M12 -4L35 -16",
    mouth: path("M-13 38Q0 22 13 38Q0 33 -13 38Z", {
      fill: "#fff",
      stroke: "#7e2836",
      strokeWidth: 3.5,
      strokeLinejoin: "round",
    }),
  },
  asleep: { eyes: () => closed, brow: "M17 -10Q26 -14 35 -10", mouth: ellipse(0, 33, 5, 4.5, { fill: red }) },
  shouting: { eyes: bothEyes, brow: "M13 -10L35 -20", mouth: open(16, 22, 22) },
  winking: {
    eyes: (iris) => eye(-eyeX, iris) + stroke("M15 10Q25 -5 35 10", dark, 5),
    brow: "M17 -16Q26 -22 35 -17",
    mouth: open(13, 13),
  },
  loving: {
    eyes: () =>
      mirrored(
        path("M25 20C8 8 10 -9 20 -6Q24 -5 25 -1Q26 -5 30 -6C40 -9 42 8 25 20Z", {
          fill: "#ff4d6d",
          stroke: "#b3223f",
          strokeWidth: 2.5,
        }),
      ),
    brow: "M16 -17Q26 -24 36 -17",
    mouth: open(15, 15, 26),
  },
};

const blush = (x: number) => ellipse(x, 25, 13, 9, { fill: outwards("#ff6f7fb0", "#ff6f7f70", "#ff6f7f00") });

export function expression(mood: Mood, iris: string, brows: string, blushes: boolean): string {
  const { eyes, brow, mouth, more = "" } = features[mood];
  return (blushes ? blush(-43) + blush(43) : "") + eyes(iris) + mirrored(stroke(brow, inkOf(brows), 5)) + mouth + more;
}
