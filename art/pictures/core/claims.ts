/*
 * Draws the pictures for claiming rewards: glow, stamp, chests, medals, ranking rows and the tiles
 * of a pass. Most are built by small functions that take colours, so the bright and the dim form
 * of a thing have the same outline and can replace each other in place. Rims are made by painting
 * one shape several times, the widest first, with each later coat leaving a border of the one
 * below.
 */
import {
  box,
  circle,
  colours,
  down,
  group,
  moved,
  numbered,
  openChest,
  outwards,
  type Picture,
  type Pictures,
  paper,
  path,
  picture,
  rimmed,
  shade,
  shutChest,
  standing,
  standingDisc,
  starPath,
  stroke,
  text,
  turned,
} from "../../draw/index.ts";

/**
 * Fills the crown of the pass.
 */
const gold = down("#fff0a0", "#ffc53d", "#f0a01e");

/** The colours of a chest's body and of its bands, from the plainest to the richest. */
const chests = [
  ["#d08a45", "#ffe2a8"],
  [colours.blue, "#eef7ff"],
  [colours.purple, "#ffd75e"],
  [colours.red, "#ffd23d"],
] as const;

/**
 * Lays twelve rays over a round halo, both fading to nothing.
 */
function glow(): Picture {
  const rays = Array.from({ length: 12 }, (_, index) => {
    // A twelfth of a full turn for each ray, which is 30 degrees.
    const turn = (index * Math.PI) / 6;
    // Gives a point on the circle of radius 80 about the middle, turned by a little more or less
    // than the ray. For the first ray and 0.14 it is 159.2 91.2. One decimal keeps the path short.
    const at = (by: number) =>
      `${(80 + 80 * Math.cos(turn + by)).toFixed(1)} ${(80 + 80 * Math.sin(turn + by)).toFixed(1)}`;
    // A wedge from the middle, 0.28 radians or about 16 degrees wide, which leaves about 14
    // degrees free before the next.
    return `M80 80L${at(-0.14)}L${at(0.14)}Z`;
  });
  // The rays share one path, so a single gradient runs outwards over all of them.
  return picture(
    160,
    160,
    circle(80, 80, 76, { fill: outwards("#fff6b0ff", "#ffd83dbb", "#ffc53d00") }) +
      path(rays.join(""), { fill: outwards("#ffffffff", "#ffffffff", "#fff08aee", "#ffe04d00") }),
  );
}

const pin = (colour: string) => picture(36, 40, standingDisc(18, 18, 17, colour, 4, 3));

/**
 * Both frames of the stamp use it, so they keep the same green.
 */
const stampInk = "#4fae3c";

/** A medal on two ribbon ends. */
const medal = ([metal, edge, ribbon]: readonly [string, string, string], rank: number): Picture => {
  // The white outline comes first and the coloured ribbon covers its inner half.
  const tail =
    path("M24 52L11 86L25 83L32 95L44 60Z", rimmed("#ffffff", 6)) +
    path("M24 52L11 86L25 83L32 95L44 60Z", { fill: down(shade(ribbon, -0.15), ribbon) });
  // The second ribbon is the first one mirrored: x becomes 84 - x, so the tip at 11 moves to 73.
  // The scalloped disc has to follow the ribbons to hide where they cross. The rank is drawn near
  // the end, with an outline in the darker edge colour to keep it readable on the metal.
  return picture(
    84,
    100,
    tail +
      group({ transform: "translate(84 0) scale(-1 1)" }, tail) +
      path(starPath(42, 42, 36, 12, 0.88), rimmed("#ffffff", 10)) +
      path(starPath(42, 42, 35, 12, 0.88), rimmed(shade(metal, -0.12), 4)) +
      circle(42, 42, 27, { fill: shade(metal, 0.2) }) +
      circle(42, 42, 24, { fill: down(shade(metal, 0.1), shade(metal, -0.06)) }) +
      text(String(rank), 42, 55, { size: 38, fill: "#ffffff", outline: edge, outlineWidth: 7 }) +
      path(starPath(19, 19, 9, 4, 0.3), { fill: "#ffffff" }),
  );
};

/**
 * The fill may be a plain colour or a gradient from down, since both are strings. The slice of 32
 * exceeds the radius of 26, which keeps the corners within the margins.
 */
const rankRow = (fill: string, edge: string) => picture(96, 124, paper(0, 0, 96, 124, 26, fill, edge), { slice: 32 });

const passTile = (fill: string, edge: string) => picture(96, 154, paper(0, 0, 96, 154, 26, fill, edge), { slice: 32 });

/**
 * The lower margin is 2 larger than the others, as the lift thickens the bottom edge.
 */
const passHead = (colour: string) =>
  picture(120, 84, standing(0, 0, 120, 84, { colour, radius: 28, border: 5, lift: 7 }), { slice: [36, 36, 36, 38] });

function passBadge(colour: string): Picture {
  // One hexagon for every layer, so that the rims stay parallel.
  const shape = "M44 10L74 27V61L44 78L14 61V27Z";
  // From the outside in: a dark copy 5 lower as the thickness, a wide white rim, a narrower
  // coloured one and a face shrunk to 0.88 about the hexagon's middle. Another order would bury
  // the narrow layers.
  return picture(
    88,
    94,
    moved(0, 5, path(shape, rimmed(shade(colour, -0.24), 18))) +
      path(shape, rimmed("#ffffff", 18)) +
      path(shape, rimmed(shade(colour, -0.1), 8)) +
      turned(44, 42, 0, 0.88, path(shape, rimmed(down(shade(colour, 0.12), colour), 6))) +
      stroke("M22 31L42 19", "#fff", 4, { opacity: 0.6 }),
  );
}

