/*
 * Turns the description of an island into the markup of its ground, from the open sea up to the
 * plants. `drawGround` smooths the coast, gathers the shared values in a `Canvas` and calls the
 * layers from back to front, so that a later one covers an earlier one. The layers test places in
 * island units and go through `onMap` just before drawing. Scattered things come from one random
 * sequence that the layers use up in turn, so one more or one less number taken early on shifts
 * what follows.
 */
import { box, circle, down, ellipse, group, type IconLook, path, place, shade, shadow, stroke } from "../draw/index.ts";
import { flowerBed, type Garden, hedge, picket, seat, sunbed } from "./garden.ts";

/**
 * Serves both island units and map pixels, and the type does not tell them apart. Tests against
 * `outline`, roads or lakes need island units; a spot that has been through `onMap` belongs only
 * in drawing calls.
 */
export type Spot = [x: number, y: number];

export interface Ground {
  sea: [light: string, deep: string];
  foam: string;
  shore: string;
  /** The colour of the cliff at the shore. */
  cliff: string;
  land: string;
  tuft: string;
  road: string;
  roadEdge: string;
  /** Marks in the middle of the road. */
  marks: string;
  plot: string;
  plotEdge: string;
  /** Small things strewn over the land. */
  strewn: string[];
  /** Small things on the shore. */
  washed: string[];
  /** Plants that fill the free land: icon, size and look. */
  plants: [name: string, size: number, look?: IconLook][];
  /** How far the land stays away from the coast. */
  beach?: number;
  garden: Garden;
  /** The colours of the parasols on the beach, if there are any. */
  parasols?: string[];
}

/**
 * Map size in pixels. The island's origin lands in the middle, so `onMap` turns [0, 0] into [1024,
 * 1174.5] and [100, 50] into [1124, 1124.5].
 */
export const mapWidth = 2048;
export const mapHeight = 2349;

/** From island units (middle, y up) to the drawing of the whole map (corner, y down). */
export const onMap = ([x, y]: Spot): Spot => [x + mapWidth / 2, mapHeight / 2 - y];

/**
 * Gives path data without its first command: callers put "M" in front, and "Z" behind when the
 * line is closed.
 */
const joined = (spots: Spot[]) => spots.map(([x, y]) => `${x.toFixed(1)} ${y.toFixed(1)}`).join("L");

/**
 * Catmull-Rom interpolation: `t` runs from `b` at 0 to `c` at 1, while `a` and `d` only bend the
 * way between them. With 0, 0, 10, 0 on one axis, t = 0.5 gives 5.625, a little past the middle
 * because of the slope from `a` to `c`.
 */
const between = (a: Spot, b: Spot, c: Spot, d: Spot, t: number): Spot => {
  const mix = (p: number, q: number, r: number, s: number) =>
    0.5 * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - s) * t * t + (3 * q - p - 3 * r + s) * t * t * t);
  return [mix(a[0], b[0], c[0], d[0]), mix(a[1], b[1], c[1], d[1])];
};

/** A smooth curve through the spots, as a polyline. */
export function curve(spots: Spot[], closed = false, steps = 10): Spot[] {
  // A closed line wraps round, so index -1 is the last spot. An open one repeats its end spots,
  // which gives the first and last stretch the missing neighbour.
  const at = (index: number) =>
    spots[closed ? (index + spots.length) % spots.length : Math.max(0, Math.min(spots.length - 1, index))] as Spot;
  const line: Spot[] = [];
  for (let index = 0; index < spots.length - (closed ? 0 : 1); index++) {
    for (let step = 0; step < steps; step++) {
      // `step / steps` stays below 1, since the end of a stretch is the start of the next and
      // would otherwise appear twice. Four closed spots give 40 points, and the first is not
      // repeated at the end.
      line.push(between(at(index - 1), at(index), at(index + 1), at(index + 2), step / steps));
    }
  }
  // Nothing follows the last stretch of an open line, so its end is added here: four spots give 31
  // points.
  if (!closed) line.push(at(spots.length - 1));
  return line;
}

