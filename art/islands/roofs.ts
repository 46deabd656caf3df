/*
 * Draws roofs, chimneys, tower tops and the shadow under a house as strings of SVG. Roofs are
 * centred on x = 0 above walls that end at y, and y grows downwards, so subtracting from y goes
 * up. Strings joined later are painted over earlier ones, which makes the order of each sum its
 * order of layers. The roof styles build on one another: slope lies under tiles, planks, thatch
 * and icing, flat under dome and glass, and tiles under snow. drawRoof is the entry that picks the
 * style.
 */
import { box, circle, down, ellipse, path, place, shade, stroke } from "../draw/index.ts";

/** What covers a house: drawn over walls that are `width` wide and end at height `y`. */
export type Roof =
  "tiles" | "planks" | "thatch" | "flat" | "barrel" | "pagoda" | "dome" | "icing" | "cone" | "glass" | "snow";

/** How far each roof rises above the walls. */
export const roofHeight: Record<Roof, number> = {
  tiles: 74,
  planks: 70,
  thatch: 80,
  flat: 34,
  barrel: 64,
  pagoda: 78,
  dome: 92,
  icing: 70,
  cone: 96,
  glass: 40,
  snow: 80,
};

/** A slope seen from above: wide at the eaves, narrower at the ridge, with soft corners. */
function slope(width: number, y: number, height: number, colour: string, reach = 16, draw = 26): string {
  // For a width of 200 the eaves reach 116 to each side and the ridge 74.
  const low = width / 2 + reach;
  const high = width / 2 - draw;
  const shape = `M${-low} ${y + 8}L${-high} ${y - height}H${high}L${low} ${y + 8}Z`;
  // A thick outline in the fill's own colour with round joins is what softens the corners; it also
  // adds 5 on every side.
  const round = { strokeWidth: 10, strokeLinejoin: "round" } as const;
  // The darker copy, 7 lower, goes first so that it shows as the roof's thickness below the eaves.
  return (
    path(shape, { fill: shade(colour, -0.16), stroke: shade(colour, -0.16), ...round, transform: "translate(0 7)" }) +
    path(shape, { fill: down(shade(colour, 0.08), colour), stroke: colour, ...round })
  );
}

/**
 * Parts never touch 0 or 1, so no row falls on the eaves or the ridge: four rows give 0.2, 0.4,
 * 0.6 and 0.8.
 */
const rows = (count: number, draw: (part: number, row: number) => string) =>
  Array.from({ length: count }, (_, row) => draw((row + 1) / (count + 1), row)).join("");

/**
 * Half the roof's width at a part of the way up. The defaults repeat those of slope and must
 * change with them, or the rows miss the edges. At width 200 and part 0.2 it gives 107.6.
 */
const shoulder = (width: number, part: number, reach = 16, inset = 26) => width / 2 + reach - (reach + inset) * part;

function tiles(width: number, y: number, colour: string): string {
  const height = 66;
  const scallops = rows(4, (part, row) => {
    const half = shoulder(width, part);
    // The count comes from the width alone, so each row has as many tiles and they shrink towards
    // the ridge. At width 200 there are 9, about 23.9 wide in the lowest row.
    const count = Math.round(width / 22);
    const step = (half * 2) / count;
    const at = y + 8 - (height + 8) * part;
    // Odd rows start half a tile in and have one tile fewer, which staggers the joints and ends
    // the row half a tile before the edge.
    const start = -half + (row % 2 ? step / 2 : 0);
    const waves = `q${step / 2} 9 ${step} 0`.repeat(row % 2 ? count - 1 : count);
    return stroke(`M${start} ${at}${waves}`, shade(colour, -0.11), 3.5, { opacity: 0.75 });
  });
  const ridge = width / 2 - 26;
  return (
    slope(width, y, height, colour) +
    scallops +
    stroke(`M${-ridge} ${y - height}H${ridge}`, shade(colour, 0.14), 9) +
    stroke(`M${-width / 2 - 12} ${y + 9}H${width / 2 + 12}`, shade(colour, 0.06), 7)
  );
}

