import { cellPlaces, mapHeight, mapWidth } from "../../src/board/map/places.ts";
import { box, circle, down, element, ellipse, group, path, place, shade, stroke } from "../draw/index.ts";
import { curve, dice, distanceToLine, inside, type Spot } from "../islands/ground.ts";

/** From the table's places to the drawing: its corner is the origin, y points down. */
export const onBoard = ([x, y]: Spot): Spot => [x + mapWidth / 2, mapHeight / 2 - y];

const joined = (spots: Spot[]) =>
  spots
    .map((spot) =>
      onBoard(spot)
        .map((length) => length.toFixed(1))
        .join(" "),
    )
    .join("L");
const closed = (spots: Spot[]) => `M${joined(curve(spots, true))}Z`;
const open = (spots: Spot[]) => `M${joined(curve(spots))}`;

const round = { strokeLinejoin: "round", strokeLinecap: "round" } as const;

/** The line that the figure walks. */
const trail = curve(cellPlaces, true);
const trailPath = `M${joined(trail)}Z`;

interface Region {
  outline: Spot[];
  land: string;
  tuft: string;
  /** The colour of the cliff down to the lower region. */
  cliff: string;
  strewn: string[];
}

const far = mapWidth;

/** From the lowest to the highest: each lies a step above the ones before it. */
const regions: Region[] = [
  {
    outline: [
      [-far, -1090],
      [-620, -1080],
      [-380, -1120],
      [-120, -1090],
      [60, -1110],
      [300, -1100],
      [540, -1090],
      [far, -1060],
      [far, 1720],
      [-far, 1720],
    ],
    land: "#8ed35c",
    tuft: "#5fae3c",
    cliff: "#6bb043",
    strewn: ["blossom", "tulip", "sunflower", "hibiscus", "seedling"],
  },
  {
    outline: [
      [-far, -140],
      [-700, -130],
      [-560, -210],
      [-360, -260],
      [-190, -310],
      [-120, -200],
      [-160, -40],
      [-140, 150],
      [-170, 340],
      [-330, 460],
      [-600, 440],
      [-far, 480],
    ],
    land: "#a9d873",
    tuft: "#7fae55",
    cliff: "#7fae4d",
    strewn: ["cherry-blossom", "white-flower", "cherry-blossom"],
  },
  {
    outline: [
      [far, -40],
      [690, -80],
      [520, -50],
      [380, 20],
      [180, 30],
      [20, 110],
      [-50, 250],
      [0, 440],
      [160, 560],
      [far, 620],
    ],
    land: "#f5d28c",
    tuft: "#d3a75c",
    cliff: "#cf9a55",
    strewn: ["seedling", "seedling", "bone"],
  },
  {
    outline: [
      [-far, 560],
      [-650, 520],
      [-460, 560],
      [-330, 520],
      [-200, 580],
      [-60, 520],
      [140, 570],
      [330, 560],
      [480, 600],
      [far, 660],
      [far, 1720],
      [-far, 1720],
    ],
    land: "#f1f8fe",
    tuft: "#c3dcee",
    cliff: "#a9c6dd",
    strewn: ["snowflake"],
  },
];

const river: Spot[] = [
  [-20, 1050],
  [-20, 880],
  [30, 750],
  [-30, 640],
  [-95, 520],
  [-105, 350],
  [-40, 170],
  [60, 30],
  [120, -100],
  [70, -250],
  [56, -400],
  [48, -560],
  [20, -720],
  [40, -880],
  [67, -1005],
  [70, -1170],
];

const lakes: Spot[][] = [
  [
    [-60, 720],
    [60, 800],
    [240, 800],
    [310, 730],
    [260, 660],
    [120, 630],
  ],
  [
    [10, -100],
    [110, -20],
    [280, -10],
    [430, -60],
    [450, -160],
    [330, -240],
    [150, -250],
    [40, -200],
  ],
];

const water = { light: "#7fe3f5", deep: "#2ba6df", bed: "#ffe6a8", edge: "#c99d5a" };

const waves = (roll: () => number) =>
  Array.from({ length: 44 }, () => {
    const [x, y] = [roll() * mapWidth, mapHeight - roll() * 250];
    const size = 0.8 + roll() * 0.9;
    return stroke(`M${x} ${y}q${13 * size} ${-10 * size} ${26 * size} 0t${26 * size} 0`, "#ffffff", 4, {
      opacity: 0.3,
    });
  });

function drawSea(roll: () => number): string[] {
  const [lowland] = regions;
  const coast = closed(lowland!.outline);
  const seam = (colour: string, strokeWidth: number, opacity: number) =>
    path(coast, { fill: colour, stroke: colour, strokeWidth, ...round, opacity });
  return [
    box(0, 0, mapWidth, mapHeight, 0, { fill: water.light }),
    box(0, mapHeight - 420, mapWidth, 420, 0, { fill: down(water.light, water.deep) }),
    ...waves(roll),
    seam("#d8fbff", 220, 0.16),
    seam("#d8fbff", 160, 0.28),
    seam("#ffffff", 114, 0.55),
    path(coast, { fill: "#d9b06a", stroke: "#d9b06a", strokeWidth: 84, ...round, transform: "translate(0 16)" }),
    path(coast, { fill: "#ffe6a8", stroke: "#ffe6a8", strokeWidth: 84, ...round }),
  ];
}

