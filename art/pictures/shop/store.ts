/*
 * Draws the shop: heaps of gems and dice for the amounts on sale, cards and boxes for packs, the
 * awning and counter, the empty slots and the lucky wheel. Lists of spots, each with a position
 * and a size, are turned into shapes by small functions and joined into strings. Amounts, card
 * colours and packs then pass through `numbered`, so their order sets the numbers in the names.
 * The wheel's geometry rests on one function that turns eighths of a circle into points.
 */
import {
  box,
  circle,
  colours,
  down,
  heap,
  numbered,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shadow,
  slab,
  standing,
  standingDisc,
  starPath,
  stroke,
} from "../../draw/index.ts";

/**
 * The third number is a thing's size in a pile, but a radius where stars are drawn.
 */
type Spot = [x: number, y: number, size: number];

/** Ever more of a thing, on 160 by 120; the larger amounts come in something. */
function amounts(thing: string): string[] {
  // Later spots cover earlier ones, so the main piece belongs at the end. The tilt alternates
  // between -12 and 14, starting with -12.
  const pile = (...spots: Spot[]) =>
    spots.map(([x, y, size], index) => place(thing, x, y, size, { angle: index % 2 ? 14 : -12 })).join("");
  // The load that looks out of a chest. It has to be drawn before the chest, whose top at 56 hides
  // the lower part of these things.
  const crown = pile([46, 46, 48], [114, 46, 48], [66, 32, 50], [96, 32, 50], [80, 50, 54]);
  // The bands span 42 to 54 and 106 to 118, evenly around the middle at 80, where the star sits as
  // a clasp.
  const chest = (colour: string) =>
    standing(22, 56, 116, 58, { colour, radius: 14, border: 4 }) +
    [42, 106].map((x) => box(x, 60, 12, 44, 2, { fill: "#ffe27a" })).join("") +
    path(starPath(80, 82, 13), rimmed("#fff7e3", 4));
  // From the smallest amount to the largest: one, two and three things, a money bag with three, a
  // chest, and a purple chest with two more beside it. The shadow is put before each body so that
  // it stays underneath.
  return [
    pile([80, 60, 84]),
    pile([106, 70, 64], [62, 58, 80]),
    pile([44, 80, 58], [116, 80, 58], [80, 52, 80]),
    place("money-bag", 80, 56, 104) + pile([34, 92, 46], [126, 92, 46], [80, 78, 56]),
    crown + chest("#c9853f"),
    crown + chest(colours.purple) + pile([20, 98, 38], [140, 98, 38]),
  ].map((body) => shadow(80, 108, 110, 18, colours.brown) + body);
}

const amountPictures = (currency: string, thing: string) =>
  numbered(`image/paid/shop/shop_icon_${currency}`, amounts(thing), (body) => picture(160, 122, body));

/** A light card under a coloured heading. */
const card = (colour: string, width: number, height: number, heading: number, decoration = "") =>
  picture(
    width,
    height,
    slab(colour, width, height, 0.08) +
      decoration +
      box(8, heading, width - 16, height - heading - 14, 25, { fill: colours.row }),
  );

const stars = (...spots: Spot[]) =>
  spots.map(([x, y, radius]) => path(starPath(x, y, radius, 4, 0.4), { fill: "#ffffff", opacity: 0.45 })).join("");

/**
 * The stars must stay within the heading of 68, because `card` draws its decoration before the
 * light area, which would cover anything lower.
 */
const packCard = (colour: string) => card(colour, 700, 236, 68, stars([330, 28, 14], [366, 46, 9], [398, 22, 7]));

/**
 * Each pair becomes a present in that colour with the thing at its lower right.
 */
const packs: [colour: string, thing: string][] = [
  [colours.red, "gem-stone"],
  [colours.green, "game-die"],
  [colours.blue, "bone"],
  [colours.orange, "hammer"],
  ["#3cc4b0", "crown"],
  [colours.purple, "paw-prints"],
];

/**
 * Ten stripes of 76 make exactly the awning's width of 760. Change the count, the step or the
 * picture's width together.
 */
const stripes = Array.from({ length: 10 }, (_, index) => {
  // A strip that ends in half an ellipse, 38 to each side and 30 deep. With y at 50 its tip is at
  // 80. The shadow uses 58 and ends at 88, inside the picture's height of 90.
  const outline = (y: number) => `M${index * 76} 0h76v${y}a38 30 0 0 1 -76 0Z`;
  const fill = index % 2 ? down("#f3e2c4", "#ffffff") : down("#e0453a", "#ff6f5c");
  return path(outline(58), { fill: colours.brown, opacity: 0.18 }) + path(outline(50), { fill });
});

/**
 * Zero is at the top and the count goes clockwise, 45 degrees for each eighth. Two eighths at
 * radius 116 give 256, 140, the rightmost point. Halves are allowed and give the middle of a
 * sector.
 */
