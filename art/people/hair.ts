/*
 * Draws hair, head cloths and beards as strings of vector drawing around a head centred on 0, 0. A
 * cut is a function from a colour to layers: one behind the head, one around the face and one for
 * the head seen from the back. Cuts may leave out layers, and hairOf fills the gaps, so callers
 * should go through it instead of reading the table. Beards are single pieces from a table of
 * their own.
 */
import { circle, down, inkOf, path, shade, stroke } from "../draw/index.ts";
import { mirrored, outlined } from "../rig/pen.ts";

/** The middle of the head is at 0, 0; the face's outline is 62 to either side, 58 up and 54 down. */
export interface Hair {
  /** Behind the head. */
  behind?: string;
  /** Around the face. */
  before: string;
  /** The head as seen from behind; without it, a short cut. */
  nape?: string;
}

/**
 * The hair that faces the viewer: a gradient, a translucent shadow towards the right and below,
 * thin strands, and a gleam on top. The strands are optional and lie above the shadow so that it
 * does not dull them.
 */
const locks = (shape: string, colour: string, ...strands: string[]) =>
  outlined(
    shape,
    down(shade(colour, 0.07), shade(colour, -0.03)),
    inkOf(colour),
    path("M-80 60C-60 60 48 40 44 -90H110V90H-80Z", { fill: inkOf(colour), opacity: 0.13 }),
    ...strands.map((d) => stroke(d, inkOf(colour), 3, { opacity: 0.45 })),
    stroke("M-42 -44Q-32 -58 -14 -62", "#fff", 7, { opacity: 0.32 }),
  );
/**
 * Flat and a little darker than the front, with neither strands nor gleam, so that it recedes
 * behind the head.
 */
const back = (shape: string, colour: string) => outlined(shape, shade(colour, -0.08), inkOf(colour));
/**
 * An unfinished piece of path from the left temple over the crown at -74. It lacks its start and
 * its last point, so whoever uses it must put a move before it and a pair of numbers right after
 * it, as in "66 6".
 */
const dome = "C-78 -36 -46 -74 0 -74C46 -74 78 -36";
/**
 * The back of a short haircut. It covers the whole back of the head from -74 to 52 and serves as
 * the default where a cut brings no view from behind.
 */
const nape = (colour: string) =>
  locks(
    `M-66 6${dome} 66 6C64 40 40 52 0 52C-40 52 -64 40 -66 6Z`,
    colour,
    "M0 -64Q6 -30 -2 0M-30 -50Q-22 -20 -30 6M32 -50Q30 -20 36 4",
  );