function planks(width: number, y: number, colour: string): string {
  const lines = rows(9, (part) => {
    // Each line keeps its share of the width at the eaves and at the ridge, so the planks lean
    // inwards. At width 200 the first runs from -92.8 to -59.2. The zeros only satisfy the type
    // checker, as the list has two entries.
    const [low = 0, high = 0] = [width / 2 + 16, width / 2 - 26].map((half) => -half + half * 2 * part);
    return stroke(`M${low} ${y + 6}L${high} ${y - 60}`, shade(colour, -0.1), 3, { opacity: 0.7 });
  });
  return (
    slope(width, y, 62, colour) +
    lines +
    stroke(`M${-width / 2 + 24} ${y - 62}H${width / 2 - 24}`, shade(colour, 0.12), 8) +
    stroke(`M${-width / 2 - 12} ${y + 9}H${width / 2 + 12}`, shade(colour, -0.06), 8)
  );
}

function thatch(width: number, y: number, colour: string): string {
  const count = Math.round(width / 15);
  const fringe = Array.from({ length: count }, (_, index) => {
    // Tufts are spread from 14 beyond one wall to 14 beyond the other. The gap divides by one less
    // than the count, so at least two tufts are needed.
    const x = -width / 2 - 14 + ((width + 28) / (count - 1)) * index;
    // The remainders vary length and shade in a fixed pattern, so the same roof is drawn alike
    // each time.
    return stroke(
      `M${x * 0.94} ${y - 2}L${x} ${y + 15 + (index % 3) * 4}`,
      shade(colour, index % 2 ? 0.03 : -0.05),
      11,
    );
  }).join("");
  const straws = rows(12, (part, row) => {
    const [low = 0, high = 0] = [width / 2 + 10, width / 2 - 30].map((half) => -half + half * 2 * part);
    // Straws start at three heights in turn, 12 apart, and stop halfway along their slanting line.
    const top = y - 62 + (row % 3) * 12;
    return stroke(`M${high} ${top}L${(low + high) / 2} ${top + 28}`, shade(colour, row % 2 ? -0.1 : 0.1), 3.5, {
      opacity: 0.8,
    });
  });
  // The eaves reach only 12 here, since the fringe hangs out beyond the walls. It is painted after
  // the slope to hide the straight edge.
  return (
    slope(width, y, 72, colour, 12) +
    fringe +
    straws +
    stroke(`M${-width / 2 + 30} ${y - 72}H${width / 2 - 30}`, shade(colour, -0.14), 13) +
    stroke(`M${-width / 2 + 30} ${y - 74}H${width / 2 - 30}`, shade(colour, 0.08), 8)
  );
}

function flat(width: number, y: number, colour: string): string {
  const half = width / 2 + 7;
  // The lighter board ends at y + 12 and the darker one behind it at y + 18, which leaves a shadow
  // of 6 below. Both cover the foot of the sloping part.
  return (
    path(`M${-half} ${y}L${-half + 16} ${y - 26}H${half - 16}L${half} ${y}Z`, {
      fill: down(shade(colour, -0.12), shade(colour, -0.04)),
      stroke: shade(colour, 0.07),
      strokeWidth: 9,
      strokeLinejoin: "round",
    }) +
    box(-half - 4, y - 5, half * 2 + 8, 23, 9, { fill: shade(colour, -0.14) }) +
    box(-half - 4, y - 7, half * 2 + 8, 19, 9, { fill: down(shade(colour, 0.1), colour) })
  );
}

function barrel(width: number, y: number, colour: string): string {
  const half = width / 2 + 12;
  // The S command mirrors the previous control point, so the right half of the arch matches the
  // left.
  const shape = `M${-half} ${y + 8}C${-half} ${y - 46} ${-half * 0.6} ${y - 60} 0 ${y - 60}S${half} ${y - 46} ${half} ${y + 8}Z`;
  // Ribs move towards the middle as they rise, to 0.66 of their place at the eaves, which makes
  // the roof look round.
  const ribs = [-0.66, -0.33, 0, 0.33, 0.66]
    .map((part) =>
      stroke(`M${half * part} ${y + 4}Q${half * part} ${y - 40} ${half * part * 0.66} ${y - 56}`, "#ffffff", 6, {
        opacity: 0.35,
      }),
    )
    .join("");
  return (
    path(shape, { fill: shade(colour, -0.16), transform: "translate(0 7)" }) +
    path(shape, { fill: down(shade(colour, 0.1), colour) }) +
    ribs +
    stroke(`M${-half + 5} ${y + 8}H${half - 5}`, shade(colour, 0.08), 9)
  );
}

