/** Low plants and fences, drawn into the ground: nobody can stand behind them. */
import { box, circle, down, ellipse, group, path, rimmed, shade, stroke } from "../draw/index.ts";

/**
 * `blooms` needs at least one colour, because flowers pick theirs by index modulo its length.
 */
export interface Garden {
  leaf: string;
  blooms: string[];
  fence: string;
  /** White caps on everything green. */
  isSnowy?: boolean;
}

const soil = (x: number, y: number, half: number) =>
  ellipse(x + 3, y + 3, half + 4, half * 0.2 + 5, { fill: "#20401a", opacity: 0.2 });

/**
 * Snow whitens the upper part of the gradient and leaves the leaf colour at the bottom.
 */
const leafy = ({ leaf, isSnowy }: Garden) =>
  isSnowy
    ? down("#ffffff", "#f2fbff", shade(leaf, 0.04), shade(leaf, -0.1))
    : down(shade(leaf, 0.16), shade(leaf, -0.03));

/**
 * Five petals 72 degrees apart, the first pointing up, in a ring slightly flattened to suit the
 * slanted view. White flowers get a yellow heart, as the usual cream one would hardly show.
 */
const flower = (x: number, y: number, size: number, colour: string) =>
  group(
    {},
    ...[0, 72, 144, 216, 288].map((angle) => {
      const turn = ((angle - 90) * Math.PI) / 180;
      return circle(x + Math.cos(turn) * size * 0.62, y + Math.sin(turn) * size * 0.56, size * 0.52, { fill: colour });
    }),
    circle(x, y, size * 0.42, { fill: colour === "#ffffff" ? "#ffc53d" : "#fff3b0" }),
  );

/** Balls of leaves in a row, with a blossom here and there. */
export function hedge(x: number, y: number, width: number, garden: Garden): string {
  // About one ball per 21 of width, and at least two. A width of 100 gives 5 balls, 20 apart, from
  // -40 to 40 around `x`.
  const count = Math.max(2, Math.round(width / 21));
  const step = width / count;
  const balls = Array.from({ length: count }, (_, index) => {
    // Sizes run 14, 18.8, 17.2, 15.6 and repeat: uneven to look at, yet the same on each drawing.
    const size = 14 + ((index * 7) % 4) * 1.6;
    return [x - width / 2 + step * (index + 0.5), y - size * 0.8, size] as const;
  });
  // With 5 balls, numbers 1 and 3 carry a blossom; with 4, numbers 0 and 2. The second index
  // counts blossoms, not balls, so no colour is skipped.
  const blossoms = balls
    .filter((_, index) => index % 2 === count % 2)
    .map(([bx, by, size], index) => flower(bx + 3, by - size * 0.2, 7, garden.blooms[index % garden.blooms.length]!));
  // Goes over all balls once per layer. Drawn ball by ball, the dark underside of one would cover
  // the face of its neighbour.
  return [
    soil(x, y, width / 2),
    ...balls.map(([bx, by, size]) => circle(bx, by + 2.5, size, { fill: shade(garden.leaf, -0.12) })),
    ...balls.map(([bx, by, size]) => circle(bx, by, size, { fill: leafy(garden) })),
    ...balls.map(([bx, by, size]) =>
      ellipse(bx - 3, by - size * 0.5, size * 0.5, size * 0.26, { fill: "#ffffff", opacity: 0.25 }),
    ),
    ...blossoms,
  ].join("");
}