export const cuts = {
  // With just the front given, hairOf makes the back layer empty and the view from behind the
  // plain nape.
  short: (colour: string): Hair => ({
    before: locks(
      `M-61 12${dome} 61 12Q54 2 53 -14Q40 -18 30 -34Q10 -18 -18 -24Q-34 -20 -44 -30Q-52 -10 -61 12Z`,
      colour,
      "M30 -34Q34 -46 28 -56M-18 -24Q-6 -30 -2 -40",
    ),
  }),
  tousled: (colour: string): Hair => ({
    before: locks(
      "M-61 12C-80 -20 -74 -44 -58 -56Q-60 -66 -54 -74Q-46 -68 -36 -70Q-22 -90 2 -88Q-6 -80 4 -76C30 -82 52 -68 60 -52Q68 -54 76 -50Q70 -42 72 -34Q74 -10 61 12Q55 0 54 -14Q44 -18 40 -32Q32 -20 18 -20Q22 -26 20 -36Q2 -18 -18 -20Q-14 -26 -18 -34Q-32 -16 -46 -16Q-54 -4 -61 12Z",
      colour,
    ),
  }),
  parted: (colour: string): Hair => ({
    before: locks(
      "M-61 8C-74 -28 -60 -58 -36 -68C-8 -84 34 -80 54 -58C74 -40 72 -12 61 12Q54 2 53 -18Q16 -14 -32 -44Q-48 -34 -52 -18Q-54 -2 -61 8Z",
      colour,
      "M-32 -44Q-30 -56 -20 -66",
    ),
  }),
  // Both layers are needed: the back one fills the space beside and below the face, the front one
  // leaves the face open. Seen from behind, hairOf lays the plain nape over the back layer.
  bob: (colour: string): Hair => ({
    behind: back(
      "M0 -74C52 -74 76 -38 76 2C77 34 74 48 60 54Q0 64 -60 54C-74 48 -77 34 -76 2C-76 -38 -52 -74 0 -74Z",
      colour,
    ),
    before: locks(
      "M-58 40C-82 32 -80 -20 -66 -44C-50 -70 -24 -75 0 -75C24 -75 50 -70 66 -44C80 -20 82 32 58 40Q54 18 54 -16Q38 -20 28 -36Q0 -16 -54 -18Q-54 18 -58 40Z",
      colour,
      "M28 -36Q32 -48 28 -58",
    ),
  }),
  // Brings its own nape, which replaces the default entirely. It therefore has to cover the head
  // as well as the falling hair, and repeats the back's outline with strands added.
  long: (colour: string): Hair => ({
    behind: back(
      "M0 -74C52 -74 78 -36 78 4C78 36 92 58 80 78Q64 88 50 76Q0 60 -50 76Q-64 88 -80 78C-92 58 -78 36 -78 4C-78 -36 -52 -74 0 -74Z",
      colour,
    ),
    before: locks(
      "M-60 36C-84 14 -78 -34 -60 -54C-42 -73 -20 -76 0 -76C20 -76 42 -73 60 -54C78 -34 84 14 60 36Q58 10 54 -8Q28 -20 12 -48Q-12 -22 -54 -10Q-58 10 -60 36Z",
      colour,
      "M12 -48Q16 -58 12 -68",
    ),
    nape: locks(
      "M0 -75C52 -75 78 -36 78 4C78 36 92 58 80 78Q64 88 50 78Q24 90 0 80Q-24 90 -50 78Q-64 88 -80 78C-92 58 -78 36 -78 4C-78 -36 -52 -75 0 -75Z",
      colour,
      "M0 -66Q6 0 0 72M-36 -50Q-26 10 -44 66M38 -50Q36 10 48 66",
    ),
  }),
  // The tail is not mirrored, so it swings out to the right alone. The hair tie belongs to the
  // front layer and comes after the locks, in a pink that ignores the hair's colour.
  ponytail: (colour: string): Hair => ({
    behind: back("M30 -60C50 -92 96 -80 98 -40C100 -6 92 24 74 36Q78 4 62 -20Z", colour),
    before:
      locks(
        `M-61 12${dome} 61 12Q55 -4 52 -14Q20 -18 4 -46Q-20 -20 -52 -14Q-56 -2 -61 12Z`,
        colour,
        "M4 -46Q8 -56 4 -66",
      ) + outlined("M42 -70Q52 -74 60 -62Q64 -52 56 -48Q44 -54 42 -70Z", "#ff5c8d", inkOf("#ff5c8d")),
  }),
  // The bunches hang behind the head, but their ties are in the front layer and so stay visible
  // over the hair.
  pigtails: (colour: string): Hair => ({
    behind: mirrored(back("M56 10C90 4 102 40 88 72Q78 78 72 70C62 60 52 40 56 10Z", colour)),
    before:
      locks(
        `M-61 14${dome} 61 14Q56 0 54 -14Q30 -16 12 -34Q-14 -14 -54 -14Q-56 0 -61 14Z`,
        colour,
        "M12 -34Q18 -46 14 -60",
      ) + mirrored(outlined("M60 14Q74 8 80 20Q76 32 64 30Q56 24 60 14Z", "#ffc53d", inkOf("#ffc53d"))),
  }),
  // Plait, crossing line and ribbon are mirrored as one group, which keeps their stacking the same
  // on both sides. The ribbon's red is fixed and does not follow the hair.
  braids: (colour: string): Hair => ({
    behind: mirrored(
      back(
        "M58 4C82 -4 92 18 82 32C94 40 92 54 82 60C88 72 82 84 73 88C64 84 60 72 65 60C55 54 56 40 64 32C54 24 50 12 58 4Z",
        colour,
      ) +
        stroke("M64 32Q74 39 82 32", inkOf(colour), 4) +
        outlined("M63 58Q73 53 84 58Q87 66 80 70Q73 66 66 70Q59 66 63 58Z", "#ff5c4d", inkOf("#ff5c4d")),
    ),
    before: locks(
      "M-61 14C-78 -36 -46 -74 0 -74C46 -74 78 -36 61 14Q58 0 54 -10Q34 -16 22 -38Q10 -22 -8 -20Q-2 -28 -4 -36Q-24 -14 -54 -10Q-58 0 -61 14Z",
      colour,
    ),
  }),
  // Two half circles of radius 26 make a ring around 0, -78. It reaches up to -104, while the hair
  // in front rises to -74 and hides the lower part.
  bun: (colour: string): Hair => ({
    behind:
      back("M-26 -78a26 26 0 1 0 52 0a26 26 0 1 0 -52 0Z", colour) +
      stroke("M-12 -88Q2 -94 12 -82", inkOf(colour), 3, { opacity: 0.5 }),
    before: locks(
      `M-61 12${dome} 61 12Q56 -2 53 -12Q18 -22 0 -52Q-18 -22 -53 -12Q-56 -2 -61 12Z`,
      colour,
      "M0 -52V-70M-24 -34Q-34 -46 -32 -58M24 -34Q34 -46 32 -58",
    ),
  }),
  // Has a body of its own so that one outline can serve both the back layer and the view from
  // behind.
  curly: (colour: string): Hair => {
    const cloud =
      "M-60 44C-84 44 -96 20 -82 4C-98 -14 -88 -40 -68 -42C-70 -66 -44 -82 -26 -72C-14 -92 18 -92 28 -74C48 -84 74 -66 70 -44C90 -40 98 -14 82 4C96 20 84 44 60 44Z";
    // The cloud is wider than the front locks, so curls show all around them. In the nape it is
    // drawn with strands and gleam, because there it faces the viewer.
    return {
      behind: back(cloud, colour),
      before: locks(
        "M-60 18C-78 8 -80 -10 -70 -20C-80 -44 -58 -62 -42 -58C-34 -78 -6 -80 4 -68C22 -80 46 -70 48 -54C68 -56 80 -34 70 -18C80 -6 76 10 60 18C62 6 60 -4 52 -10C44 -6 36 -12 36 -22C26 -14 14 -18 12 -28C2 -18 -12 -20 -16 -30C-24 -20 -36 -22 -38 -26C-38 -14 -46 -8 -54 -10C-60 -2 -58 8 -60 18Z",
        colour,
      ),
      nape: locks(cloud, colour, "M-40 -20q10 -14 22 -2M10 -40q14 -10 22 4M-20 14q12 -10 22 2M26 10q12 -12 24 0"),
    };
  },
  /** Short and curly. */
  coils: (colour: string): Hair => ({
    before: locks(
      "M-60 12C-76 6 -78 -10 -68 -18C-78 -30 -70 -48 -56 -48C-56 -66 -34 -74 -24 -66C-16 -82 12 -82 20 -67C34 -76 56 -64 56 -48C72 -46 78 -30 68 -18C78 -8 74 6 60 12Q56 0 54 -14C46 -14 40 -20 40 -28C30 -22 20 -26 18 -33C8 -26 -8 -26 -14 -33C-18 -26 -30 -22 -38 -28C-40 -20 -46 -14 -54 -14Q-56 0 -60 12Z",
      colour,
    ),
  }),
  // The colour is used for the tufts at the sides alone. The gleam lies directly on the scalp.
  bald: (colour: string): Hair => ({
    before:
      mirrored(outlined("M56 12C74 8 80 -16 66 -28Q58 -30 55 -20Q52 -4 56 12Z", colour, inkOf(colour))) +
      stroke("M-34 -38Q-24 -47 -10 -50", "#fff", 7, { opacity: 0.45 }),
  }),
  /** A cloth around the head. */
  scarf: (colour: string): Hair => ({
    behind: back(
      "M0 -76C54 -76 80 -36 78 6C78 40 84 60 66 72Q0 88 -66 72C-84 60 -78 40 -78 6C-80 -36 -54 -76 0 -76Z",
      colour,
    ),
    before: outlined(
      "M0 -76C54 -76 80 -36 76 6C74 44 44 70 0 70C-44 70 -74 44 -76 6C-80 -36 -54 -76 0 -76ZM0 -46C-36 -46 -54 -22 -54 4C-54 32 -32 48 0 48C32 48 54 32 54 4C54 -22 36 -46 0 -46Z",
      down(shade(colour, 0.07), shade(colour, -0.03)),
      inkOf(colour),
      stroke("M-46 -50Q-34 -62 -14 -66", "#fff", 7, { opacity: 0.32 }),
    ),
    nape: locks(
      "M0 -76C54 -76 80 -36 78 6C78 40 84 60 66 72Q0 88 -66 72C-84 60 -78 40 -78 6C-80 -36 -54 -76 0 -76Z",
      colour,
      "M-50 20Q0 50 50 20",
    ),
  }),
  // The folds and the golden jewel come after the cloth. The folds take their colour from the
  // cloth, the jewel does not.
  turban: (colour: string): Hair => ({
    before:
      outlined(
        "M-60 -8C-82 -24 -78 -64 -48 -78C-20 -94 24 -94 50 -78C78 -64 82 -24 60 -8C48 -22 24 -36 0 -38C-24 -36 -48 -22 -60 -8Z",
        down(shade(colour, 0.07), shade(colour, -0.03)),
        inkOf(colour),
        stroke(
          "M0 -38C-30 -46 -60 -60 -50 -78M0 -38C30 -46 60 -60 50 -78M-64 -14C-56 -46 -20 -58 0 -88",
          inkOf(colour),
          3.5,
          { opacity: 0.5 },
        ),
      ) + circle(0, -50, 8, { fill: "#ffd23d", stroke: "#a8690c", strokeWidth: 3 }),
  }),
};

