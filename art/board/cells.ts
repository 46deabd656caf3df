/*
 * Builds a table of finished pictures for the board's cells, keyed by image path, once when the
 * module loads. Small drawings are composed first as plain markup strings. Several tables then
 * pair the end of a picture's name with its drawing or colour, and `named` turns each table into
 * path and picture entries by running one drawing function over it. Standing things are drawn
 * around a foot at 0, 0, so the same markup serves both the cell picture and the bubble picture.
 */
import type { TreeKind } from "../../src/board/map/places.ts";
import {
  box,
  card,
  circle,
  colours,
  down,
  element,
  ellipse,
  heap,
  type IconLook,
  type Picture,
  type Pictures,
  path,
  picture,
  place,
  standing,
  starPath,
  stroke,
} from "../draw/index.ts";
import { pictureOf } from "../islands/drawing.ts";
import { tree } from "../islands/scenery.ts";
import { head, rascal } from "../people/index.ts";
import icons from "../pictures/core/icons.ts";
import { rubbishBag } from "./rubbish.ts";

/** The cells of the dice board, what stands on them, and what drops onto them. */

const width = 128;
/** A cell's height, including its lower edge. */
const height = 106;
/**
 * Each key is this folder, a group's beginning and the table's name, as in
 * image/dice/map/images/grid_gold.
 */
const folder = "image/dice/map/images/";

/**
 * One face colour per kind of cell; a new entry here adds another tile picture.
 */
const skins = {
  space: "#f3dfb4",
  gold: "#ffe27d",
  green: "#7bd95c",
  yellow: "#ff9d4d",
  purple: "#b48bf5",
};

/**
 * The shadow is painted first, so the raised tile covers all of it but the part that shows around
 * its lower edge.
 */
const tile = (colour: string) =>
  picture(
    width,
    height,
    ellipse(width / 2, height - 16, 60, 15, { fill: "#2b3a1e", opacity: 0.22 }) +
      standing(3, 2, width - 6, height - 10, { colour, radius: 36, border: 6, lift: 15 }),
  );

/** Another picture as a part of a drawing: its middle at x, y. */
const set = (path: string, x: number, y: number, size: number) => {
  // A path that is not in `icons` throws here while the module loads, because the tables call
  // `set` at once.
  const { width, height, body } = icons[path]!;
  // The longer side becomes `size` and the other keeps the proportion: a 100 by 50 picture at size
  // 84 becomes 84 by 42.
  const [wide, high] = width > height ? [size, (size * height) / width] : [(size * width) / height, size];
  // The viewBox keeps the picture's own coordinates, so its body needs no change when it is scaled
  // into the frame.
  const frame = { x: x - wide / 2, y: y - high / 2, width: wide, height: high, viewBox: `0 0 ${width} ${height}` };
  return element("svg", frame, body);
};

/**
 * Shared by the wood in the standings and the drops, so that logs look alike on a cell and when
 * they fall.
 */
const warm = { turn: 14, saturate: 1.3, lighten: 0.1 };

/**
 * Everything lies above y 0 except the lower parts of the two coins, which come last and so lie in
 * front of the door.
 */
const safe = [
  box(-40, -68, 80, 68, 12, { fill: "#37607f" }),
  box(-40, -72, 80, 66, 12, { fill: down("#8fc0e0", "#5f95bb") }),
  box(-32, -64, 64, 50, 8, { fill: "#3f6f90" }),
  box(-29, -61, 58, 44, 6, { fill: down("#b9dbef", "#84b4d2") }),
  circle(4, -39, 15, { fill: "#ffcb45", stroke: "#b9770f", strokeWidth: 4 }),
  stroke("M4 -50V-28M-7 -39H15", "#b9770f", 5),
  circle(4, -39, 5, { fill: "#fff3c0" }),
  stroke("M-34 -52V-44M-34 -34V-26", "#ffcb45", 6),
  place("coin", -32, -8, 30),
  place("coin", 32, -6, 34),
].join("");

const sawmill = [
  heap("wood", [-24, -22, 52, { angle: -10, ...warm }], [26, -20, 50, { flip: true, ...warm }]),
  place("carpentry-saw", 2, -52, 74, { angle: -18 }),
].join("");

/**
 * After the move and the scale, the ball at 48, 48 in the card lands near -5, -47, roughly over
 * the foot's x.
 */
const fateCard = [
  `<g transform="translate(-50 -92) scale(.94)">${card(colours.purple, place("crystal-ball", 48, 48, 46))}</g>`,
  place("sparkles", 34, -78, 34),
].join("");

/**
 * The grey field and the scribble over it come after the pink panel, as the layer that is partly
 * scratched away.
 */
const scratchCard = [
  box(-44, -62, 88, 62, 12, { fill: "#c23a72" }),
  box(-44, -66, 88, 61, 12, { fill: "#ffffff" }),
  box(-38, -60, 76, 49, 8, { fill: down("#ff9cc4", colours.pink) }),
  box(-31, -38, 62, 21, 6, { fill: "#e9e4f2" }),
  stroke("M-26 -24L-12 -33L-10 -23L6 -33L8 -23L24 -32", "#b9b0cc", 5),
  path(starPath(0, -60, 15), { fill: colours.yellow, stroke: "#ffffff", strokeWidth: 5 }),
].join("");