const onWheel = (radius: number, eighth: number): [number, number] => [
  140 + radius * Math.sin((eighth * Math.PI) / 4),
  140 - radius * Math.cos((eighth * Math.PI) / 4),
];

/**
 * There must be eight things, or the sectors leave a gap or overlap. A point put into the path
 * text turns into "x,y", which a path can read. The first sector goes from the centre to 140, 24,
 * along the arc to about 222, 58 and back. Its thing sits half an eighth further on and is turned
 * by 22.5 degrees, so its foot points to the hub. The dots at radius 125 lie outside the sectors,
 * on the red ring that ends at 134.
 */
const sectors = ["gem-stone", "game-die", "wood", "wrapped-gift", "gem-stone", "game-die", "bone", "loudspeaker"].map(
  (thing, index) =>
    path(`M140 140L${onWheel(116, index)}A116 116 0 0 1 ${onWheel(116, index + 1)}Z`, {
      fill: index % 2 ? "#ffc466" : "#fff6dc",
    }) +
    place(thing, ...onWheel(80, index + 0.5), 44, { angle: (index + 0.5) * 45 }) +
    circle(...onWheel(125, index), 5, { fill: "#fff3a8" }),
);

/**
 * The wheel is layered: white rim, red disc, sectors, and last the hub, which covers the tips
 * where the sectors meet. In the counter the light edge and the dark line below it take up the top
 * 16, within the slice of 24, so they keep their thickness when the middle is stretched.
 */
export default {
  ...amountPictures("diamond", "gem-stone"),
  ...amountPictures("energy", "game-die"),
  ...numbered("image/paid/shop/shop_item_bg", ["#ffb03c", "#9ccf3f", "#c08cf5"], packCard),
  "image/paid/shop/shop_item_bgFree": packCard(colours.blue),
  ...numbered("image/paid/shop/shop_item_box", packs, ([colour, thing]) =>
    picture(
      140,
      140,
      shadow(68, 126, 110, 20, colours.brown) +
        place("wrapped-gift", 62, 66, 118, { colour }) +
        place(thing, 106, 102, 60, { angle: 10 }),
    ),
  ),

  "image/paid/shop/awning": picture(760, 90, stripes.join("")),
  "image/paid/shop/counter": picture(
    96,
    96,
    box(0, 0, 96, 96, 0, { fill: down("#d9964c", "#b9743a") }) +
      box(0, 0, 96, 12, 0, { fill: "#f3c27c" }) +
      box(0, 12, 96, 4, 0, { fill: "#a3622c" }),
    { slice: 24 },
  ),
  "image/paid/shop/tag": picture(
    64,
    44,
    standing(0, 0, 64, 44, { colour: colours.red, radius: 16, border: 3, lift: 3 }),
    { slice: 20 },
  ),
  "image/paid/shop/slot_empty": picture(
    112,
    117,
    box(4, 4, 104, 106, 22, { fill: colours.field, stroke: "#d9b171", strokeWidth: 4, strokeDasharray: "12 9" }) +
      standingDisc(56, 55, 28, colours.green, 4, 4) +
      stroke("M56 43V67M44 55H68", "#ffffff", 8),
  ),
  "image/paid/shop/slot_change": picture(40, 40, place("counterclockwise-arrows-button", 20, 20, 40)),
  "image/paid/shop/bubble": picture(
    96,
    96,
    box(3, 3, 90, 90, 28, { fill: colours.panel, stroke: "#ffffff", strokeWidth: 6 }),
    { slice: 36 },
  ),
  "image/paid/shop/bubble_tail": picture(48, 26, path("M4 22L24 4L44 22Z", rimmed("#ffffff", 6))),

  "image/paid/shop/wheel_bg": picture(
    700,
    340,
    box(0, 8, 700, 332, 32, { fill: "#5f37a6" }) +
      box(0, 0, 700, 332, 32, { fill: down("#b78cff", "#8657e0") }) +
      stars([40, 44, 16], [340, 60, 12], [660, 40, 14], [650, 290, 18], [350, 284, 10], [36, 290, 10]),
  ),
  "image/paid/shop/small_wheel": picture(
    280,
    280,
    circle(140, 140, 139, { fill: "#ffffff" }) +
      circle(140, 140, 134, { fill: colours.red }) +
      sectors.join("") +
      circle(140, 140, 30, { fill: colours.red, stroke: "#ffffff", strokeWidth: 5 }) +
      path(starPath(140, 140, 15), rimmed("#ffe27a", 4)),
  ),
  "image/paid/shop/recharge_bg": card("#ff7259", 700, 540, 146, stars([370, 40, 14], [420, 100, 10], [26, 22, 8])),
  "image/paid/shop/recharge_gifts": picture(
    220,
    150,
    place("wrapped-gift", 110, 70, 132) +
      heap("gem-stone", [40, 112, 64, { angle: -14 }]) +
      place("game-die", 182, 110, 64, { angle: 14 }),
  ),
} satisfies Pictures;