function drawRegion({ outline, land, cliff, tuft }: Region, roll: () => number): string[] {
  const shape = closed(outline);
  const line = curve(outline, true);
  const spots = Array.from({ length: 60 }, () => {
    const spot: Spot = [(roll() - 0.5) * mapWidth, (roll() - 0.5) * mapHeight];
    const size = 50 + roll() * 90;
    if (!inside(line, spot) || distanceToLine(line, spot) < size) return "";
    const [x, y] = onBoard(spot);
    return ellipse(x, y, size, size * 0.42, { fill: shade(land, size > 95 ? 0.03 : -0.03), opacity: 0.7 });
  });
  return [
    path(shape, { fill: "#1f4a16", opacity: 0.14, transform: "translate(0 32)" }),
    path(shape, {
      fill: shade(cliff, -0.06),
      stroke: shade(cliff, -0.06),
      strokeWidth: 6,
      ...round,
      transform: "translate(0 20)",
    }),
    path(shape, { fill: cliff, stroke: cliff, strokeWidth: 6, ...round, transform: "translate(0 12)" }),
    path(shape, { fill: land, stroke: shade(tuft, 0.1), strokeWidth: 5, ...round }),
    path(shape, { fill: land }),
    ...spots,
  ];
}

function drawWater(): string[] {
  const course = open(river);
  const shores = lakes.map(closed);
  const lay = (colour: string, width: number, look = {}) =>
    stroke(course, colour, width, look) +
    shores
      .map((shore) => path(shore, { fill: colour, stroke: colour, strokeWidth: width - 72, ...round, ...look }))
      .join("");
  const coast = { d: closed(regions[0]!.outline), fill: "#ffffff", stroke: "#ffffff", strokeWidth: 84 };
  return [
    element("mask", { id: "ashore" }, element("path", coast)),
    '<g mask="url(#ashore)">',
    lay(water.edge, 104, { transform: "translate(0 6)" }),
    lay(water.bed, 102),
    lay(shade(water.deep, -0.04), 76),
    lay("#55c6ee", 74, { transform: "translate(0 7)" }),
    stroke(course, "#a9ecfb", 6, { strokeDasharray: "34 46", opacity: 0.9, transform: "translate(-12 0)" }),
    stroke(course, "#ffffff", 5, { strokeDasharray: "20 70", opacity: 0.7, transform: "translate(14 0)" }),
    "</g>",
  ];
}

/** Planks where the trail crosses the river. */
function drawBridge([x, y]: Spot): string {
  const [left, top] = onBoard([x - 66, y + 56]);
  const plank = (index: number) =>
    box(left + index * 19, top + 4, 17, 104, 5, { fill: index % 2 ? "#d59a5c" : "#c98a4b" });
  const rail = (shift: number) =>
    stroke(`M${left} ${top + shift}h132`, "#8a5426", 12) + stroke(`M${left} ${top + shift - 3}h132`, "#b5763c", 7);
  return group(
    {},
    box(left - 4, top + 12, 140, 108, 8, { fill: "#6b3f1a" }),
    ...[0, 1, 2, 3, 4, 5, 6].map(plank),
    rail(0),
    rail(110),
  );
}

const drawTrail = () => [
  stroke(trailPath, "#1f4a16", 128, { opacity: 0.14, transform: "translate(0 14)" }),
  stroke(trailPath, "#d3ab6c", 124, { transform: "translate(0 7)" }),
  stroke(trailPath, "#fdf0cd", 122),
  stroke(trailPath, "#f7e2b2", 104),
];

/** Tufts and small flowers, clear of the trail and the water. */
function drawGrowth(roll: () => number): string[] {
  const lines = regions.map(({ outline }) => curve(outline, true));
  const wet = curve(river);
  const ponds = lakes.map((lake) => curve(lake, true));
  const isFree = (spot: Spot) =>
    distanceToLine(trail, spot) > 82 &&
    distanceToLine(wet, spot) > 66 &&
    ponds.every((pond) => !inside(pond, spot) && distanceToLine(pond, spot) > 40);
  return Array.from({ length: 620 }, (_, index) => {
    const spot: Spot = [(roll() - 0.5) * mapWidth, (roll() - 0.5) * mapHeight];
    const kind = roll();
    const at = lines.findLastIndex((line) => inside(line, spot));
    if (at < 0 || distanceToLine(lines[at]!, spot) < 20 || !isFree(spot)) return "";
    const { tuft, strewn } = regions[at]!;
    const [x, y] = onBoard(spot);
    return kind < 0.8
      ? stroke(`M${x - 9} ${y}l4 -9l5 7l5 -8l4 10`, tuft, 3.4, { opacity: 0.8 })
      : place(strewn[index % strewn.length]!, x, y, 22 + kind * 14);
  });
}

/** Small stones on the sand. */
const drawBeach = (roll: () => number) =>
  Array.from({ length: 60 }, () => {
    const [x, y] = onBoard([(roll() - 0.5) * mapWidth, -1114 - roll() * 34]);
    return circle(x, y, 2 + roll() * 2, { fill: "#e6c277" });
  });

/** The land with its waters and the trail, as one drawing. */
export function drawLand(): string {
  const roll = dice(62);
  return [
    ...drawSea(roll),
    ...regions.flatMap((region) => drawRegion(region, roll)),
    ...drawWater(),
    ...drawTrail(),
    drawBridge([-20, 911]),
    drawBridge([67, -1006]),
    ...drawGrowth(roll),
    ...drawBeach(roll),
  ].join("");
}
