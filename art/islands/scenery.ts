/*
 * Draws the things that stand around the islands or float beside them, from trees and a balloon to
 * the harbour house, boats and a jetty. Most are a list of shapes joined into one string and
 * handed to `drawing` with bounds written by hand, so a shape that grows needs its bounds changed
 * too. The order of the list is the order of painting: shadows and supports first, details last.
 * Pieces that depend on a colour, size or island are functions, while the others are built once
 * when the module loads. The bubble and the badge are pictures measured from their top left corner
 * instead.
 */
import {
  box,
  circle,
  down,
  ellipse,
  type IconLook,
  moved,
  type Picture,
  path,
  picture,
  place,
  rimmed,
  shade,
  shadow,
  standingDisc,
  stroke,
} from "../draw/index.ts";
import { baker, girl, head, singer, surfer } from "../people/index.ts";
import { type Drawing, drawing } from "./drawing.ts";
import { type Garden, hedge } from "./garden.ts";
import type { Ground } from "./ground.ts";

/**
 * All but two margins follow from `size`. The icon's middle lies at 0.47 of the size above the
 * ground, so at size 100 it spans from -97 to 3 and its foot sinks slightly into the shadow
 * instead of hovering over it. The shadow is pushed to the right by a tenth of the size. `look`
 * goes to the icon alone and leaves the shadow as it is.
 */
export const tree = (name: string, size: number, look?: IconLook): Drawing =>
  drawing(
    -size / 2,
    -size,
    size / 2 + 10,
    12,
    shadow(size * 0.1, -1, size * 0.66, size * 0.17) + place(name, 0, -size * 0.47, size, look),
  );

/** A round bush in bloom. */
export const bush = (garden: Garden): Drawing => drawing(-46, -50, 50, 12, hedge(0, 0, 84, garden));

/**
 * The envelope is the upper half of a circle of radius 50 around y -94, so its top is at -144;
 * below that it narrows to 13 on each side at -32, where the ropes begin. The second colour lies
 * over its middle, and a translucent white patch over the left side. The basket comes last and
 * covers the lower 2 units of the ropes, which end at -14 while its rim is at -16. The bounds
 * leave 2 units around the whole.
 */
export const balloon = (first: string, second: string): Drawing =>
  drawing(
    -52,
    -146,
    52,
    6,
    [
      path("M-50 -94A50 50 0 0 1 50 -94C50 -66 24 -46 13 -32H-13C-24 -46 -50 -66 -50 -94Z", { fill: first }),
      path("M-22 -94C-22 -126 -12 -144 0 -144S22 -126 22 -94C22 -66 10 -46 6 -32H-6C-10 -46 -22 -66 -22 -94Z", {
        fill: second,
      }),
      path("M-50 -94A50 50 0 0 1 0 -144C-30 -130 -34 -96 -26 -60C-40 -70 -50 -80 -50 -94Z", {
        fill: "#ffffff",
        opacity: 0.3,
      }),
      stroke("M-12 -32L-10 -14M12 -32L10 -14", "#8a5426", 2.5),
      box(-13, -16, 26, 20, 6, { fill: down("#d59a5c", "#a8703c") }),
    ].join(""),
  );

/** An arch over the road. */
export const welcome = (colour: string, icon: string): Drawing =>
  drawing(
    -84,
    -158,
    88,
    8,
    [
      shadow(-62, 0, 36, 12),
      shadow(70, 0, 36, 12),
      stroke("M-66 0V-112M66 0V-112", shade(colour, -0.22), 15),
      stroke("M-69 -4V-112M63 -4V-112", shade(colour, 0.05), 6),
      path("M-80 -104Q0 -152 80 -104V-132Q0 -180 -80 -132Z", {
        fill: shade(colour, -0.16),
        transform: "translate(0 18)",
      }),
      path("M-80 -104Q0 -152 80 -104V-132Q0 -180 -80 -132Z", {
        fill: down(shade(colour, 0.1), colour),
        transform: "translate(0 12)",
      }),
      ...[-52, 52].map((x) => circle(x, -114, 6, { fill: "#fff3a8" })),
      standingDisc(0, -130, 26, colour, 4, 4),
      place(icon, 0, -130, 34),
    ].join(""),
  );