export type Cut = keyof typeof cuts;
/**
 * For these cuts the colour is that of the cloth and tells nothing about the hair. A new head
 * cloth must be added here by hand.
 */
export const isCloth = (cut: Cut) => cut === "scarf" || cut === "turban";

/**
 * The defaults apply in order: the nape's default uses the back layer, so that one has to be
 * settled first. For "short" the result is the plain nape alone; for "bob" it is the back layer
 * with the nape over it. The local name fromBehind keeps the nape function reachable, which a
 * variable called nape would hide.
 */
export function hairOf(cut: Cut, colour: string): Required<Hair> {
  const { behind = "", before, nape: fromBehind = behind + nape(colour) } = cuts[cut](colour);
  return { behind, before, nape: fromBehind };
}

const whiskers = (shape: string, colour: string) => outlined(shape, down(shade(colour, 0.05), colour), inkOf(colour));

export const beards = {
  // The second contour runs the opposite way round from the first, which leaves a hole in the fill
  // between -15 and 15. The plain smile, 11 to either side, fits into it. The scarf's opening for
  // the face is cut in the same way, so reversing either contour would fill the hole.
  full: (colour: string) =>
    whiskers(
      "M-63 0C-70 44 -36 66 0 66C36 66 70 44 63 0C56 14 50 20 38 20Q20 14 0 22Q-20 14 -38 20C-50 20 -56 14 -63 0ZM-15 28Q0 24 15 28Q14 44 0 44Q-14 44 -15 28Z",
      colour,
    ),
  // Its lower edge is at 27 in the middle, just above the corners of the plain smile at 30.
  moustache: (colour: string) =>
    whiskers("M0 20C10 12 26 16 34 28Q18 34 0 27Q-18 34 -34 28C-26 16 -10 12 0 20Z", colour),
};
export type Beard = keyof typeof beards;