/** Whether the spot lies within the closed line. */
export function inside(line: Spot[], [x, y]: Spot): boolean {
  // Counts the edges that a ray to the right of the spot crosses; an odd number means inside.
  // `last` begins at the final spot, so the line closes itself. An empty line contains nothing.
  let within = false;
  for (let index = 0, last = line.length - 1; index < line.length; last = index++) {
    const [ax, ay] = line[index] as Spot;
    const [bx, by] = line[last] as Spot;
    // An edge counts only if its ends lie on different sides of the ray's height. That also keeps
    // `by - ay` from being zero, and a corner exactly at that height is not counted for both edges
    // that pass through it.
    if (ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax) within = !within;
  }
  return within;
}

function distanceTo(a: Spot, b: Spot, [x, y]: Spot): number {
  const [dx, dy] = [b[0] - a[0], b[1] - a[1]];
  // The share of the way from `a` to `b` nearest to the spot, held between 0 and 1 so that it
  // stays on the stretch. From [0, 0] to [10, 0], the spot [14, 3] gives 1 and thus a distance of
  // 5. When both ends coincide, `|| 1` avoids dividing by zero and the distance to `a` results.
  const part = Math.max(0, Math.min(1, ((x - a[0]) * dx + (y - a[1]) * dy) / (dx * dx + dy * dy || 1)));
  return Math.hypot(x - a[0] - dx * part, y - a[1] - dy * part);
}

/**
 * Needs two spots or more; with fewer there is no stretch to measure and the result is Infinity,
 * which reads as far away.
 */
export const distanceToLine = (line: Spot[], spot: Spot) =>
  Math.min(...line.slice(1).map((end, index) => distanceTo(line[index] as Spot, end, spot)));

/** A seeded random generator, so that an unchanged island gives unchanged files. */
export function dice(seed: number): () => number {
  let state = seed * 7919 + 17;
  return () => {
    // The product can pass the range of exact whole numbers and is then rounded. Rewriting this
    // with exact integers would give another sequence and so move the scattered things on the
    // islands.
    state = (state * 1103515245 + 12345) % 2147483648;
    return state / 2147483648;
  };
}

/**
 * Places are in island units, but `extra` is in map pixels. Coast and lakes are sparse spots that
 * get smoothed here; roads and paths are drawn through their spots as they are.
 */
export interface Terrain {
  ground: Ground;
  coast: Spot[];
  /** Water inside the coast. */
  lakes?: Spot[][];
  /** Lines that the roads follow. */
  roads: Spot[][];
  crossings: Spot[];
  /** Narrow ways to the doors. */
  paths: Spot[][];
  roadWidth: number;
  /** Where the shops stand: the middle of their front, and half their width. */
  yards: [x: number, y: number, half: number][];
  /** Spots that must stay free of tufts and flowers: x, y, radius. */
  taken: [x: number, y: number, radius: number][];
  /**
   * Starts the random sequence and also names the masks in `drawLand`, so grounds that share one
   * document need different seeds.
   */
  seed: number;
  /** Drawn over the land and under the roads. */
  extra?: string;
}

/** Small islands in the open sea below the town, clear of the ships' ways. */
const islets: [x: number, y: number, radius: number][] = [
  [-190, -812, 118],
  [-760, -960, 92],
  [890, -1010, 104],
  [-350, -1096, 50],
];

/**
 * Draws around its own origin and then moves the group, so the middle must come in map pixels. It
 * takes nine numbers from the shared sequence, one for each rim spot.
 */
function drawIslet(
  { foam, shore, cliff, land, plants }: Ground,
  [x, y]: Spot,
  radius: number,
  roll: () => number,
): string {
  const rim = Array.from({ length: 9 }, (_, index): Spot => {
    const angle = (index / 9) * Math.PI * 2;
    // Reaches from 0.82 to 1.18 of the radius: for 118 that is about 97 to 139. The factor 0.56
    // below flattens the islet as if seen at a slant.
    const reach = radius * (0.82 + roll() * 0.36);
    return [Math.cos(angle) * reach, Math.sin(angle) * reach * 0.56];
  });
  const line = `M${joined(curve(rim, true))}Z`;
  const round = { strokeLinejoin: "round" } as const;
  const size = radius * 0.9;
  // Three plants from back to front, each lower on the map and smaller than the one before. With
  // no plants the remainder is NaN, the lookup finds nothing and the name stays undefined, so the
  // islet is left bare.
  const grown = [-0.4, 0.36, 0].map((part, index) => {
    const [name, , look] = plants[index % plants.length] ?? [];
    const tall = size * (1 - index * 0.22);
    const [px, py] = [part * radius, (index - 1) * radius * 0.12];
    return name ? shadow(px + 5, py, tall * 0.6, tall * 0.16) + place(name, px, py - tall * 0.46, tall, look) : "";
  });
  // Strokes lie half outside the line, so the foam of 80 reaches 40 beyond the shore. Scaling the
  // land works around the islet's middle because the group has its origin there.
  return group(
    { transform: `translate(${x} ${y})` },
    path(line, { fill: foam, stroke: foam, strokeWidth: 80, ...round, opacity: 0.25 }),
    path(line, { fill: "#ffffff", stroke: "#ffffff", strokeWidth: 34, ...round, opacity: 0.5 }),
    path(line, { fill: cliff, transform: "translate(0 12)" }),
    path(line, { fill: shore }),
    path(line, { fill: land, transform: "scale(.72)" }),
    ...grown,
  );
}