/** A mound of flowers in rows. */
export function flowerBed(x: number, y: number, half: number, garden: Garden): string {
  // Each row is its offset in y and its share of the width, from back to front, so that nearer
  // flowers overlap farther ones.
  const rows = [
    [-half * 0.16, 0.62],
    [half * 0.02, 0.86],
    [half * 0.2, 0.66],
  ] as const;
  const size = 6.2;
  const flowers = rows.flatMap(([dy, part], row) => {
    // For a half width of 60 the rows hold 4, 6 and 5 flowers.
    const count = Math.max(2, Math.round((half * 2 * part) / 17));
    return Array.from({ length: count }, (_, index) => {
      const dx = ((index + 0.5) / count - 0.5) * half * 2 * part;
      // Adding the row shifts the colours, so that the rows do not all begin with the same one.
      return flower(x + dx, y - 8 + dy, size, garden.blooms[(index + row) % garden.blooms.length]!);
    });
  });
  return [
    soil(x, y, half),
    ellipse(x, y, half, half * 0.34 + 3, { fill: shade(garden.leaf, -0.14) }),
    ellipse(x, y - 4, half, half * 0.34 + 2, { fill: leafy(garden) }),
    ...flowers,
  ].join("");
}

export function picket(x: number, y: number, width: number, { fence }: Garden): string {
  // A width of 100 gives 8 pales, 12.5 apart; as each is 8 wide, gaps of 4.5 remain.
  const count = Math.max(3, Math.round(width / 13));
  const step = width / count;
  const edge = shade(fence, -0.2);
  const pales = Array.from({ length: count }, (_, index) => {
    const left = x - width / 2 + step * (index + 0.5) - 4;
    const shape = `M${left} ${y}V${y - 22}L${left + 4} ${y - 28}L${left + 8} ${y - 22}V${y}Z`;
    // The darker copy, slightly shifted, peeks out behind the pale and gives it thickness.
    return path(shape, { fill: edge, transform: "translate(1.6 1)" }) + path(shape, { fill: fence });
  });
  const rail = (height: number) => `M${x - width / 2} ${y - height}H${x + width / 2}`;
  // Rails come before the pales, which stand in front of them.
  return soil(x, y, width / 2) + stroke(rail(18) + rail(8), edge, 5) + pales.join("");
}

/** A garden bench, with its back to the north. */
export function seat(x: number, y: number, wood = "#c98a4b"): string {
  // `top` is measured upwards from the ground, so the first slat spans 36 down to 29.
  const slat = (top: number, height: number, tone: number) =>
    box(x - 32, y - top, 64, height, 3, { fill: shade(wood, tone) });
  return [
    soil(x, y, 34),
    stroke(`M${x - 26} ${y}V${y - 32}M${x + 26} ${y}V${y - 32}`, shade(wood, -0.22), 5),
    slat(36, 7, 0.06),
    slat(27, 7, 0.02),
    slat(17, 8, 0.1),
    slat(9, 4, -0.12),
  ].join("");
}

/** A towel under a parasol. */
export function sunbed(x: number, y: number, colour: string): string {
  // One strip of the parasol, from its tip at 0, -76 to a sagging edge between `from` and `to`.
  const cloth = (from: number, to: number, fill: string) =>
    path(`M0 -76L${from} -40Q${(from + to) / 2} -33 ${to} -40Z`, { fill });
  // Inside the group the foot is at 0, 0. The five strips run from -44 to 44, some overlapping by
  // 1 so that no gap shows, with the towel's colour on the outer and middle ones.
  return group(
    { transform: `translate(${x} ${y})` },
    ellipse(10, 4, 52, 13, { fill: "#8a6a2a", opacity: 0.2 }),
    path("M-12 -10H48L40 8H-22Z", rimmed(colour, 4, "#ffffff")),
    stroke("M4 -9L-4 7M20 -9L13 7M36 -9L29 7", "#ffffff", 4, { opacity: 0.8 }),
    stroke("M-26 4L-20 -60", "#ffffff", 5),
    group(
      { transform: "translate(-18 0) rotate(-8)" },
      ...[-44, -26, -9, 9, 26].map((from, index) => cloth(from, from + 18, index % 2 ? "#ffffff" : colour)),
      circle(0, -76, 4, { fill: "#ffffff" }),
    ),
  );
}