/** A small sailing boat; the water's edge is at y = 0. */
const sailing = (colour: string) =>
  [
    ellipse(0, 8, 44, 9, { fill: "#ffffff", opacity: 0.5 }),
    stroke("M2 -8V-78", "#a5703c", 5),
    path("M8 -76C34 -58 36 -32 34 -18H8Z", { fill: down("#ffffff", "#e8f4fb") }),
    path("M-3 -70C-22 -50 -26 -32 -27 -18H-3Z", { fill: colour }),
    path("M-38 -12H40L28 8H-26Z", rimmed(shade(colour, -0.14), 6)),
    path("M-38 -14H40L32 1H-30Z", rimmed(down("#ffffff", "#f0e6d6"), 6, "#ffffff")),
    stroke("M-34 -3H36", colour, 5),
  ].join("");

/** The house of the harbour, where visitors are welcomed: it stands on a quay, with a boat moored beside it. */
export function centreOf({ sea, road }: Ground, number: number): Drawing {
  // Islands count from 1, so number 2 takes the second colour; a number outside 1 to 6 falls back
  // to the first. The base of the wall, the door, the roof and the boat are all derived from this
  // one colour, while the window takes the island's sea and the wall a tint of its road.
  const colour = ["#ff9a4c", "#4f9fe0", "#d2554a", "#35a8a0", "#a45cf0", "#ff7fb0"][number - 1] ?? "#ff9a4c";
  const wood = "#cf9150";
  // Seen from slightly above: 202 wide at the back and 232 at the front. It is drawn twice, the
  // darker copy 10 lower as the thickness of the planks. The seams fan out to match, with the
  // front x 1.13 times the back one, so -112 runs to about -127. A new outline needs a new factor.
  const deck = "M-128 -16H74L88 26H-144Z";
  // Starts at 24, above the deck's front edge, and is painted before the deck, which hides the
  // upper end. Only the part below the deck's thickness remains visible.
  const pile = (x: number) => stroke(`M${x} 24V48`, shade(wood, -0.3), 11);
  const belt = (x: number, y: number) => place("ring-buoy", x, y, 27);
  // The origin is the middle of the house's foot, not of the picture: the bounds reach 206 to the
  // left and 98 to the right because the boat lies at x -164. The rope ends at -150, 16, which is
  // 14, -14 in the boat's own coordinates, on the upper edge of its hull. Moving the boat or the
  // mooring post therefore means moving the rope as well. The boat is painted last, over the
  // rope's end.
  return drawing(
    -206,
    -176,
    98,
    56,
    [
      ...[-132, -92, -52].map(pile),
      path(deck, { ...rimmed(shade(wood, -0.22), 8), transform: "translate(0 10)" }),
      path(deck, rimmed(down(shade(wood, 0.12), shade(wood, 0.02)), 8, shade(wood, 0.07))),
      stroke([-112, -84, -56, -28, 0, 28, 56].map((x) => `M${x} -14L${x * 1.13} 24`).join(""), shade(wood, -0.1), 3),
      shadow(4, 0, 150, 22, "#5a3410"),
      box(-62, -84, 124, 84, 10, { fill: down("#fffaf0", shade(road, 0.02)) }),
      box(-62, -16, 124, 16, 5, { fill: colour }),
      box(-48, -68, 44, 42, 8, { fill: "#ffffff" }),
      box(-43, -63, 34, 32, 6, { fill: down(sea[0], sea[1]) }),
      stroke("M-36 -38L-22 -56", "#ffffff", 5, { opacity: 0.7 }),
      box(8, -64, 42, 64, 9, { fill: shade(colour, -0.2) }),
      box(13, -59, 32, 59, 7, { fill: shade(colour, -0.05) }),
      circle(20, -28, 3.5, { fill: "#ffe27a" }),
      path("M-76 -80L-52 -118H52L76 -80Z", rimmed(down(shade(colour, 0.1), colour), 10, colour)),
      stroke("M-74 -76H74", shade(colour, -0.14), 7),
      standingDisc(0, -128, 33, "#4fb4f5", 5, 5),
      place("anchor", 0, -128, 40, { saturate: 0, lighten: 0.6 }),
      belt(-78, -22),
      place("luggage", 66, 4, 40),
      place("potted-plant", -104, -14, 38),
      stroke("M-132 4V-22", shade(wood, -0.24), 12),
      stroke("M-132 -18V-22", shade(wood, 0.16), 12),
      stroke("M-132 -14Q-142 4 -150 16", "#f7ead0", 3.5),
      moved(-164, 30, sailing(colour)),
    ].join(""),
  );
}