/** What stands on a cell, its foot at 0, 0. */
const standings: Record<string, string> = {
  gold: heap("coin", [-23, -18, 50], [23, -17, 50], [0, -36, 56]),
  tree: heap(
    "wood",
    [-26, -22, 52, { angle: -12, ...warm }],
    [26, -22, 52, { angle: 12, flip: true, ...warm }],
    [0, -32, 62, warm],
  ),
  steal: safe,
  witch: fateCard,
  attack: rubbishBag(28, 0, 0.44) + head(rascal, -14, -40, 68, "sly"),
  ad: place("loudspeaker", 2, -40, 84) + place("money-with-wings", -28, -70, 34),
  redBag: set("image/comIcon/comIcon_redbag3", 0, -40, 84),
  woodFactory: sawmill,
  lottery: scratchCard,
  petFood: set("image/comIcon/comIcon_petFood", 0, -36, 80),
};

/** The height of a cell's top face above its lower edge. */
const middle = 60;
/**
 * Taller than the cell, to leave room for what rises above it. The foot lands at 150 - 60 + 14 =
 * 104, which is 46 above the lower edge.
 */
const highest = 150;

/** The picture stands on the cell's lower edge. */
const standingPicture = (drawing: string): Picture =>
  picture(
    width,
    highest,
    ellipse(width / 2 + 4, highest - middle + 12, 38, 10, { fill: "#2b3a1e", opacity: 0.22 }) +
      `<g transform="translate(${width / 2} ${highest - middle + 14})">${drawing}</g>`,
  );

/**
 * Coins sit 26 apart from x 22, so three lie at 22, 48 and 74. The bag is painted after them and
 * covers their upper parts.
 */
const bag = (size: number, coins: number) =>
  heap("coin", ...Array.from({ length: coins }, (_, index): [number, number, number] => [22 + index * 26, 78, 28])) +
  place("money-bag", 48, 50, size);

/**
 * Later logs lie on top, and each second one is flipped so that the pile does not look repeated.
 */
const logs = (...spots: [x: number, y: number, size: number][]) =>
  spots.map(([x, y, size], index) => place("wood", x, y, size, { flip: index % 2 > 0, ...warm })).join("");

/** What drops, by the end of its picture's name. */
const drops: Record<string, string> = {
  gold: bag(92, 3),
  gold1: bag(66, 1),
  gold2: bag(78, 2),
  gold3: bag(90, 3),
  wood: logs([28, 52, 60], [68, 52, 60], [48, 40, 66]),
  wood1: logs([48, 50, 64]),
  wood2: logs([32, 50, 62], [64, 54, 62]),
  wood3: logs([26, 48, 58], [70, 50, 58], [48, 54, 66]),
  jigsaw: place("puzzle-piece", 48, 48, 86, { hue: 44, saturate: 1.6 }),
  parkGas: set("image/comIcon/comIcon_parkGas", 48, 48, 88),
  slingshotStone: set("image/comIcon/comIcon_slingshotStone", 48, 48, 84),
  fruit: heap("tangerine", [28, 56, 52]) + heap("strawberry", [66, 58, 50]) + place("peach", 48, 36, 54),
  fruit1: place("strawberry", 48, 48, 82),
  fruit2: place("tangerine", 48, 48, 82),
  fruit3: place("peach", 48, 48, 82),
  fruit4: place("watermelon", 48, 48, 82),
  christmasBox: set("image/comIcon/comIcon_giftType6", 48, 48, 84),
  springFestivalWord: set("image/comIcon/comIcon_redbag3", 48, 48, 84),
  petTicket: place("admission-tickets", 48, 48, 88),
  petMedicine: place("test-tube", 48, 48, 84),
  petToy: set("image/comIcon/comIcon_petToy", 48, 48, 86),
};

/**
 * Turns the ordinary leafy tree pink; the picture is the same one that `round` and `light` use.
 */
const cherry = { hue: 338, saturate: 1.4, lighten: 0.26 };
/**
 * Keyed by `TreeKind`, so a kind added to the map fails to type-check until it has a tree here. A
 * missing look leaves the tree's own colours.
 */
const trees: Record<TreeKind, [name: string, size: number, look?: IconLook]> = {
  palm: ["palm-tree", 128],
  round: ["deciduous-tree", 116],
  light: ["deciduous-tree", 100, { turn: -18, lighten: 0.05 }],
  cherry: ["deciduous-tree", 118, cherry],
  pine: ["evergreen-tree", 118],
  snow: ["evergreen-tree", 104, { hue: 196, saturate: 0.35, lighten: 0.24 }],
  cactus: ["cactus", 84],
};

/** Event cells, as their bubble explains them. */
const explained = ["attack", "ad", "steal", "redBag", "witch", "woodFactory", "lottery"];

/**
 * `draw` receives only the table's value, not its name, so whatever a picture depends on must be
 * in the value.
 */
const named = <T>(beginning: string, table: Record<string, T>, draw: (value: T) => Picture): Pictures =>
  Object.fromEntries(Object.entries(table).map(([name, value]) => [folder + beginning + name, draw(value)]));

/**
 * The beginnings differ, so the same name may stand in several tables: `gold` is a tile, a
 * standing pile and a drop. Each name in `explained` must also be a key of `standings`, since the
 * `!` hides a miss from the type checker.
 */
export const cells: Pictures = {
  ...named("grid_", skins, tile),
  ...named("icon_", standings, standingPicture),
  ...named("drop/drop_", drops, (drawing) => picture(96, 96, drawing)),
  ...named("adorn_tree_", trees, ([name, size, look]) => pictureOf(tree(name, size, look))),
  ...named("tip/dice_desc_", Object.fromEntries(explained.map((kind) => [kind, standings[kind]!])), (drawing) =>
    picture(108, 108, `<g transform="translate(54 98)">${drawing}</g>`),
  ),
};