/** Tiled, with corners that turn up. */
function pagoda(width: number, y: number, colour: string): string {
  // The corner tips lie at y - 10 while the eaves between them hang to y + 10, and this difference
  // of 20 gives the upward turn. The 62 at each end is room for the curve, so the walls must be
  // wider than 64 for a straight piece to remain.
  const low = width / 2 + 30;
  const high = width / 2 - 34;
  const top = y - 60;
  const shape = `M${-low} ${y - 10}Q${-low + 34} ${y + 12} ${-low + 62} ${y + 10}H${low - 62}Q${low - 34} ${y + 12} ${low} ${y - 10}Q${high + 16} ${y - 18} ${high} ${top}H${-high}Q${-high - 16} ${y - 18} ${-low} ${y - 10}Z`;
  const count = Math.round(width / 17);
  // One rib more than the count puts a rib at both ends, with part running from -1 to 1. At width
  // 170 there are 11 ribs, 0.2 apart.
  const ribs = Array.from({ length: count + 1 }, (_, index) => {
    const part = (index / count) * 2 - 1;
    return stroke(
      `M${part * (high - 4)} ${top + 8}Q${part * (high + 8)} ${y - 18} ${part * (low - 34)} ${y + 7}`,
      shade(colour, -0.1),
      4,
    );
  }).join("");
  // The light line along the eaves and the dark ridge come after the ribs to cover their ends.
  return (
    path(shape, { fill: shade(colour, -0.18), transform: "translate(0 8)" }) +
    path(shape, {
      fill: down(shade(colour, 0.1), colour),
      stroke: shade(colour, 0.02),
      strokeWidth: 6,
      strokeLinejoin: "round",
    }) +
    ribs +
    stroke(
      `M${-low} ${y - 10}Q${-low + 34} ${y + 12} ${-low + 62} ${y + 11}H${low - 62}Q${low - 34} ${y + 12} ${low} ${y - 10}`,
      shade(colour, 0.16),
      6,
    ) +
    stroke(
      `M${-high - 12} ${top - 8}Q${-high} ${top} ${-high + 16} ${top}H${high - 16}Q${high} ${top} ${high + 12} ${top - 8}`,
      shade(colour, -0.08),
      12,
    ) +
    stroke(`M${-high + 10} ${top - 2}H${high - 10}`, shade(colour, 0.14), 4)
  );
}

function dome(width: number, y: number, colour: string, wall: string): string {
  // The radius follows the width up to about 244 and then stays at 66, so a wide house does not
  // get a taller dome. At width 200 it is 54.
  const radius = Math.min(width * 0.27, 66);
  const foot = y - 12;
  // The flat roof and the low drum take the wall's colour and come first, as the dome's foot rests
  // on the drum.
  return (
    flat(width, y, shade(wall, 0.03)) +
    box(-radius - 5, foot - 12, radius * 2 + 10, 16, 7, { fill: shade(wall, -0.05) }) +
    path(
      `M${-radius} ${foot - 10}C${-radius - 6} ${foot - radius} ${-radius * 0.3} ${foot - radius * 1.02} 0 ${foot - radius * 1.34}C${radius * 0.3} ${foot - radius * 1.02} ${radius + 6} ${foot - radius} ${radius} ${foot - 10}Z`,
      { fill: down(shade(colour, 0.14), colour, shade(colour, -0.1)) },
    ) +
    stroke(
      `M${-radius * 0.62} ${foot - 20}Q${-radius * 0.7} ${foot - radius * 0.72} ${-radius * 0.24} ${foot - radius * 0.94}`,
      "#ffffff",
      7,
      { opacity: 0.5 },
    ) +
    circle(0, foot - radius * 1.38, 7, { fill: "#ffd25a" }) +
    [-1, 1]
      .map((side) => circle(side * (width / 2 - 6), y - 12, 11, { fill: down(shade(colour, 0.14), colour) }))
      .join("")
  );
}