/** A speech bubble that can be stretched. */
export const bubble: Picture = picture(
  120,
  110,
  path("M48 76L60 106L72 76Z", { fill: "#e6cf9c" }) +
    box(0, 0, 120, 88, 30, { fill: "#e6cf9c" }) +
    path("M50 74L60 98L70 74Z", { fill: "#fffdf5" }) +
    box(4, 4, 112, 78, 27, { fill: "#fffdf5" }),
  { slice: [40, 30, 40, 56] },
);

/** The bubble over a full coin machine. */
export const badge: Picture = picture(
  120,
  130,
  path("M46 104L60 128L74 104Z", { fill: "#ffffff" }) +
    box(0, 0, 120, 110, 34, { fill: "#ffffff" }) +
    box(6, 6, 108, 98, 29, { fill: down("#fff3c4", "#ffe08a") }),
);

/**
 * Returns separate shapes for the caller to spread into its list. The ferry puts them after the
 * heads, so the hull covers whatever part of a passenger reaches below its upper edge. The darker
 * outline goes down to 22 and the lighter one to 8, which leaves a dark band as the underside. The
 * rounded stroke of 8 adds 4 on each side, so the bow ends at 92, inside the ferry's bound of 95.
 */
const hull = (colour: string) => [
  path("M-86 -28H88L66 22H-62Z", {
    fill: shade(colour, -0.16),
    stroke: shade(colour, -0.16),
    strokeWidth: 8,
    strokeLinejoin: "round",
  }),
  path("M-86 -30H88L72 8H-68Z", {
    fill: down(shade(colour, 0.1), colour),
    stroke: colour,
    strokeWidth: 8,
    strokeLinejoin: "round",
  }),
  stroke("M-80 -20H80", "#ffffff", 6),
];

/** The visitors' boat, with or without people on deck. */
export const ferry = (full: boolean): Drawing =>
  drawing(
    -95,
    -112,
    95,
    38,
    [
      path("M-92 22Q0 52 92 22L70 34H-70Z", { fill: "#ffffff", opacity: 0.6 }),
      stroke("M-30 -70V-40M44 -70V-40", "#c98a4b", 6),
      ...(full
        ? [surfer, singer, baker, girl].map((who, index) => head(who, -54 + index * 34, -42 - (index % 2) * 4, 34))
        : []),
      ...hull("#ff7a5c"),
      box(-48, -84, 112, 16, 8, { fill: "#4fb4f5" }),
      ...[0, 1, 2, 3].map((stripe) => box(-40 + stripe * 28, -84, 13, 16, 3, { fill: "#ffffff" })),
      place("triangular-flag", 70, -86, 38),
      place("ring-buoy", -52, -6, 26),
      place("ring-buoy", 44, -6, 26),
      stroke("M-84 26q10 -9 20 0t20 0t20 0t20 0t20 0t20 0t20 0t20 0", "#ffffff", 5),
    ].join(""),
  );

