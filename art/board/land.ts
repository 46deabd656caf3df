/*
 * Draws the board's ground as one markup string: sea, four stepped regions, river and lakes,
 * trail, bridges, plants and beach. Outlines are kept in map units with y pointing up; distance
 * tests work in those units, and `onBoard` converts a spot only when it is drawn. Paint order does
 * the layering, so each part hides what it overlaps from before. Random places come from roll
 * functions that are handed down, which makes the order and number of rolls part of the result.
 */
import { cellPlaces, mapHeight, mapWidth } from "../../src/board/map/places.ts";
import { box, circle, down, element, ellipse, group, path, place, shade, stroke } from "../draw/index.ts";
import { flowerBed, type Garden, hedge } from "../islands/garden.ts";
import { curve, dice, distanceToLine, inside, type Spot } from "../islands/ground.ts";
import { island1 } from "../islands/island1.ts";
import { island2 } from "../islands/island2.ts";

/** From the table's places to the drawing: its corner is the origin, y points down. */
export const onBoard = ([x, y]: Spot): Spot => [x + mapWidth / 2, mapHeight / 2 - y];

/**
 * Turns spots into path data with one decimal; it adds no curve of its own, so the spots must
 * already be dense enough to look smooth.
 */
const joined = (spots: Spot[]) =>
  spots
    .map((spot) =>
      onBoard(spot)
        .map((length) => length.toFixed(1))
        .join(" "),
    )
    .join("L");
/**
 * Smooths the outline before joining it. Pass raw corners, without repeating the first one at the
 * end.
 */
const closed = (spots: Spot[]) => `M${joined(curve(spots, true))}Z`;
/**
 * Like `closed`, but the two ends stay apart, as the river needs.
 */
const open = (spots: Spot[]) => `M${joined(curve(spots))}`;

/**
 * Wide strokes would otherwise stick out in spikes at the bends.
 */
const round = { strokeLinejoin: "round", strokeLinecap: "round" } as const;

/** The line that the figure walks. */
const trail = curve(cellPlaces, true);
/**
 * Joined directly and not through `closed`, because `trail` is already curved and would be curved
 * twice.
 */
const trailPath = `M${joined(trail)}Z`;

interface Region {
  /**
   * Corners in map units, in order around the region, without a repeated last corner.
   */
  outline: Spot[];
  land: string;
  /**
   * The colour of the grass tufts, and shaded also that of the region's edge line.
   */
  tuft: string;
  /** The colour of the cliff down to the lower region. */
  cliff: string;
  /**
   * Picked by index modulo length, so it must not be empty. A name listed twice comes up twice as
   * often.
   */
  strewn: string[];
}

/**
 * The map reaches only half its width to each side, so a corner at `far` lies well outside and its
 * edge is never seen.
 */
const far = mapWidth;

/** What grows in the beds of each region; none in the sand. */
const gardens: (Garden | undefined)[] = [
  island1.ground.garden,
  { leaf: "#6fae48", blooms: ["#ff8fb8", "#ffffff", "#ffc2d9"], fence: "#ffffff" },
  undefined,
  island2.ground.garden,
];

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
    strewn: ["tulip", "sunflower", "seedling"],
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
    land: "#dcebf8",
    tuft: "#b3d0e6",
    cliff: "#94b8d4",
    strewn: ["snowflake"],
  },
];

/**
 * Runs from the mountains to the sea. The order matters, because `drawCurrent` takes the direction
 * of flow from each point to the next.
 */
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

/**
 * Both lie across the river's course, so river and lakes are painted together, colour by colour,
 * to merge without a seam.
 */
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

/**
 * Takes three rolls per wave. The waves lie in the lowest 250 units of the drawing, and `drawSea`
 * paints the coast over any that reach it.
 */
const waves = (roll: () => number) =>
  Array.from({ length: 44 }, () => {
    const [x, y] = [roll() * mapWidth, mapHeight - roll() * 250];
    const size = 0.8 + roll() * 0.9;
    // The curve rises and then dips by the same amount, so at size 1 the wave is 52 wide.
    return stroke(`M${x} ${y}q${13 * size} ${-10 * size} ${26 * size} 0t${26 * size} 0`, "#ffffff", 4, {
      opacity: 0.3,
    });
  });

