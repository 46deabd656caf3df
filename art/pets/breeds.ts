/*
 * Defines what an animal is made of and fills it in for five dogs. Colours and sizes stay plain
 * values, while ears, tails and markings are finished strings of markup that a drawer can place
 * and turn on their own. Each dog has a function that names its colours once and uses them
 * throughout, and all five are called while the module loads. The constants they need, such as the
 * skulls, pink and spots, must therefore stand above the table at the end.
 */
import { circle, down, ellipse, path, stroke } from "../draw/index.ts";
import { mirrored, outlined } from "../rig/pen.ts";

/** A breed's colours and features. All drawings have their joint or their middle at 0, 0. */
export interface Breed {
  coat: string;
  /** Chest, paws and muzzle. */
  light: string;
  /** The paws of one that sits, if they are not light. */
  paws?: string;
  /**
   * The colour of the outlines; prickEars and the tails need the same one to match the head.
   */
  line: string;
  iris: string;
  /**
   * Bare path data, not a drawing like the fields below, so it can be outlined and filled by
   * whoever uses it.
   */
  skull: string;
  /** Markings around the eyes, which are 27 to either side. */
  mask: string;
  /** Drawn over the mouth. */
  jowls?: string;
  /** In place of a dog's nose and mouth; its middle is between the two. */
  muzzle?: string;
  /** Behind and over the head, whose middle is at 0, 0. */
  mane?: string;
  /**
   * In the coordinates of the head, so a horn or tuft starts near y -50.
   */
  crest?: string;
  /** Markings of the back of the head and of the trunk. */
  nape?: string;
  saddle?: string;
  /** The right ear, from the front and from behind. */
  ear: string;
  /**
   * Without the inner colour where the ear has one. A hanging ear can use the same drawing for
   * both.
   */
  earBack: string;
  /** Hanging ears lie over the head. */
  hasHangingEars?: boolean;
  /**
   * Its outline runs round the joint at 0, 0 and rises to the right.
   */
  tail: string;
  /**
   * From 23 for the corgi to 43 for the dalmatian among the dogs.
   */
  legLength: number;
  /**
   * From 54 to 68 among the dogs; the corgi has the longest trunk on the shortest legs.
   */
  trunkLength: number;
}

/**
 * Reaches from y -56 to 52 and about 67 to either side. Markings and manes are measured against
 * this, so a new size would shift them all against the edge.
 */
export const roundSkull = "M0 -56C38 -56 62 -34 66 -2C72 34 42 52 0 52C-42 52 -72 34 -66 -2C-62 -34 -38 -56 0 -56Z";
/**
 * The same height as roundSkull, with tufts of fur out to 77. The second string repeats the first
 * with x negated and in reverse order, so a change to one half has to be made in the other.
 */
export const tuftedSkull =
  "M0 -56C36 -56 60 -36 64 -6Q68 4 77 9Q72 14 67 14Q69 22 74 27Q67 31 59 29C50 46 26 52 0 52" +
  "C-26 52 -50 46 -59 29Q-67 31 -74 27Q-69 22 -67 14Q-72 14 -77 9Q-68 4 -64 -6C-60 -36 -36 -56 0 -56Z";
/**
 * Lower at the top, -52, and about 70 to either side.
 */
export const broadSkull = "M0 -52C44 -52 66 -38 69 -4C76 36 54 52 0 52C-54 52 -76 36 -69 -4C-66 -38 -44 -52 0 -52Z";

/**
 * Made once and shared by all pricked ears.
 */
const pink = down("#ffc2c0", "#ff9fa6");

/**
 * Draws one shape twice, with the pink inside for the front and without it for the back. The
 * result is meant to be spread into a Breed, whose two ear fields it fills.
 */
export function prickEars(shape: string, inside: string, coat: string, line: string) {
  return { ear: outlined(shape, coat, line, path(inside, { fill: pink })), earBack: outlined(shape, coat, line) };
}

/**
 * Each spot is a little flatter than wide: size 20 gives radii of 20 and 17. An empty list gives
 * an empty string, which is harmless when joined to other drawings.
 */
