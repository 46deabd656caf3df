/** Small parts of ruins: boards, stones, cracks and weeds. */
import { box, circle, down, ellipse, group, path, rimmed, shade, stroke, turned } from "../draw/index.ts";

/**
 * The default colour of boards; beams are always shaded from it.
 */
export const timber = "#c48a52";

/** The colours of what grows over an island's ruins. */
export interface Weeds {
  leaf: string;
  bloom: string;
}

/**
 * Parts are drawn around 0, 0; they are turned there first and then moved to x, y.
 */
const at = (x: number, y: number, angle: number, ...parts: string[]) =>
  group({ transform: `translate(${x} ${y}) rotate(${angle})` }, ...parts);

/** A nailed board with one splintered end. */
export function board(x: number, y: number, length: number, angle: number, colour = timber): string {
  const half = length / 2;
  // The left end is cut straight, and the three short lines at the right make the splinters. Their
  // drops of 3, 2 and 3 add up to the thickness of 8.
  const shape = `M${-half} -4H${half}l-4 3l4 2l-3 3H${-half}Z`;
  // From back to front: a faint shadow 5 lower, a dark edge 2 lower, the lit face, its grain and
  // two nails.
  return at(
    x,
    y,
    angle,
    path(shape, { ...rimmed("#2b1a00", 3), opacity: 0.25, transform: "translate(1 5)" }),
    path(shape, { ...rimmed(shade(colour, -0.2), 2.5), transform: "translate(0 2)" }),
    path(shape, rimmed(down(shade(colour, 0.1), colour), 2)),
    stroke(`M${-half + 12} -1.5h${length * 0.34}m5 3.5h${length * 0.2}`, shade(colour, -0.12), 1.3),
    ...[-half + 5, half - 9].map((nail) => circle(nail, 0, 1.7, { fill: "#5d4632" })),
  );
}

/** A rafter or a post, lit from above. */
export const beam = (d: string, width = 8) =>
  stroke(d, shade(timber, -0.24), width) +
  stroke(d, shade(timber, -0.02), width - 3.5, { transform: "translate(-0.8 -1)" });

/** A fallen block with a top, a front and a side. */
export function block(x: number, y: number, size: number, angle: number, colour: string): string {
  // The shape is drawn for a size of 20 and scaled around x, y, so a size of 24 enlarges it by
  // 1.2.
  return turned(
    x,
    y,
    angle,
    size / 20,
    path(`M${x + 8} ${y - 5}l5 -5v10l-5 5z`, rimmed(shade(colour, -0.2), 2)),
    path(`M${x - 11} ${y - 5}l5 -5h19l-5 5z`, rimmed(shade(colour, 0.09), 2)),
    box(x - 12, y - 5, 21, 11, 2.5, { fill: down(shade(colour, -0.03), shade(colour, -0.11)) }),
  );
}

/** A heap of rubble in the colours of what fell down. */
export function rubble(x: number, y: number, colours: string[]): string {
  // Offset, size and angle of each block. The heap is painted from its top down to its foot, so
  // lower blocks overlap those behind; the two small ones of 11 and 12 lie in front.
  const blocks = [
    [2, -30, 21, -18],
    [-15, -19, 20, 14],
    [17, -17, 22, 24],
    [-30, -4, 19, -10],
    [-3, -6, 24, -4],
    [29, -2, 19, 8],
    [-46, 7, 11, 20],
    [14, 10, 12, -22],
  ] as const;
  // The colours repeat when there are fewer than blocks: with three, the fourth block has the
  // first colour again. The list must not be empty.
  return (
    ellipse(x + 3, y + 4, 52, 12, { fill: "#2b1a00", opacity: 0.2 }) +
    path(`M${x - 42} ${y + 3}q16 -36 44 -36t40 36q-42 9 -84 0z`, { fill: down("#a8917a", "#85705c") }) +
    blocks
      .map(([dx, dy, size, angle], index) => block(x + dx, y + dy, size, angle, colours[index % colours.length]!))
      .join("")
  );
}

export function crack(x: number, y: number, wall: string): string {
  const d = `M${x} ${y}l-5 9l7 7l-6 10l3 8M${x + 2} ${y + 16}l8 3`;
  // The light copy, slightly down and to the right, goes under the dark line and looks like the
  // lit edge of a gap.
  return stroke(d, shade(wall, 0.1), 2.2, { transform: "translate(1.5 1)" }) + stroke(d, shade(wall, -0.34), 2.2);
}

/** Bricks where the plaster has come off. */
export function bareBricks(x: number, y: number, wall: string): string {
  const shape = `M${x - 20} ${y - 6}l7 -9l15 2l8 -3l11 9l-2 13l-10 8l-15 -2l-11 1z`;
  // Pairs of offsets from x, y, one pair for each brick: the second brick has 3 and -9. The length
  // must stay even.
  const bricks = [-12, -8, 3, -9, -17, -1, -2, -1, -11, 6, 4, 6];
  return (
    path(shape, { ...rimmed(shade(wall, 0.09), 3), transform: "translate(0 1.5)" }) +
    path(shape, rimmed("#96604a", 2)) +
    Array.from({ length: bricks.length / 2 }, (_, index) =>
      box(x + bricks[index * 2]!, y + bricks[index * 2 + 1]! - 2, 13, 6, 1.5, {
        fill: index % 2 ? "#dd8a62" : "#cf7654",
      }),
    ).join("")
  );
}