function drawSea(roll: () => number): string[] {
  // The first region must stay the one that meets the sea, since the beach and the mask for the
  // water also follow its outline.
  const [lowland] = regions;
  const coast = closed(lowland!.outline);
  // Half of a stroke falls outside the coast: 220 reaches 110 into the sea. The wider seams are
  // painted first, so the foam grows denser towards the land.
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
  // The same curve as `line`, but already converted to the drawing, so it cannot serve for the
  // distance tests.
  const shape = closed(outline);
  const line = curve(outline, true);
  const spots = Array.from({ length: 60 }, () => {
    const spot: Spot = [(roll() - 0.5) * mapWidth, (roll() - 0.5) * mapHeight];
    // Rolled before the test, so rejected spots use up as many rolls as kept ones and do not shift
    // what is drawn later.
    const size = 50 + roll() * 90;
    // A patch needs its full half width of land around it, or it would spill over the region's
    // edge.
    if (!inside(line, spot) || distanceToLine(line, spot) < size) return "";
    const [x, y] = onBoard(spot);
    return ellipse(x, y, size, size * 0.42, { fill: shade(land, size > 95 ? 0.03 : -0.03), opacity: 0.7 });
  });
  // The copies are shifted down by 32, 20 and 12 and the land comes last, so shadow and cliff show
  // only along the lower edges.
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

/** A stone in the river, with the foam that the water makes around it. */
const riverStone = (x: number, y: number, half: number) =>
  [
    ellipse(x, y + half * 0.24, half * 1.5, half * 0.74, { fill: "#ffffff", opacity: 0.55 }),
    ellipse(x, y, half, half * 0.62, { fill: "#8d9aa8" }),
    ellipse(x, y - half * 0.18, half * 0.94, half * 0.52, { fill: down("#dfe6ec", "#b3bfca") }),
  ].join("");

/** Small waves that bend with the current, and stones at the banks. */
function drawCurrent(roll: () => number): string {
  // Kept as separate points, because each ripple needs its own place and direction.
  const line = curve(river);
  const ripples: string[] = [];
  const stones: string[] = [];
  line.forEach((spot, index) => {
    const next = line[index + 1];
    // The last point has nothing ahead of it and so no direction.
    if (!next) return;
    const [x, y] = onBoard(spot);
    const [ahead, below] = onBoard(next);
    // Two points in the same place would give 0; dividing by 1 instead keeps NaN out of the path.
    const length = Math.hypot(ahead - x, below - y) || 1;
    // The x and y of a unit vector at right angles to the flow: a current straight down the
    // drawing gives 1, 0.
    const [across, along] = [(below - y) / length, -(ahead - x) / length];
    // At most 22 to either side, which keeps the middle of a ripple within the 74 wide water.
    const aside = (roll() - 0.5) * 44;
    const half = 7 + roll() * 8;
    const at = [x + across * aside, y + along * aside] as const;
    ripples.push(
      stroke(`M${at[0] - half} ${at[1]}q${half / 2} ${half * 0.5} ${half} 0t${half} 0`, "#ffffff", 3.6, {
        opacity: 0.45 + roll() * 0.4,
      }),
    );
    // Matches points 4, 13, 22 and so on. These are even and odd in turn, so the stones change
    // banks each time.
    if (index % 9 === 4) {
      const bank = index % 2 ? 27 : -27;
      stones.push(riverStone(x + across * bank, y + along * bank, 10 + roll() * 5));
      if (index % 3) stones.push(riverStone(x + across * bank * 0.72 + 4, y + along * bank + 15, 6));
    }
  });
  // Stones follow all ripples, so no ripple crosses a stone.
  return ripples.join("") + stones.join("");
}

function drawWater(roll: () => number): string[] {
  const course = open(river);
  const shores = lakes.map(closed);
  // Lakes are filled and need only a thin stroke, hence the 72 less. Bed and water at 102 and 76
  // leave 13 of sand on each side of the river; the lakes' 30 and 4 leave 13 as well.
  const lay = (colour: string, width: number, look = {}) =>
    stroke(course, colour, width, look) +
    shores
      .map((shore) => path(shore, { fill: colour, stroke: colour, strokeWidth: width - 72, ...round, ...look }))
      .join("");
  // The same outline and stroke width as the sand in `drawSea`, so the river stops where the beach
  // ends.
  const coast = { d: closed(regions[0]!.outline), fill: "#ffffff", stroke: "#ffffff", strokeWidth: 84 };
  return [
    element("mask", { id: "ashore" }, element("path", coast)),
    '<g mask="url(#ashore)">',
    lay(water.edge, 104, { transform: "translate(0 6)" }),
    lay(water.bed, 102),
    lay(shade(water.deep, -0.04), 76),
    lay("#55c6ee", 74, { transform: "translate(0 7)" }),
    stroke(course, "#7fdcf6", 40, { opacity: 0.55 }),
    drawCurrent(roll),
    "</g>",
  ];
}

/** Planks where the trail crosses the river. */
function drawBridge([x, y]: Spot): string {
  // The upper left corner: y grows upwards on the map, so adding 56 moves up. The bridge is not
  // turned, so it suits only places where the river runs up and down.
  const [left, top] = onBoard([x - 66, y + 56]);
  // Seven planks, 19 apart and 17 wide, end at 131 and fill the rail's 132.
  const plank = (index: number) =>
    box(left + index * 19, top + 4, 17, 104, 5, { fill: index % 2 ? "#d59a5c" : "#c98a4b" });
  const rail = (shift: number) =>
    stroke(`M${left} ${top + shift}h132`, "#8a5426", 12) + stroke(`M${left} ${top + shift - 3}h132`, "#b5763c", 7);
  // The rails come last and cover the ends of the planks.
  return group(
    {},
    box(left - 4, top + 12, 140, 108, 8, { fill: "#6b3f1a" }),
    ...[0, 1, 2, 3, 4, 5, 6].map(plank),
    rail(0),
    rail(110),
  );
}

/**
 * The narrower face on the wider rim leaves a light border of 9 on each side.
 */
const drawTrail = () => [
  stroke(trailPath, "#1f4a16", 128, { opacity: 0.14, transform: "translate(0 14)" }),
  stroke(trailPath, "#d3ab6c", 124, { transform: "translate(0 7)" }),
  stroke(trailPath, "#fdf0cd", 122),
  stroke(trailPath, "#f7e2b2", 104),
];

/** Tufts and small flowers, clear of the trail and the water. */
function drawGrowth(roll: () => number): string[] {
  // In the same order as `regions` and `gardens`, so one index serves all three.
  const lines = regions.map(({ outline }) => curve(outline, true));
  const wet = curve(river);
  const ponds = lakes.map((lake) => curve(lake, true));
  // Measured from centre lines: the trail is 61 to each side, so 82 leaves 21 free, and the
  // river's bank is 52, so 66 leaves 14.
  const isFree = (spot: Spot) =>
    distanceToLine(trail, spot) > 82 &&
    distanceToLine(wet, spot) > 66 &&
    ponds.every((pond) => !inside(pond, spot) && distanceToLine(pond, spot) > 40);
  return Array.from({ length: 620 }, (_, index) => {
    const spot: Spot = [(roll() - 0.5) * mapWidth, (roll() - 0.5) * mapHeight];
    // Rolled before the spot is tested, for the same reason as the patch size in `drawRegion`.
    const kind = roll();
    // Regions overlap and later ones lie on top, so the last match is the land that is seen here.
    const at = lines.findLastIndex((line) => inside(line, spot));
    // An index below 0 means open sea, and testing it first keeps `lines[at]` from being read
    // without a region.
    if (at < 0 || distanceToLine(lines[at]!, spot) < 20 || !isFree(spot)) return "";
    const { tuft, strewn } = regions[at]!;
    const [x, y] = onBoard(spot);
    const garden = gardens[at];
    // Beds and hedges are wider than tufts and need more room; a spot without it gets a strewn
    // flower instead.
    if (garden && kind > 0.84 && distanceToLine(trail, spot) > 112 && distanceToLine(wet, spot) > 108) {
      return index % 2 ? flowerBed(x, y, 26 + kind * 8, garden) : hedge(x, y, 66, garden);
    }
    return kind < 0.8
      ? stroke(`M${x - 9} ${y}l4 -9l5 7l5 -8l4 10`, tuft, 3.4, { opacity: 0.8 })
      : place(strewn[index % strewn.length]!, x, y, 22 + kind * 14);
  });
}

/** Small stones on the sand. */
const drawBeach = (roll: () => number) =>
  Array.from({ length: 60 }, () => {
    // A strip from 1114 to 1148 below the map's middle, along the sand at the lower coast.
    const [x, y] = onBoard([(roll() - 0.5) * mapWidth, -1114 - roll() * 34]);
    return circle(x, y, 2 + roll() * 2, { fill: "#e6c277" });
  });

/** The land with its waters and the trail, as one drawing. */
export function drawLand(): string {
  // Shared by sea, regions, growth and beach in this order. One roll more or less in an early part
  // changes all that follow; the water has its own dice and is not affected.
  const roll = dice(62);
  return [
    ...drawSea(roll),
    ...regions.flatMap((region) => drawRegion(region, roll)),
    ...drawWater(dice(7)),
    ...drawTrail(),
    drawBridge([-20, 911]),
    drawBridge([67, -1006]),
    ...drawGrowth(roll),
    ...drawBeach(roll),
  ].join("");
}