export const spots = (colour: string, ...list: [x: number, y: number, size: number][]) =>
  list.map(([x, y, size]) => ellipse(x, y, size, size * 0.85, { fill: colour })).join("");

function husky(): Breed {
  const [coat, light, line] = ["#7385a3", "#ffffff", "#343c55"];
  // The light half of the face starts at x -1, so the mirrored halves overlap in the middle
  // without a seam. The short stroke in the coat colour follows it and stays visible as a brow.
  // The small blaze on the forehead is symmetrical and needs no mirroring.
  return {
    coat,
    light,
    line,
    iris: "#3fb8f5",
    skull: tuftedSkull,
    mask:
      mirrored(
        path("M0 8C4 -6 8 -30 26 -30C44 -30 48 -8 56 2C66 8 90 4 96 6V60H-1Z", { fill: light }) +
          stroke("M18 -19L33 -22", coat, 4.5),
      ) + path("M0 -50Q8 -36 0 -20Q-8 -36 0 -50Z", { fill: light }),
    saddle: path("M-40 -50H90V-14Q60 -2 48 -16Q36 -4 24 -18Q8 -8 -40 -20Z", { fill: "#5c6c8a" }),
    ...prickEars("M-22 14Q-16 -30 6 -48Q11 -51 14 -45Q28 -16 22 20Z", "M-9 8Q-5 -20 7 -33Q17 -14 13 12Z", coat, line),
    tail: outlined(
      "M-8 8C24 16 52 -6 48 -38Q46 -58 28 -70Q30 -58 22 -52Q20 -56 15 -58C18 -34 8 -20 -6 -12Q-16 -2 -8 8Z",
      coat,
      line,
      path("M0 -46Q20 -36 28 -42Q36 -20 10 14H70V-80H0Z", { fill: light }),
    ),
    legLength: 40,
    trunkLength: 58,
  };
}

function shiba(): Breed {
  const [coat, light, line] = ["#f7a948", "#fff6e2", "#7d4318"];
  // The curl of the tail is a separate line added after the outline, because it has to run across
  // the pale circle inside.
  return {
    coat,
    light,
    line,
    iris: "#8a4f26",
    skull: roundSkull,
    mask: mirrored(
      path("M-1 2Q10 2 14 10C26 14 40 2 60 6Q80 10 96 24V60H-1Z", { fill: light }) +
        ellipse(22, -25, 8.5, 6, { fill: light }),
    ),
    ...prickEars("M-24 12Q-14 -26 6 -38Q12 -41 15 -34Q27 -10 22 20Z", "M-10 6Q-3 -15 8 -24Q16 -8 13 12Z", coat, line),
    tail:
      outlined(
        "M-8 8C20 14 44 -4 42 -28C40 -56 2 -62 -8 -38C-12 -28 -8 -18 -8 8Z",
        coat,
        line,
        circle(10, -32, 19, { fill: light }),
      ) + stroke("M-6 -20C4 -10 24 -14 23 -28C22 -38 10 -39 8 -31", line, 4),
    legLength: 36,
    trunkLength: 54,
  };
}

function bulldog(): Breed {
  // Patch is the second coat colour, used for one side of the face, the nape, the saddle, the ears
  // and the tail.
  const [coat, light, line, patch] = ["#f3dfc4", "#fffaf0", "#5b4037", "#a5806c"];
  // The face patch isn't mirrored and colours the right side alone. The pale muzzle ellipse comes
  // after it, so the patch ends where the muzzle begins.
  return {
    coat,
    light,
    line,
    iris: "#7a4a2c",
    skull: broadSkull,
    mask:
      path("M14 -60C8 -30 6 -4 18 12C34 24 60 18 96 0V-60Z", { fill: patch }) +
      ellipse(0, 38, 46, 28, { fill: light }) +
      stroke("M-20 -34Q-9 -39 2 -35M-16 -26Q-8 -29 0 -26", "#cfb08f", 3),
    jowls: mirrored(stroke("M0 21C2 34 22 40 28 28Q30 22 26 17", line, 3.5)),
    nape: ellipse(40, -30, 42, 40, { fill: patch }),
    saddle: spots(patch, [30, -26, 26], [58, 2, 9]),
    ...prickEars(
      "M-20 14C-28 -18 -14 -50 6 -50C28 -50 34 -14 20 20Z",
      "M-9 8C-15 -14 -7 -37 6 -37C19 -37 21 -12 11 12Z",
      patch,
      line,
    ),
    tail: outlined("M-8 8C12 10 26 -4 22 -22C20 -30 10 -28 8 -20Q4 -12 -6 -11Q-15 -2 -8 8Z", patch, line),
    legLength: 31,
    trunkLength: 54,
  };
}