/** White sugar that runs down over a biscuit roof. */
function icing(width: number, y: number, colour: string): string {
  const half = width / 2 + 16;
  const count = Math.round(width / 32);
  const step = (half * 2) / count;
  // Each drop falls and climbs back by the same amount, so the edge ends at the height where it
  // began and exactly at the other side. The t command mirrors the curve. Depths go 12, 19, 26 in
  // turn; at width 160 five drops are 38.4 wide each.
  const drops = Array.from(
    { length: count },
    (_, index) => `q0 ${12 + (index % 3) * 7} ${step / 2} ${12 + (index % 3) * 7}t${step / 2} -${12 + (index % 3) * 7}`,
  ).join("");
  const high = width / 2 - 26;
  const shape = `M${-half} ${y + 2}${drops}L${high} ${y - 62}H${-high}Z`;
  const sprinkles = ["#ff5c7a", "#ffd23f", "#4fb4f5", "#7ed957", "#a97bf0"];
  // The biscuit has a fixed colour; the colour passed in is that of the sugar.
  return (
    slope(width, y, 62, "#c98a4b") +
    path(shape, {
      fill: shade(colour, -0.1),
      stroke: shade(colour, -0.1),
      strokeWidth: 9,
      strokeLinejoin: "round",
      transform: "translate(0 4)",
    }) +
    path(shape, { fill: down(shade(colour, 0.07), colour), stroke: colour, strokeWidth: 9, strokeLinejoin: "round" }) +
    Array.from({ length: Math.round(width / 13) }, (_, index) => {
      // Steps of 0.618 scatter the sprinkles without chance, so each run gives the same picture.
      // Sprinkle 1 has part 0.236 and height 31.
      const part = ((index * 0.618) % 1) * 2 - 1;
      const height = 8 + ((index * 23) % 46);
      // The higher a sprinkle lies, the closer it is kept to the middle, so that it stays on the
      // narrowing slope.
      const x = part * (half - 14 - height * 0.6);
      return stroke(`M${x} ${y - height}l${(index % 3) * 4 - 4} ${5 - (index % 2) * 4}`, sprinkles[index % 5] ?? "", 5);
    }).join("")
  );
}

function cone(width: number, y: number, colour: string): string {
  const half = width / 2 + 14;
  // Every stripe ends in the tip, and its foot is 0.18 of half the roof's width: about 20.5 at
  // width 200.
  const stripes = [-0.72, -0.36, 0, 0.36, 0.72]
    .map((part) =>
      path(`M${half * (part - 0.09)} ${y + 8}L0 ${y - 84}L${half * (part + 0.09)} ${y + 8}Z`, {
        fill: "#ffffff",
        opacity: 0.75,
      }),
    )
    .join("");
  const shape = `M${-half} ${y + 8}L0 ${y - 84}L${half} ${y + 8}Z`;
  return (
    path(shape, {
      fill: shade(colour, -0.17),
      stroke: shade(colour, -0.17),
      strokeWidth: 10,
      strokeLinejoin: "round",
      transform: "translate(0 7)",
    }) +
    path(shape, { fill: down(shade(colour, 0.08), colour), stroke: colour, strokeWidth: 10, strokeLinejoin: "round" }) +
    stripes +
    circle(0, y - 88, 9, { fill: "#ffd25a" })
  );
}

function glass(width: number, y: number, colour: string): string {
  const half = width / 2 + 5;
  // The roof itself has a fixed colour. The colour passed in only draws the line along the edge,
  // once thin and solid and once wide and faint, which looks like a glow.
  return (
    flat(width, y, "#55608f") +
    stroke(`M${-half + 4} ${y + 14}H${half - 4}`, colour, 5) +
    stroke(`M${-half + 4} ${y + 14}H${half - 4}`, colour, 13, { opacity: 0.3 }) +
    box(-half + 26, y - 40, 44, 24, 5, { fill: down("#c5cce8", "#8e97c0") }) +
    box(half - 62, y - 36, 32, 20, 5, { fill: down("#c5cce8", "#8e97c0") })
  );
}

