/*
 * Draws the items of the merge game, chain by chain. A chain is a list of drawings in the order of
 * their levels, and a drawing is a string of shapes laid out in a square of 100. The helpers
 * `piles`, `goods`, `producers` and `chest` build whole chains or single levels, `chains` files
 * the lists under their type, and `itemPictures` turns types and positions into picture names. All
 * chains are drawn once, when the module loads, so the constants they use have to stand above
 * them.
 */
import {
  at,
  box,
  circle,
  colours,
  down,
  ellipse,
  heap,
  type IconLook,
  outwards,
  type Pictures,
  path,
  picture,
  place,
  starPath,
  stroke,
} from "../../draw/index.ts";
import { drawHouse, frameOf, type House } from "../../islands/houses.ts";
import { sign } from "../../islands/ornaments.ts";

/**
 * The helpers write their coordinates for this square as plain numbers, with 50 as the middle.
 * Another size here would change the frame but not the drawings; use the scale of `itemPictures`
 * for larger pictures.
 */
const size = 100;
const one = (name: string, width: number, look?: IconLook) => place(name, 50, 50, width, look);
const star = (x: number, y: number, radius: number) =>
  path(starPath(x, y, radius), { fill: "#ffd83d", stroke: "#d98a12", strokeWidth: 1.5, strokeLinejoin: "round" });
/**
 * Reaches the edges of the square and is fully transparent there, so no rim shows. It goes first
 * in a drawing, or it would cover the item.
 */
const halo = circle(50, 50, 50, { fill: outwards("#ffe66bff", "#ffe66bcc", "#ffe66b00") });

/** One, two, three and five of a thing. */
const piles = (name: string) => [
  one(name, 58),
  heap(name, [38, 42, 54], [62, 60, 54]),
  heap(name, [50, 34, 52], [31, 64, 52], [69, 64, 52]),
  halo + heap(name, [36, 32, 46], [64, 32, 46], [24, 66, 46], [76, 66, 46], [50, 64, 52]),
];

/** Goods grow with their level, which the pips below them count; the last level fills a basket. */
function goods(colour: string, names: string[]) {
  const pips = (count: number) => {
    // Ten for each pip and 4 spare at both ends. Three pips give 38, a bar from 31 to 69 with pips
    // at 40, 50 and 60; seven give 78, which still fits the square.
    const width = count * 10 + 8;
    return (
      box(50 - width / 2, 82, width, 15, 7.5, { fill: colour, stroke: "#ffffff", strokeWidth: 2.5 }) +
      Array.from({ length: count }, (_, index) =>
        circle(50 + (index - (count - 1) / 2) * 10, 89.5, 3.6, { fill: "#ffffff" }),
      ).join("")
    );
  };
  // A name with a space stands for several things side by side: two parts land at 35 and 65, the
  // second 3 lower, both 70 wide. A single thing stays in the middle and grows by 3 with each
  // place in the list, from 68 for the first.
  const things = names.map((name, index) =>
    name
      .split(" ")
      .map((part, column, all) =>
        place(part, 50 + (column - (all.length - 1) / 2) * 30, 47 + column * 3, all.length > 1 ? 70 : 68 + index * 3),
      )
      .join(""),
  );
  // The fourth to sixth names go into the basket; for type 51 these are the apple, the grapes and
  // the pineapple.
  const [left = "", middle = "", right = ""] = names.slice(3, 6);
  // The goods come before the wickerwork, which hides their lower parts, and the middle one comes
  // after its neighbours to stand in front of them.
  const basket =
    halo +
    heap(left, [27, 40, 44]) +
    heap(right, [73, 38, 46]) +
    heap(middle, [50, 34, 54]) +
    path("M12 56H88L78 92H22Z", {
      fill: down("#f0b667", "#c9822f"),
      stroke: "#9c5c1b",
      strokeWidth: 3,
      strokeLinejoin: "round",
    }) +
    box(8, 52, 84, 12, 6, { fill: colour, stroke: "#ffffff", strokeWidth: 2 }) +
    star(50, 77, 11);
  // The basket has a star in place of pips and adds one level to the names: seven names make eight
  // levels.
  return [...things.map((thing, index) => thing + pips(index + 1)), basket];
}