function corgi(): Breed {
  const [coat, light, line] = ["#ea8038", "#ffffff", "#74350f"];
  // The mask is a blaze 5 wide to either side at the forehead that opens to more than 50 at the
  // chin. The saddle holds two pale areas, one at each end of the trunk, and leaves the coat
  // between them.
  return {
    coat,
    light,
    line,
    iris: "#7d4320",
    skull: roundSkull,
    mask: mirrored(path("M-1 -60H5C5 -30 8 -8 16 8C26 18 44 18 52 34L56 60H-1Z", { fill: light })),
    saddle:
      path("M-70 -50H-8Q-2 -20 -16 10L-70 30Z", { fill: light }) +
      path("M62 34C30 18 40 -10 58 0C72 -16 100 8 62 34Z", { fill: light }),
    ...prickEars(
      "M-24 14C-22 -22 -4 -56 14 -60C32 -50 38 -12 22 22Z",
      "M-10 8C-8 -16 3 -39 13 -45C23 -34 24 -10 13 13Z",
      coat,
      line,
    ),
    tail: outlined(
      "M-8 8C14 14 34 0 32 -26Q24 -22 22 -28Q4 -26 -8 -12Q-15 -2 -8 8Z",
      coat,
      line,
      circle(32, -20, 16, { fill: light }),
    ),
    legLength: 23,
    trunkLength: 68,
  };
}

function dalmatian(): Breed {
  const [coat, line, ink] = ["#fbfcff", "#383a4e", "#45475e"];
  // Built before the breed because front and back share it: there is no pink inside to leave out.
  const ear = outlined(
    "M-10 -6C8 -16 30 0 38 28C44 50 34 62 22 60C4 56 -2 24 -10 -6Z",
    down("#575a75", ink),
    line,
    spots("#ffffff", [24, 40, 4], [16, 16, 3]),
  );
  // Light equals the coat, so chest and paws don't stand out and the spots alone make the pattern.
  // They are listed one by one and not mirrored, which keeps the two sides different. The grey
  // ellipse lies around the left eye, at -29.
  return {
    coat,
    light: coat,
    line,
    iris: "#9a6238",
    skull: roundSkull,
    mask:
      ellipse(-29, -5, 19, 21, { fill: "#b9bdd3" }) +
      spots(ink, [10, -40, 8], [27, -29, 4.5], [-10, -31, 3.5], [46, 30, 5], [-44, 36, 4]),
    nape: spots(ink, [10, -30, 9], [34, 6, 7], [2, 14, 6], [22, 34, 5]),
    saddle: spots(ink, [18, -20, 10], [44, -8, 8], [22, 8, 6], [-4, 6, 5], [48, 16, 5], [40, -30, 4]),
    ear,
    earBack: ear,
    hasHangingEars: true,
    tail: outlined(
      "M-8 8C26 10 46 -18 38 -54C36 -62 28 -60 28 -52C28 -26 14 -10 -7 -9Q-14 0 -8 8Z",
      coat,
      line,
      spots(ink, [34, -52, 12], [26, -14, 6]),
    ),
    legLength: 43,
    trunkLength: 56,
  };
}

/** By species. */
export const breeds: Record<number, Breed> = {
  10010: husky(),
  10020: shiba(),
  10030: bulldog(),
  10040: corgi(),
  10050: dalmatian(),
};