/** What the layers of the ground share. They draw from one random sequence, so their order matters. */
interface Canvas extends Terrain {
  lakes: Spot[][];
  /**
   * The smoothed coast in island units, for tests; `coastLine` is the same curve in map pixels,
   * for drawing.
   */
  outline: Spot[];
  coastLine: string;
  /** The width of the shore. */
  beach: number;
  roll: () => number;
}

/**
 * Without round joins the very wide strokes around the coast would run out into spikes at sharp
 * bends.
 */
const round = { strokeLinejoin: "round", strokeLinecap: "round" } as const;

/** The whole ground as one drawing. */
export function drawGround(terrain: Terrain): string {
  const { ground, coast, lakes = [], seed, extra = "" } = terrain;
  const outline = curve(coast, true);
  const coastLine = `M${joined(outline.map(onMap))}Z`;
  // The spread comes first so that the filled-in `lakes` replaces a missing one.
  const canvas: Canvas = { ...terrain, lakes, outline, coastLine, beach: ground.beach ?? 74, roll: dice(seed) };
  // The entries are evaluated in this order, which fixes the stacking and the use of random
  // numbers together. Roads, ponds and parasols take no numbers, but moving them still changes
  // what covers what.
  return [
    drawSea(canvas),
    drawLand(canvas),
    extra,
    drawRoads(canvas),
    drawPonds(canvas),
    strew(canvas),
    drawGardens(canvas),
    furnish(canvas),
    plant(canvas),
  ]
    .flat()
    .join("");
}

/** The waves, the surf, the shore and the islets. */
function drawSea({ ground, outline, coastLine, roll }: Canvas): string[] {
  const { sea, foam, shore, cliff } = ground;
  const parts: string[] = [box(0, 0, mapWidth, mapHeight, 0, { fill: down(sea[0], sea[1]) })];
  for (let index = 0; index < 150; index++) {
    const spot: Spot = [(roll() - 0.5) * mapWidth, (roll() - 0.5) * mapHeight];
    const [x, y] = onMap(spot);
    // The widest surf stroke reaches 95 from the coast, so 130 keeps the waves clear of it. A
    // rejected spot skips the roll for its size, which means that a changed coast also changes the
    // numbers left for later layers.
    if (inside(outline, spot) || distanceToLine(outline, spot) < 130) continue;
    const size = 0.8 + roll() * 0.9;
    parts.push(
      stroke(`M${x} ${y}q${13 * size} ${-10 * size} ${26 * size} 0t${26 * size} 0`, "#ffffff", 4, { opacity: 0.3 }),
    );
  }
  // Widest and faintest first, so the surf brightens towards the shore. The cliff is drawn 20
  // lower and then covered by the shore, leaving a visible edge below it.
  parts.push(
    path(coastLine, { fill: foam, stroke: foam, strokeWidth: 190, ...round, opacity: 0.16 }),
    path(coastLine, { fill: foam, stroke: foam, strokeWidth: 120, ...round, opacity: 0.28 }),
    path(coastLine, { fill: "#ffffff", stroke: "#ffffff", strokeWidth: 56, ...round, opacity: 0.55 }),
    path(coastLine, { fill: cliff, stroke: cliff, strokeWidth: 16, ...round, transform: "translate(0 20)" }),
    path(coastLine, { fill: shore, stroke: shade(shore, 0.04), strokeWidth: 16, ...round }),
  );
  for (const [x, y, radius] of islets) parts.push(drawIslet(ground, onMap([x, y]), radius, roll));
  return parts;
}