/**
 * One spot for each producer level, in the order in which the goods appear; the length of the list
 * sets the number of levels.
 */
type Spots = [x: number, y: number][];

/** Three parts, then four producers that gain goods and stars. The last one is golden. */
function producers(parts: string[], body: (isGolden: boolean) => string, fruit: string, spots: Spots) {
  // Level counts from 0 and shows one more of the goods and stars than its number. The body grows
  // from 0.94 to 1.06 over four levels. It is placed at 50, 84, so a body has to draw itself
  // upwards from 0, 0 as its foot. Four stars stand at 24.5, 41.5, 58.5 and 75.5.
  const levels = spots.map(
    (_, level) =>
      (level === spots.length - 1 ? halo : "") +
      ellipse(50, 86, 44, 12, { fill: down("#a8e063", "#5fae3f"), stroke: "#ffffff", strokeWidth: 2 }) +
      at(50, 84, 0.94 + level * 0.04, body(level === spots.length - 1)) +
      spots
        .slice(0, level + 1)
        .map(([x, y]) => place(fruit, x, y, 28))
        .join("") +
      Array.from({ length: level + 1 }, (_, index) => star(50 + (index - level / 2) * 17, 90, 9)).join(""),
  );
  return [...parts, ...levels];
}

const tree = (isGolden: boolean) =>
  place("deciduous-tree", 0, -37, 80, isGolden ? { hue: 44, saturate: 4, lighten: 0.05 } : {});
const inCrown: Spots = [
  [36, 44],
  [64, 42],
  [50, 56],
  [50, 28],
];

/** A small shop with its goods on the sign. */
const shop = (look: Pick<House, "roof" | "roofColour" | "wall">, goods: string) => (isGolden: boolean) => {
  // A new object for every call, because the golden colours are written into it; the looks shared
  // by all levels stay as they are.
  const house = { width: 158, floors: 1, trim: "#a8552c", ...look };
  // The kind of roof is kept, so a golden bakery still has its thatch.
  if (isGolden) Object.assign(house, { wall: "#ffe58a", roofColour: "#ffb51f", trim: "#c9811a" });
  // The scale brings the house's width of 158 down to about 68 of the 100. The sign is placed in
  // the measures of the house and shrinks with it.
  return at(
    0,
    0,
    0.43,
    drawHouse(house, 1).body,
    at(0, -126, 0.95, sign(goods, "#fff7e3").draw(frameOf(house, 1)).body),
  );
};
const bakery = { roof: "thatch", roofColour: "#e8a54a", wall: "#fff0d2" } as const;
const florist = { roof: "tiles", roofColour: "#5fbf6a", wall: "#ffe6ee" } as const;
const tailor = { roof: "tiles", roofColour: "#5a9fe0", wall: "#eef4ff" } as const;
/**
 * Left and right take turns, mirrored about 50. The second pair stands lower and further in, and
 * is drawn over the first.
 */
const atDoor: Spots = [
  [17, 70],
  [83, 70],
  [32, 76],
  [68, 76],
];

/**
 * Level counts from 0. Bands appear from 1 and turn golden from 3, the gem and the sparkles come
 * from 4. The bands run over lid and box, so the lock has to follow them.
 */
function chest(colour: string, edge: string, level: number) {
  const rim = { stroke: edge, strokeWidth: 3 };
  return (
    box(14, 46, 72, 40, 7, { fill: colour, ...rim }) +
    path("M12 50V40Q12 18 34 18H66Q88 18 88 40V50Z", { fill: down("#ffffff", colour, colour), ...rim }) +
    (level > 0 ? stroke("M28 21V85M72 21V85", level > 2 ? "#ffe27a" : edge, 6) : "") +
    box(41, 41, 18, 21, 5, { fill: colours.yellow, ...rim }) +
    (level > 3 ? place("gem-stone", 50, 26, 24) + place("sparkles", 84, 18, 30) : "")
  );
}