export function cobweb(x: number, y: number): string {
  // The web hangs in an upper left corner, with four threads that fan out to the right and down.
  const threads = `M${x} ${y}h24M${x} ${y}l20 11M${x} ${y}l11 20M${x} ${y}v24`;
  // Each ring has three sagging pieces that end on the threads. For a radius of 10 they run from
  // 10, 0 over 8.8, 4.8 and 4.8, 8.8 to 0, 10.
  const rings = [10, 19].map(
    (r) =>
      `M${x + r} ${y}q${-r * 0.3} ${r * 0.2} ${-r * 0.12} ${r * 0.48}q${-r * 0.36} 0 ${-r * 0.4} ${r * 0.4}q${-r * 0.3} ${-r * 0.2} ${-r * 0.48} ${r * 0.12}`,
  );
  return stroke(threads + rings.join(""), "#ffffff", 1.1, { opacity: 0.8 });
}

/** A tuft of tall grass, with or without a flower. */
export function tuft(x: number, y: number, height: number, { leaf, bloom }: Weeds, hasBloom = false): string {
  // The outer blades come first and the upright one last, in front and lightest. The more a blade
  // leans, the lower its tip: at a height of 40, a lean of 0.62 reaches about 26 up and 25
  // sideways.
  const blades = [-0.62, 0.6, -0.3, 0.32, 0].map((lean, index) => {
    const [dx, dy] = [lean * height, -height * (1 - Math.abs(lean) * 0.55)];
    const d = `M${x + lean * 8 - 3.5} ${y}q${dx * 0.15} ${dy * 0.7} ${dx + 3.5} ${dy}q${-dx * 0.6} ${-dy * 0.45} ${3.5 - dx} ${-dy}z`;
    return path(d, rimmed(shade(leaf, index * 0.04 - 0.11), 1.2));
  });
  const [fx, fy] = [x + 7, y - height - 2];
  // Each petal sits 4 above the flower's middle and is turned around it in steps of 72 degrees.
  const petals = [0, 72, 144, 216, 288].map((angle) => at(fx, fy, angle, circle(0, -4, 3.2, { fill: bloom })));
  const flower =
    stroke(`M${x} ${y}q1 ${-height * 0.6} 7 ${-height}`, shade(leaf, -0.12), 2) +
    petals.join("") +
    circle(fx, fy, 2.5, { fill: "#ffb92e" });
  // The flower goes behind the blades, which hide the foot of its stem.
  return (hasBloom ? flower : "") + blades.join("");
}

/** Ivy that climbs from x, y. */
export function ivy(x: number, y: number, height: number, { leaf }: Weeds): string {
  // One leaf for every 7 of height, so 70 gives 10. A height below 3.5 rounds to none and leaves
  // the stem without a point.
  const count = Math.round(height / 7);
  const spots = Array.from(
    { length: count },
    (_, index) => [x + Math.sin(index * 0.62) * 7 + index * 0.7, y - index * 7] as const,
  );
  const leaves = spots.map(([lx, ly], index) => {
    // Leaves shrink towards the top: the last of 10 has a size of 0.68.
    const size = 0.95 - (index / count) * 0.3;
    const shape = `M0 0q${-9 * size} ${-7 * size} 0 ${-16 * size}q${9 * size} ${9 * size} 0 ${16 * size}z`;
    // Even leaves lean left and odd ones right, with up to 24 degrees added in a cycle of three so
    // that they look irregular.
    return at(
      lx,
      ly,
      (index % 2 ? 62 : -58) + (index % 3) * 12,
      path(shape, { ...rimmed(shade(leaf, -0.2), 3), transform: "translate(0.5 1)" }),
      path(shape, rimmed(shade(leaf, (index % 3) * 0.06 - 0.04), 2)),
    );
  });
  // The stem joins the spots from the ground up and lies under the leaves.
  return stroke(`M${spots.map((spot) => spot.join(" ")).join("L")}`, shade(leaf, -0.24), 2.5) + leaves.join("");
}

export function bush(x: number, y: number, { leaf }: Weeds): string {
  // The two side balls reach 2 below y and hold the bush to the ground; the larger one is painted
  // last, above and in front of them.
  const balls = [
    [-16, -14, 16],
    [15, -13, 15],
    [0, -25, 19],
  ] as const;
  const fill = down(shade(leaf, 0.08), shade(leaf, -0.12));
  return balls.map(([dx, dy, radius]) => circle(x + dx, y + dy, radius, { fill })).join("");
}

/**
 * Centred on x. The crest's two curves cover 0.46 and 0.54 of the width, so they end level with
 * the start, and `t` joins them without a kink. The lower edge sags slightly below y.
 */
export const snowdrift = (x: number, y: number, width: number) =>
  path(
    `M${x - width / 2} ${y}q${width * 0.2} -26 ${width * 0.46} -19t${width * 0.54} 19q${-width / 2} 9 ${-width} 0z`,
    {
      fill: down("#ffffff", "#ffffff", "#cfe4f5"),
    },
  );
