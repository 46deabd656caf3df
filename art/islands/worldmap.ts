/*
 * Draws the pictures of the world map when the module loads: the sea, one small view of each
 * island, two dashes, a balloon and an octopus. Each island's view is derived from its own coast,
 * ground, shops and number, so a change to an island shows on the map too. The parts are strings
 * of drawing code joined in painting order, in which later ones cover earlier ones. The sea
 * carries a mark to stay out of the shared sheets, and worldMap gathers everything under the paths
 * by which the pictures are looked up.
 */
import {
  at,
  box,
  circle,
  down,
  ellipse,
  group,
  moved,
  type Pictures,
  path,
  picture,
  place,
  rimmed,
  shade,
  shadow,
  stroke,
} from "../draw/index.ts";
import { flowerBed } from "./garden.ts";
import { curve, dice, type Spot } from "./ground.ts";
import { drawHouse } from "./houses.ts";
import type { Island } from "./island.ts";
import { islands } from "./islands.ts";
import { balloon, ferry } from "./scenery.ts";

/** An island as small as on the map: its own coast with three of its houses. */
function miniature({ coast, ground, shops, number }: Island) {
  const { foam, shore, cliff, land, plants } = ground;
  const middle = [100, 270] as const;
  // Moves the coast's middle to 0, 0, shrinks it and turns it over, because y grows downwards in a
  // drawing. The spot 200, 470 becomes 20, -27. Houses, beds and plants below use these small
  // units.
  const spots = curve(coast, true, 8).map(([x, y]): Spot => [(x - middle[0]) * 0.2, -(y - middle[1]) * 0.135]);
  const line = `M${spots.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join("L")}Z`;
  const round = { strokeLinejoin: "round" } as const;
  // The first number is an index into the island's shops, so the last shop stands here however
  // many there are. An index without a shop draws no house, only an empty group.
  const houses: [shop: number, x: number, y: number, size: number][] = [
    [shops.length - 1, 26, -14, 0.52],
    [0, -72, 30, 0.5],
    [2, 70, 48, 0.46],
  ];
  const green: [x: number, y: number, size: number][] = [
    [-96, -40, 62],
    [-52, -56, 50],
    [116, -18, 58],
    [-136, 24, 46],
    [-8, 66, 44],
    [130, 40, 40],
  ];
  const beds: [x: number, y: number, half: number][] = [
    [-20, 62, 20],
    [122, 66, 14],
    [-118, 46, 16],
  ];
  // Sorted by the y of their feet, so that what stands further down the map is painted later and
  // covers what is behind it.
  const standingThings = [
    ...houses.map(([shop, x, y, size]) => {
      const { house } = shops[shop] ?? {};
      const body = house ? drawHouse(house, shop ? 2 : 1).body : "";
      return { y, body: group({ transform: `translate(${x} ${y}) scale(${size})` }, body) };
    }),
    ...beds.map(([x, y, half]) => ({ y, body: flowerBed(x, y, half, ground.garden) })),
    ...green.map(([x, y, size], index) => {
      // Three kinds of plants take turns, so each is used for two of the six places. The plant is
      // placed 0.46 of its size above y, while its shadow and its rank in the sorting stay at y.
      const [name = "", , look] = plants[index % 3] ?? [];
      return { y, body: shadow(x + 4, y, size * 0.6, size * 0.16) + place(name, x, y - size * 0.46, size, look) };
    }),
  ].sort((a, b) => a.y - b.y);
  // One coastline serves for all layers, from the outermost to the innermost. Half of a stroke
  // lies outside its line, so the foam reaches 20 units out and the white 9. The cliff is the same
  // shape 15 lower and shows only beneath the shore.
  return picture(
    440,
    360,
    // Leaning towards the map's middle, the next island is whole on the screen too.
    at(
      number % 2 ? 240 : 200,
      196,
      0.92,
      path(line, { fill: foam, stroke: foam, strokeWidth: 40, ...round, opacity: 0.35 }),
      path(line, { fill: "#ffffff", stroke: "#ffffff", strokeWidth: 18, ...round, opacity: 0.55 }),
      path(line, { fill: cliff, transform: "translate(0 15)" }),
      path(line, { fill: shore }),
      path(line, { fill: shade(land, -0.1), transform: "translate(0 3) scale(.87)" }),
      path(line, { fill: land, transform: "scale(.87)" }),
      ...standingThings.map(({ body }) => body),
    ),
  );
}

const mapWidth = 1000;
const mapHeight = 2400;

