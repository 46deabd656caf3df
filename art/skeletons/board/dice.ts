import { element, ellipse, group, type Picture, path, picture, shadow } from "../../draw/index.ts";
import { clip, during, flip, keys, part, type Skeletons } from "../../rig/index.ts";

/** Where the dots of each number lie on a face of 1 x 1. */
const low = 0.24;
const high = 1 - low;
const corners: [number, number][] = [
  [low, low],
  [high, high],
  [low, high],
  [high, low],
];
const dots: Record<number, [number, number][]> = {
  1: [[0.5, 0.5]],
  2: corners.slice(0, 2),
  3: [[0.5, 0.5], ...corners.slice(0, 2)],
  4: corners,
  5: [[0.5, 0.5], ...corners],
  6: [...corners, [low, 0.5], [high, 0.5]],
};

const edge = 46;
const across = edge * 0.87;
const half = edge / 2;

/** One visible side: the directions in which its width and height run, and where it begins. */
function side(number: number, fill: string, [a, b, c, d, x, y]: number[]): string {
  const colour = number === 1 ? "#ff5147" : "#4a3d63";
  const radius = number === 1 ? 0.17 : 0.105;
  return group(
    { transform: `matrix(${[a, b, c, d, x, y].join(" ")})` },
    element("rect", { x: 0.02, y: 0.02, width: 0.96, height: 0.96, rx: 0.17, fill }),
    ...dots[number]!.map(([dotX, dotY]) => ellipse(dotX, dotY, radius, radius, { fill: colour })),
  );
}

/** A die that shows `top` upwards, seen from above one of its edges. */
function die(top: number, left: number, right: number): Picture {
  const [x, y] = [50, 54];
  const outline = `M${x} ${y - edge}L${x + across} ${y - half}V${y + half}L${x} ${y + edge}L${x - across} ${y + half}V${y - half}Z`;
  return picture(
    100,
    108,
    path(outline, { fill: "#cfc4e6", stroke: "#cfc4e6", strokeWidth: 7, strokeLinejoin: "round" }) +
      side(top, "#ffffff", [across, half, -across, half, x, y - edge]) +
      side(left, "#efe8fb", [across, half, 0, edge, x - across, y - half]) +
      side(right, "#dcd0f2", [across, -half, 0, edge, x, y]),
  );
}

const tumbling = [die(3, 5, 1), die(6, 4, 2), die(2, 1, 4), die(5, 3, 6)];
const neighbours: Record<number, [number, number]> = {
  1: [2, 3],
  2: [6, 3],
  3: [1, 2],
  4: [5, 1],
  5: [4, 6],
  6: [5, 4],
};

/** Tossed up from where it is, it bounces twice, turning all the time, and lies still on its number. */
const roll = (number: number) =>
  clip(
    0.9,
    keys("die", {
      y: [
        [0, 0],
        [0.25, 250, "quadOut"],
        [0.5, 0, "quadIn"],
        [0.62, 74, "quadOut"],
        [0.74, 0, "quadIn"],
        [0.81, 18, "quadOut"],
        [0.88, 0, "quadIn"],
      ],
      angle: [
        [0, 0],
        [0.5, -540],
        [0.88, -720, "sineOut"],
      ],
      scale: [
        [0, 0.4],
        [0.25, 1.15, "sineOut"],
        [0.5, 1],
      ],
    }),
    during(0, 0.79, flip("die", ...tumbling, ...tumbling)),
    during(0.79, 0.9, flip("die", die(number, ...neighbours[number]!))),
    keys("shadow", {
      scale: [
        [0, 0.2],
        [0.25, 0.5],
        [0.5, 1],
        [0.62, 0.8],
        [0.74, 1],
      ],
    }),
  );

export default {
  "spine/dice/dice": {
    parts: [part("shadow", picture(120, 38, shadow(60, 19, 116, 36)), { y: -38 }), part("die", die(6, 5, 4))],
    animations: Object.fromEntries([1, 2, 3, 4, 5, 6].map((number) => [`shaizi0${number}`, roll(number)])),
  },
} satisfies Skeletons;