/** The cargo ship, with room on deck for four goods. */
export const freighter: Drawing = drawing(
  -190,
  -190,
  190,
  64,
  [
    path("M-184 36Q0 84 184 36L150 56H-150Z", { fill: "#ffffff", opacity: 0.6 }),
    box(84, -132, 78, 96, 10, { fill: down("#ffffff", "#dfe8f2") }),
    box(76, -142, 94, 18, 8, { fill: "#4fb4f5" }),
    ...[0, 1].flatMap((row) =>
      [0, 1].map((column) => box(94 + column * 30, -114 + row * 34, 24, 22, 5, { fill: down("#bfeeff", "#6fc4ea") })),
    ),
    box(106, -182, 28, 44, 6, { fill: "#ff7a5c" }),
    box(106, -170, 28, 10, 0, { fill: "#ffffff" }),
    path("M-182 -40H182L150 40H-142Z", {
      fill: "#1d5f94",
      stroke: "#1d5f94",
      strokeWidth: 10,
      strokeLinejoin: "round",
    }),
    path("M-182 -42H182L160 12H-152Z", {
      fill: down("#4fa9e6", "#2f86c8"),
      stroke: "#3b95d6",
      strokeWidth: 10,
      strokeLinejoin: "round",
    }),
    stroke("M-174 -30H172", "#ffffff", 9),
    path("M-150 14H158L150 40H-142Z", { fill: "#e2574a" }),
    place("anchor", -132, -10, 36, { saturate: 0, lighten: 0.4 }),
    stroke("M-176 46q14 -12 28 0t28 0t28 0t28 0t28 0t28 0t28 0t28 0t28 0t28 0t28 0t28 0", "#ffffff", 7),
  ].join(""),
);

/** Planks from the boat to the shore. */
export const jetty = (wood: string): Drawing =>
  drawing(
    -108,
    -92,
    170,
    76,
    [
      stroke("M-88 20V60M-30 34V70M40 18V54M110 -10V26", shade(wood, -0.3), 12),
      path("M-104 -14L-18 -34L150 -66L168 -30L60 2L12 44L-96 30Z", {
        fill: shade(wood, -0.24),
        stroke: shade(wood, -0.24),
        strokeWidth: 10,
        strokeLinejoin: "round",
        transform: "translate(0 11)",
      }),
      path("M-104 -14L-18 -34L150 -66L168 -30L60 2L12 44L-96 30Z", {
        fill: down(shade(wood, 0.1), wood),
        stroke: shade(wood, 0.06),
        strokeWidth: 10,
        strokeLinejoin: "round",
      }),
      stroke(
        "M-76 -18L-70 32M-46 -25L-38 36M-16 -32L-4 40M14 -38L26 28M44 -44L58 0M74 -50L90 -10M104 -56L122 -19M132 -61L150 -28",
        shade(wood, -0.14),
        3,
      ),
      stroke("M-98 -20Q-58 -18 -18 -42Q30 -32 70 -58Q110 -52 148 -76", "#fff3d6", 4),
      ...[
        [-98, -12],
        [-18, -34],
        [70, -50],
        [148, -68],
        [-92, 30],
        [12, 42],
      ].map(
        ([x = 0, y = 0]) =>
          stroke(`M${x} ${y}v-14`, shade(wood, -0.26), 12) + stroke(`M${x} ${y - 13}v-1`, shade(wood, 0.2), 12),
      ),
    ].join(""),
  );

/** Flat stones before a door. */
export const steps: Drawing = drawing(
  -52,
  2,
  52,
  74,
  (
    [
      [-24, 16, 22],
      [22, 20, 20],
      [-2, 38, 24],
      [-28, 58, 18],
      [20, 58, 21],
    ] as const
  )
    .map(
      ([x, y, half]) =>
        ellipse(x, y + 3, half, half * 0.42, { fill: "#a89a84" }) +
        ellipse(x, y, half, half * 0.42, { fill: "#eee3cf" }),
    )
    .join(""),
);