/** A low heap of fresh snow. */
const snowHeap = (x: number, y: number, half: number) =>
  ellipse(x, y + 5, half, half * 0.34, { fill: "#a8c8e2" }) +
  ellipse(x, y, half, half * 0.36, { fill: down("#ffffff", "#eef7fe") });

function drawLand({ ground, seed, outline, coastLine, beach, roll }: Canvas): string[] {
  const { land, garden } = ground;
  const parts: string[] = [];
  // The land is the coast's shape with a broad seam of shore laid over its edge.
  const id = `land${seed}`;
  // Black hides and white shows. The stroke straddles the coast, so twice the beach is needed to
  // cut it once on the inside: 74 takes a stroke of 148. The darker copy, 9 lower, goes first and
  // shows as the land's lower edge.
  parts.push(
    `<mask id="${id}"><path d="${coastLine}" fill="#fff" stroke="#000" stroke-width="${beach * 2}" stroke-linejoin="round"/></mask>`,
    `<mask id="${id}low"><path d="${coastLine}" fill="#fff" stroke="#000" stroke-width="${beach * 2}" stroke-linejoin="round" transform="translate(0 9)"/></mask>`,
    group({ mask: `url(#${id}low)` }, path(coastLine, { fill: shade(land, -0.13), transform: "translate(0 9)" })),
    group({ mask: `url(#${id})` }, path(coastLine, { fill: down(shade(land, 0.05), shade(land, -0.02)) })),
  );
  const patches = garden.isSnowy ? 150 : 34;
  for (let index = 0; index < patches; index++) {
    const spot: Spot = [(roll() - 0.5) * 1900, (roll() - 0.5) * 2200];
    const size = 60 + roll() * 120;
    // Adding `size` keeps a whole patch off the shore: with a beach of 74 and a size of 100 its
    // middle must be 174 from the coast. Three numbers are taken before this test, so rejecting a
    // patch does not shift the sequence.
    if (!inside(outline, spot) || distanceToLine(outline, spot) < beach + size) continue;
    const [x, y] = onMap(spot);
    if (garden.isSnowy) parts.push(snowHeap(x, y, size * 0.6));
    else parts.push(ellipse(x, y, size, size * 0.42, { fill: shade(land, index % 2 ? 0.035 : -0.025), opacity: 0.7 }));
  }
  return parts;
}

function drawRoads({ ground, roads, crossings, paths, roadWidth }: Canvas): string[] {
  const { land, road, roadEdge, marks } = ground;
  const narrow = roadWidth * 0.62;
  // Lays one coat over all lines before the next coat begins, so edges do not cut across a
  // junction. Paths stand first in the joined list, which is how `index` tells the narrow ones.
  // With a road width of 60 the coats are 80, 72, 68 and 52 wide.
  const lay = (colour: string, more: number, look = {}) =>
    [...paths, ...roads]
      .map((line, index) => {
        const width = (index < paths.length ? narrow : roadWidth) + more;
        return stroke(`M${joined(line.map(onMap))}`, colour, width, look);
      })
      .join("");
  const squares = crossings.map(onMap);
  const dashes = roads.map((line) =>
    stroke(`M${joined(line.map(onMap))}`, marks, 4.5, { strokeDasharray: "20 26", opacity: 0.75 }),
  );
  // Shadow, edge, surface and marks follow one another from below. The squares come again at the
  // end to cover the dashes and road rims that meet in them.
  return [
    lay(shade(land, -0.12), 20, { transform: "translate(0 9)", opacity: 0.55 }),
    ...squares.map(([x, y]) => circle(x, y + 5, roadWidth * 0.62 + 6, { fill: roadEdge })),
    ...squares.map(([x, y]) => circle(x, y, roadWidth * 0.62 + 4, { fill: shade(road, 0.05) })),
    lay(roadEdge, 12, { transform: "translate(0 5)" }),
    lay(shade(road, 0.05), 8),
    lay(road, -8),
    ...dashes,
    // Where roads meet they widen to a small square.
    ...squares.map(([x, y]) => circle(x, y, roadWidth * 0.62, { fill: road })),
  ];
}