/**
 * Fill and edge by level. A further pair adds both an item to chain 12 and a reward picture.
 */
const chestColours = [
  ["#e6c392", "#a67c45"],
  ["#c98748", "#7d4a1d"],
  ["#8e9bab", "#4d5866"],
  ["#cfe3f2", "#6f93b0"],
  ["#ffc53d", "#b8740c"],
  ["#c58bff", "#6d3bb8"],
] as const;

/**
 * The position in a list becomes part of the picture's name, so an entry put in the middle renames
 * all that follow. Producers take only the first three piles as parts, leaving out the one with
 * the halo.
 */
const chains: Record<number, string[]> = {
  12: chestColours.map(([colour, edge], level) => chest(colour, edge, level)),
  17: [
    one("hourglass-not-done", 58),
    one("hourglass-not-done", 80),
    halo + one("hourglass-not-done", 88) + star(78, 76, 14),
  ],
  21: [...piles("coin"), halo + one("money-bag", 86) + heap("coin", [24, 78, 36], [76, 78, 36])],
  22: piles("gem-stone"),
  23: piles("high-voltage"),
  24: piles("wood"),
  41: producers([one("seedling", 52), one("seedling", 78), one("potted-plant", 86)], tree, "cherries", inCrown),
  42: producers(piles("sheaf-of-rice").slice(0, 3), shop(bakery, "croissant"), "bread", atDoor),
  43: producers(piles("herb").slice(0, 3), shop(florist, "blossom"), "tulip", atDoor),
  44: producers(
    [
      one("sewing-needle", 58),
      one("thread", 60) + place("sewing-needle", 68, 46, 54),
      heap("thread", [32, 56, 54], [58, 60, 58]) + place("sewing-needle", 72, 40, 54),
    ],
    shop(tailor, "thread"),
    "t-shirt",
    atDoor,
  ),
  51: goods("#7ccf55", [
    "cherries",
    "strawberry",
    "tangerine",
    "red-apple",
    "grapes",
    "pineapple",
    "pineapple watermelon",
  ]),
  52: goods("#f2a65a", ["cookie", "bread", "croissant", "doughnut", "cupcake", "shortcake", "birthday-cake"]),
  53: goods("#ff9cc2", ["blossom", "tulip", "hibiscus", "rose", "sunflower", "bouquet", "bouquet bouquet"]),
  54: goods("#7dbcf5", ["yarn", "socks", "gloves", "scarf", "t-shirt", "coat", "dress"]),
};

/** The levels of some chains by their ids: the type, then the level in two digits. */
export function itemPictures(folder: string, types: number[], scale = 1): Pictures {
  // The shapes keep their coordinates and the group enlarges them: a scale of 2 gives a picture of
  // 200.
  const draw = (body: string) => picture(size * scale, size * scale, `<g transform="scale(${scale})">${body}</g>`);
  // The fourth entry of type 41 becomes 4104. Two digits hold 99 levels before the ids run into
  // the next type. A type without a chain throws here.
  return Object.fromEntries(
    types.flatMap((type) => chains[type]!.map((body, index) => [`${folder}/${type * 100 + index + 1}`, draw(body)])),
  );
}

/** Chests are rewards too. */
const rewards = chains[12]!.map((body, index) => [
  `image/comIcon/comIcon_mergeBox${index + 1}`,
  picture(size, size, body),
]);

/**
 * `Object.keys` yields strings, hence the conversion. The chests appear twice, as items 1201 to
 * 1206 and as rewards 1 to 6.
 */
export default {
  ...itemPictures("image/miniGames/merge/icon", Object.keys(chains).map(Number)),
  ...Object.fromEntries(rewards),
} satisfies Pictures;