/** Any warm roof under a thick white cover. */
function snow(width: number, y: number, colour: string): string {
  const half = width / 2 + 14;
  const high = width / 2 - 24;
  const count = Math.round(width / 38);
  // The snow starts and ends 13 inside the edges, hence the 26. At width 152 four waves of 38.5
  // fill the 154 between.
  const step = (half * 2 - 26) / count;
  const edge = Array.from({ length: count }, (_, index) => `q${step / 2} ${10 + (index % 2) * 9} ${step} 0`).join("");
  const shape = `M${-half + 13} ${y - 18}${edge}L${high} ${y - 68}H${-high}Z`;
  const round = { strokeWidth: 16, strokeLinejoin: "round" } as const;
  // A full tiled roof is painted first. The snow's edge stays around y - 18, so the lowest tiles
  // show below it.
  return (
    tiles(width, y, colour) +
    path(shape, { fill: "#b9d8ef", stroke: "#b9d8ef", ...round, transform: "translate(0 5)" }) +
    path(shape, { fill: down("#ffffff", "#edf7ff"), stroke: "#ffffff", ...round }) +
    Array.from({ length: Math.round(width / 24) }, (_, index) => {
      // Icicles hang every 24 from just inside the left edge, with lengths from 14 to 24 in a
      // fixed order.
      const x = -half + 12 + index * 24;
      return path(`M${x} ${y + 10}h9l-4.5 ${14 + ((index * 7) % 11)}z`, { fill: down("#ffffff", "#a9dcf6") });
    }).join("")
  );
}

/**
 * Holds the roofs that need only width, height and colour. Dome is missing because it also takes
 * the wall's colour, so drawRoof handles it apart. A new roof must be added here and in
 * roofHeight, or the type checker objects.
 */
const plain = { tiles, planks, thatch, flat, barrel, pagoda, icing, cone, glass, snow };

export const drawRoof = (roof: Roof, width: number, y: number, colour: string, wall: string): string =>
  roof === "dome" ? dome(width, y, colour, wall) : plain[roof](width, y, colour);

/** A brick chimney with a little smoke. */
export const chimney = (x: number, y: number, colour: string): string =>
  circle(x + 6, y - 60, 9, { fill: "#ffffff", opacity: 0.55 }) +
  circle(x + 15, y - 75, 12, { fill: "#ffffff", opacity: 0.4 }) +
  box(x - 14, y - 46, 28, 52, 4, { fill: down(shade(colour, 0.06), shade(colour, -0.08)) }) +
  stroke(
    `M${x - 12} ${y - 26}H${x + 12}M${x - 12} ${y - 12}H${x + 12}M${x} ${y - 40}V${y - 27}`,
    shade(colour, -0.16),
    2.5,
  ) +
  box(x - 18, y - 52, 36, 13, 5, { fill: shade(colour, 0.1) });

/**
 * The tip rises 0.95 of the width above y, so a tower 60 wide gets a roof 57 high. The flag's
 * place is reckoned from that tip and moves with it.
 */
export const towerTop = (x: number, y: number, width: number, colour: string): string =>
  path(`M${x - width / 2 - 8} ${y + 4}L${x} ${y - width * 0.95}L${x + width / 2 + 8} ${y + 4}Z`, {
    fill: down(shade(colour, 0.1), colour),
    stroke: colour,
    strokeWidth: 8,
    strokeLinejoin: "round",
  }) + place("triangular-flag", x + 12, y - width * 0.95 - 16, 34);

/**
 * The faint dark ellipse is set 10 to the right, so the shadow falls to one side, and it widens
 * with the house.
 */
export const ground = (width: number): string => ellipse(10, 4, width * 0.6, 21, { fill: "#2b3a1e", opacity: 0.26 });