function drawPonds({ ground, lakes }: Canvas): string[] {
  const { sea, shore, cliff } = ground;
  const parts: string[] = [];
  const ponds = lakes.map((lake) => `M${joined(curve(lake, true).map(onMap))}Z`);
  for (const pond of ponds) {
    // The bank reaches 18 beyond the water. The brighter water lies 8 lower than the dark one, so
    // a dark strip stays visible along the upper rim.
    parts.push(
      path(pond, { fill: cliff, stroke: cliff, strokeWidth: 36, ...round, transform: "translate(0 7)" }),
      path(pond, { fill: shore, stroke: shore, strokeWidth: 36, ...round }),
      path(pond, { fill: shade(sea[1], -0.05) }),
      path(pond, { fill: down(sea[0], sea[1]), transform: "translate(0 8)" }),
    );
  }
  return parts;
}

/** Returns a test of whether a spot has `room` around it, away from buildings, roads and lakes. */
function freeIn({ lakes, roads, roadWidth, taken }: Canvas) {
  // Smoothed once here, since the returned test runs for hundreds of spots. That test counts
  // heights 1.5 times, so a taken circle acts as a flat ellipse: radius 60 with room 4 keeps 64
  // free sideways but about 43 up and down.
  const lakeLines = lakes.map((lake) => curve(lake, true));
  return (spot: Spot, room: number) =>
    taken.every(([x, y, radius]) => Math.hypot(x - spot[0], (y - spot[1]) * 1.5) > radius + room) &&
    roads.every((line) => distanceToLine(line, spot) > roadWidth / 2 + 12 + room) &&
    lakeLines.every((line) => !inside(line, spot) && distanceToLine(line, spot) > 26 + room);
}

/** Tufts and small things on the land; pebbles and flotsam on the shore. */
function strew(canvas: Canvas): string[] {
  const { ground, outline, beach, roll } = canvas;
  const { shore, tuft, strewn, washed } = ground;
  const free = freeIn(canvas);
  const parts: string[] = [];
  for (let index = 0; index < 900; index++) {
    const spot: Spot = [(roll() - 0.5) * 1960, (roll() - 0.5) * 2260];
    // Rolled before the tests so that a rejected try takes the same three numbers as a tuft or a
    // pebble; placed icons take one or two more.
    const kind = roll();
    if (!inside(outline, spot)) continue;
    const depth = distanceToLine(outline, spot);
    const [x, y] = onMap(spot);
    // With a beach of 74, tufts begin beyond 90 from the coast and pebbles lie between 24 and 60,
    // which leaves the seam between land and shore bare.
    if (depth > beach + 16) {
      if (!free(spot, 4)) continue;
      if (kind < 0.86 || !strewn.length) {
        parts.push(stroke(`M${x - 9} ${y}l4 -9l5 7l5 -8l4 10`, tuft, 3.4, { opacity: 0.8 }));
      } else {
        parts.push(place(strewn[index % strewn.length] ?? "", x, y, 24 + roll() * 12));
      }
    } else if (depth > 24 && depth < beach - 14 && free(spot, 2)) {
      // `kind` is used again for the pebble's radius, from 2 to 3.8, or nearly 4 when nothing is
      // washed ashore and pebbles take all the tries.
      if (kind < 0.9 || !washed.length) parts.push(circle(x, y, 2 + kind * 2, { fill: shade(shore, -0.1) }));
      else parts.push(place(washed[index % washed.length] ?? "", x, y, 26 + roll() * 8, { angle: roll() * 50 - 25 }));
    }
  }
  return parts;
}

/** Parasols along the southern beach. */
function furnish({ ground, outline, beach, taken }: Canvas): string[] {
  const { parasols } = ground;
  if (!parasols) return [];
  const south = outline.filter(([x, y]) => y < 120 && x > -180);
  const put: Spot[] = [];
  for (const [x, y] of south) {
    // Moves from the coastline onto the sand: up by 0.56 of the beach, and left by half of it in
    // the east. With a beach of 74, [600, -300] becomes about [560, -258.6].
    const spot: Spot = [x * 0.995 - (x > 500 ? beach * 0.5 : 0), y + (x > 800 ? 0 : beach * 0.56)];
    const isFree = taken.every(
      ([tx, ty, radius]) => Math.hypot(tx - spot[0], ty - spot[1]) > Math.min(radius, 60) + 34,
    );
    // Goes along the coast and keeps the first spot that fits, so the order of the outline decides
    // where the parasols end up.
    if (isFree && put.every(([px, py]) => Math.hypot(px - spot[0], py - spot[1]) > 165)) put.push(spot);
  }
  return put
    .sort((a, b) => b[1] - a[1])
    .map((spot, index) => sunbed(...onMap(spot), parasols[index % parasols.length]!));
}