/**
 * The stripes run the full height with square ends, so pieces set one above the other join up.
 * White edges of 5 on both sides of the 18 make the width of 28.
 */
const passLine = (colour: string) =>
  picture(
    28,
    40,
    box(0, 0, 28, 40, 0, { fill: "#ffffff" }) +
      box(5, 0, 18, 40, 0, { fill: colour }) +
      box(8, 0, 4, 40, 0, { fill: "#ffffff", opacity: 0.35 }),
  );

/**
 * Kept open to additions: the white rim appends the band to this path and so outlines crown and
 * band as one shape.
 */
const crown = "M18 66L10 26L31 42L46 16L61 42L82 26L74 66Z";

/**
 * Chests, pins, tiles and badges come in pairs from the same function, so a change to a shape
 * reaches both states. The chests' colours are shared by the shut and the open form, which keeps
 * their numbers in step.
 */
const pictures: Pictures = {
  "image/kit/claim_glow": glow(),
  "image/kit/claim_twinkle": picture(36, 36, path(starPath(18, 18, 16, 4, 0.3), rimmed("#ffffff", 2, "#ffd23d"))),
  "image/kit/claim_stamp": picture(
    136,
    64,
    box(2, 2, 132, 60, 16, { fill: "#f3fde8", stroke: stampInk, strokeWidth: 4 }) +
      box(9, 9, 118, 46, 10, { fill: "none", stroke: stampInk, strokeWidth: 2, strokeDasharray: "7 5", opacity: 0.7 }),
  ),

  ...numbered("image/kit/chest_shut", chests, shutChest),
  ...numbered("image/kit/chest_open", chests, openChest),
  "image/kit/milestone_pin_on": pin(colours.yellow),
  "image/kit/milestone_pin_off": pin("#d5b17c"),
  "image/kit/milestone_score": picture(
    96,
    100,
    moved(0, 4, path(starPath(48, 48, 42, 10, 0.86), rimmed("#c4551a", 10))) +
      path(starPath(48, 48, 42, 10, 0.86), rimmed("#ffffff", 10)) +
      path(starPath(48, 48, 39, 10, 0.86), rimmed(down("#ffb069", colours.orange), 4)) +
      circle(48, 48, 28, { fill: "#ffffff", opacity: 0.2 }),
  ),

  ...numbered(
    "image/comRank/rank_icon",
    [
      ["#ffc53d", "#b06a08", colours.red],
      ["#b9cbe0", "#5b7396", colours.blue],
      ["#ec9d62", "#99501e", colours.green],
    ] as const,
    medal,
  ),
  "image/comRank/number": picture(
    64,
    64,
    box(0, 3, 64, 60, 30, { fill: "#cda66a" }) + box(0, 0, 64, 60, 30, { fill: "#e8c88f" }),
    { slice: [31, 30, 31, 32] },
  ),
  "image/comRank/score": picture(64, 52, box(0, 0, 64, 52, 26, { fill: "#b9803a", opacity: 0.17 }), {
    slice: [27, 25, 27, 25],
  }),
  "image/comRank/row_plain": rankRow(colours.row, colours.rowEdge),
  "image/comRank/row_own": rankRow(down("#f3ffe4", "#d9f6b8"), "#7ccb55"),
  "image/comRank/row_1": rankRow(down("#fffbe0", "#ffe68c"), "#f5b82e"),
  "image/comRank/row_2": rankRow(down("#fbfdff", "#dbe8f7"), "#a9c0dc"),
  "image/comRank/row_3": rankRow(down("#fff6ec", "#ffd9b8"), "#eaa673"),

  "image/kit/pass_paid": passTile(down("#fff3bd", "#ffd772"), "#f0a92c"),
  "image/kit/pass_paid_dim": passTile("#fbefd0", "#e8cf9c"),
  "image/kit/pass_free": passTile(down("#e6f7ff", "#b1e2fc"), "#67b8ea"),
  "image/kit/pass_free_dim": passTile("#eaf2f5", "#c3d5de"),
  "image/kit/pass_head_paid": passHead(colours.yellow),
  "image/kit/pass_head_free": passHead(colours.blue),
  "image/kit/pass_badge": passBadge(colours.yellow),
  "image/kit/pass_badge_dim": passBadge(colours.grey),
  "image/kit/pass_line": passLine("#d5c3a0"),
  "image/kit/pass_line_full": passLine("#ffae2e"),
  "image/kit/pass_lock": picture(
    48,
    52,
    standingDisc(24, 24, 23, colours.orange, 4, 3) +
      stroke("M18 23V19A6 6 0 0 1 30 19V23", "#ffffff", 3.5) +
      box(14, 22, 20, 14, 4, { fill: "#ffffff" }) +
      circle(24, 29, 2.6, { fill: "#c4551a" }),
  ),
  "image/kit/pass_crown": picture(
    92,
    88,
    path(`${crown}M18 66H74V78H18Z`, rimmed("#ffffff", 14)) +
      path(crown, rimmed(gold, 4, "#e0921a")) +
      box(15, 64, 62, 16, 6, { fill: "#e0921a" }) +
      box(17, 65, 58, 11, 5, { fill: "#ffd75e" }) +
      circle(46, 50, 7, { fill: colours.red }) +
      circle(44, 48, 2.2, { fill: "#ffffff" }) +
      [28, 64].map((x) => circle(x, 55, 4, { fill: colours.blue })).join(""),
  ),
};

export default pictures;