/** Shallow water over a sandbank, with a stone or a palm on it. */
function shoal(x: number, y: number, half: number, hasPalm: boolean): string {
  // Keeps the rings in one proportion: with a half of 50, a grow of 2 gives radii of 100 and 44.
  const bank = (grow: number, look: Parameters<typeof ellipse>[4]) =>
    ellipse(x, y, half * grow, half * 0.44 * grow, look);
  // The widest ring comes first, or it would tint the sand. The darker ellipse lies 4 lower and
  // shows as a rim under the bank.
  return [
    bank(2, { fill: "#a9f0f5", opacity: 0.28 }),
    bank(1.5, { fill: "#c9f8f2", opacity: 0.45 }),
    ellipse(x, y + 4, half, half * 0.42, { fill: "#dcb36c" }),
    bank(1, { fill: "#ffe9b5" }),
    hasPalm
      ? shadow(x + 6, y, half * 0.9, half * 0.2) + place("palm-tree", x, y - half * 0.66, half * 1.5)
      : place("rock", x - half * 0.2, y - half * 0.16, half * 0.8) + place("rock", x + half * 0.4, y, half * 0.46),
  ].join("");
}

/** A buoy that marks the way. */
const buoy = (x: number, y: number, colour: string) =>
  [
    ellipse(x, y + 3, 22, 7, { fill: "#ffffff", opacity: 0.6 }),
    path(
      `M${x - 13} ${y}L${x - 6} ${y - 30}H${x + 6}L${x + 13} ${y}Z`,
      rimmed(down(shade(colour, 0.1), colour), 5, colour),
    ),
    stroke(`M${x - 9} ${y - 13}H${x + 9}`, "#ffffff", 7),
    circle(x, y - 38, 6, { fill: "#ffe27a", stroke: "#ffffff", strokeWidth: 3 }),
  ].join("");

function seaMap() {
  // Patches and waves draw from the same roll in turn, so another number of patches also moves the
  // waves.
  const roll = dice(99);
  const parts = [box(0, 0, mapWidth, mapHeight, 0, { fill: down("#8fe6f7", "#4fc0ea", "#2f9fd8") })];
  for (let index = 0; index < 46; index++) {
    const size = 90 + roll() * 190;
    parts.push(ellipse(roll() * mapWidth, roll() * mapHeight, size, size * 0.4, { fill: "#b8f4fb", opacity: 0.09 }));
  }
  for (let index = 0; index < 150; index++) {
    const size = 0.8 + roll();
    const [x, y] = [roll() * mapWidth, roll() * mapHeight];
    // The "t" mirrors the first curve, which makes a crest followed by a trough, 52 units long at
    // size 1.
    parts.push(
      stroke(`M${x} ${y}q${13 * size} ${-10 * size} ${26 * size} 0t${26 * size} 0`, "#ffffff", 4, { opacity: 0.34 }),
    );
  }
  // The buoys alternate between right and left on the way up, and their colours alternate with
  // them, so each side keeps one colour.
  parts.push(
    shoal(830, 2150, 46, true),
    shoal(190, 1790, 40, false),
    shoal(836, 1440, 44, true),
    shoal(170, 1100, 44, true),
    shoal(850, 740, 38, false),
    shoal(180, 420, 42, true),
    ...[
      [640, 2010],
      [330, 1660],
      [690, 1310],
      [320, 960],
      [690, 620],
      [340, 280],
    ].map(([x = 0, y = 0], index) => buoy(x, y, index % 2 ? "#ff5c4d" : "#ff9f3c")),
    at(190, 2230, 0.8, ferry(true).body),
  );
  // With `alone`, makeAtlases gives the sea a file of its own instead of packing it with others.
  return picture(mapWidth, mapHeight, parts.join(""), { alone: true });
}

/**
 * The edge reaches down to 21 and the fill to 18, which leaves a rim of 3 units at the bottom.
 */
const dash = (fill: string, edge: string) =>
  picture(44, 22, box(1, 3, 42, 18, 9, { fill: edge }) + box(1, 1, 42, 17, 8.5, { fill }));

const flight = balloon("#ff6f61", "#ffe08a");

/**
 * Island numbers must differ: of two islands with the same number, only the later one would keep
 * its picture.
 */
export const worldMap: Pictures = {
  "image/map/background": seaMap(),
  ...Object.fromEntries(islands.map((island) => [`image/map/island_${island.number}`, miniature(island)])),
  "image/map/merge/image_line_1": dash("#ffffff", "#7fb8d9"),
  "image/map/merge/image_line_2": dash("#ffe05c", "#e09a2c"),
  "image/map/balloon": picture(110, 156, moved(55, 150, flight.body)),
  "image/map/octopus": picture(
    150,
    150,
    ellipse(75, 130, 64, 14, { fill: "#ffffff", opacity: 0.5 }) + place("octopus", 75, 70, 134),
  ),
};