function plant(canvas: Canvas): string[] {
  const { ground, outline, beach, roll } = canvas;
  const { plants } = ground;
  const free = freeIn(canvas);
  const parts: string[] = [];
  const planted: [Spot, number][] = [];
  for (let index = 0; index < 1500 && plants.length; index++) {
    const spot: Spot = [(roll() - 0.5) * 1960, (roll() - 0.5) * 2260];
    // The size is needed by the tests below, so the kind is chosen first; larger plants keep
    // further from the coast and from each other. Sizes 100 and 60 must stand more than 80 apart.
    const [, size = 0] = plants[Math.floor(roll() * plants.length)] ?? [];
    const grows =
      inside(outline, spot) && distanceToLine(outline, spot) > beach + size * 0.3 && free(spot, size * 0.42);
    if (grows && planted.every(([[x, y], other]) => Math.hypot(x - spot[0], y - spot[1]) > (size + other) * 0.5)) {
      planted.push([spot, size]);
    }
  }
  // Higher on the island means further back, so those are drawn first and nearer plants overlap
  // them.
  planted.sort(([[, a]], [[, b]]) => b - a);
  for (const [spot, size] of planted) {
    const [x, y] = onMap(spot);
    // Only the size was kept, and it serves as the key here: the first kind with that size gives
    // icon and look. Kinds therefore need sizes of their own to be told apart.
    const [name = "", , look] = plants.find(([, own]) => own === size) ?? [];
    parts.push(shadow(x + size * 0.1, y, size * 0.7, size * 0.18), place(name, x, y - size * 0.46, size, look));
  }
  return parts;
}

/** Hedges, flowers, fences and benches: around each shop, along the roads, and in beds on the free land. */
function drawGardens(canvas: Canvas): string[] {
  const { yards, ground, roads, paths, roadWidth, lakes, outline, beach, taken, roll } = canvas;
  const { garden } = ground;
  const waters = lakes.map((lake) => curve(lake, true));
  const plots = yards.map(([x, y]): Spot => [x, y - 30]);
  const drawn: { at: Spot; half: number; body: string }[] = [];

  // Keeps a piece off the shop plots, with an ellipse somewhat larger than the one in `drawPlot`,
  // and off the pieces already accepted. Its foot and its top are then probed at the left, middle
  // and right against coast, roads, paths and water. Two hedges with a half width of 46 need more
  // than 102 between their middles unless they differ by more than 34 in height.
  const isFree = ([x, y]: Spot, half: number, high: number) =>
    plots.every(([px, py]) => ((px - x) / (182 + half)) ** 2 + ((py - y) / 96) ** 2 > 1) &&
    drawn.every(({ at, half: other }) => Math.abs(at[0] - x) > half + other + 10 || Math.abs(at[1] - y) > 34) &&
    [-1, 0, 1].every((side) =>
      [0, high].every((rise) => {
        const spot: Spot = [x + half * side, y + rise];
        return (
          inside(outline, spot) &&
          distanceToLine(outline, spot) > beach + 8 &&
          roads.every((line) => distanceToLine(line, spot) > roadWidth / 2 + 10) &&
          paths.every((line) => distanceToLine(line, spot) > roadWidth * 0.31 + 10) &&
          waters.every((line) => !inside(line, spot) && distanceToLine(line, spot) > 30)
        );
      }),
    );
  // A looser test than `freeIn`, with at most 54 counted for a taken radius. The pieces beside the
  // shops are put without it.
  const isQuiet = ([x, y]: Spot, half: number) =>
    taken.every(([tx, ty, radius]) => Math.hypot(tx - x, (ty - y) * 1.5) > Math.min(radius, 90) * 0.6 + half);

  // The half width is what `isFree` reserves, for hedges and pickets 2 more than half of what is
  // drawn. Callers choose by position, so a new order changes what stands where.
  const kinds: [half: number, draw: (x: number, y: number) => string][] = [
    [46, (x, y) => hedge(x, y, 88, garden)],
    [30, (x, y) => flowerBed(x, y, 30, garden)],
    [44, (x, y) => picket(x, y, 84, garden)],
    [38, (x, y) => flowerBed(x, y, 38, garden)],
    [38, (x, y) => seat(x, y)],
    [32, (x, y) => hedge(x, y, 60, garden)],
  ];
  // Drops a piece that does not fit. Earlier calls win, which gives shops precedence over roads
  // and roads over free land.
  const put = (at: Spot, kind: number) => {
    const [half, draw] = kinds[kind % kinds.length]!;
    if (isFree(at, half, 26)) drawn.push({ at, half, body: draw(...onMap(at)) });
  };

  for (const [index, [x, y, half]] of yards.entries()) {
    for (const side of [-1, 1]) {
      put([x + side * (half + 70), y + 66], 0);
      // Varies the pieces from shop to shop: the first gets a seat on its left and a flower bed on
      // its right.
      put([x + side * (half + 128), y + 10], index + (side > 0 ? 1 : 4));
      put([x + side * (half + 76), y - 104], 2);
    }
  }
  for (const line of roads) {
    let walked = 0;
    for (const [index, end] of line.entries()) {
      const start = line[index - 1];
      if (!start) continue;
      const [dx, dy] = [end[0] - start[0], end[1] - start[1]];
      const length = Math.hypot(dx, dy);
      if (length) walked += length;
      // Waits until 74 units have been walked since the last stop. `walked` is below 74 before
      // each stretch, so one of no length ends here and the divisions below do not meet zero.
      if (walked < 74) continue;
      walked = 0;
      // Pieces are wider than they are deep, so a road running up the map needs more distance: for
      // a width of 60 it is 84, against 64 beside a level road.
      const reach = roadWidth / 2 + 34 + Math.abs(dy / length) * 20;
      for (const side of [-1, 1]) {
        // Steps off at a right angle to the road, to one side and then the other.
        const at: Spot = [end[0] - (dy / length) * reach * side, end[1] + (dx / length) * reach * side - 8];
        if (isQuiet(at, 30)) put(at, index + (side > 0 ? 3 : 0));
      }
    }
  }
  // The limit of 64 includes the pieces by shops and roads. How many numbers are used here depends
  // on those, and the plants drawn afterwards shift with it.
  for (let index = 0; index < 700 && drawn.length < 64; index++) {
    const spot: Spot = [(roll() - 0.5) * 1900, (roll() - 0.5) * 2200];
    if (isQuiet(spot, 44)) put(spot, index);
  }
  return drawn.sort((a, b) => b.at[1] - a.at[1]).map(({ body }) => body);
}

/** The piece of land that a shop stands on; bare earth while nothing is built. */
export function drawPlot({ plot, plotEdge }: Ground, built: boolean): string {
  const fill = built ? plot : shade(plot, -0.1);
  // Drawn around the origin with fixed marks, so it takes nothing from the random sequence. The
  // lower ellipses peep out below the top one and give the plot its thickness.
  return [
    ellipse(0, 9, 178, 78, { fill: "#000000", opacity: 0.1 }),
    ellipse(0, 6, 176, 77, { fill: plotEdge }),
    ellipse(0, 0, 176, 77, { fill: shade(fill, 0.07) }),
    ellipse(0, 1, 164, 69, { fill: down(shade(fill, -0.03), fill) }),
    built
      ? [
          [-112, -16, 20],
          [-70, 34, 24],
          [-10, 48, 22],
          [52, 36, 25],
          [112, 4, 21],
          [-128, 12, 16],
          [12, 22, 18],
          [-34, 14, 15],
          [88, -24, 16],
        ]
          .map(([x = 0, y = 0, half = 0]) =>
            ellipse(x, y, half, half * 0.4, { fill: shade(fill, 0.04), stroke: shade(fill, -0.05), strokeWidth: 2.5 }),
          )
          .join("")
      : [
          [-110, -20],
          [-60, 40],
          [30, 48],
          [116, 12],
          [90, -34],
          [-20, -46],
        ]
          .map(([x = 0, y = 0]) => stroke(`M${x} ${y}l14 7l10 -5`, plotEdge, 4, { opacity: 0.6 }))
          .join(""),
  ].join("");
}
