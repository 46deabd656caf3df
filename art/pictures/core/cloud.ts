import { at, circle, down, outwards, type Pictures, path, picture } from "../../draw/index.ts";

/** The round heaps of a cloud: x, y and radius, from its middle. */
type Heap = [x: number, y: number, radius: number];

const broad: Heap[] = [
  [0, -28, 58],
  [-62, -2, 42],
  [66, 2, 44],
  [-104, 36, 32],
  [110, 38, 30],
  [-48, 40, 44],
  [48, 42, 46],
  [0, 46, 40],
];
const small: Heap[] = [
  [30, -22, 48],
  [-32, -12, 40],
  [-74, 22, 30],
  [82, 20, 34],
  [-22, 28, 38],
  [36, 30, 40],
];

const ring = ([x, y, radius]: Heap) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0`;

/** All heaps in one shape, so that the light falls on the whole cloud and not on each heap. */
const cloud = (width: number, height: number, heaps: Heap[]) =>
  picture(
    width,
    height,
    at(
      width / 2,
      height / 2,
      1,
      path(heaps.map(ring).join(""), { fill: down("#ffffff", "#ffffff", "#f0f9ff", "#d2ebfb", "#9fd2f3") }),
    ),
  );

/** The clouds that cover the screen while things change behind them. */
export default {
  "image/common/cloud_broad": cloud(284, 176, broad),
  "image/common/cloud_small": cloud(224, 144, small),
  // What the upper heaps cast on the clouds behind: soft enough to be stored at a sixth of its size, for a small start.
  "image/common/cloud_shade": picture(
    42,
    28,
    at(
      21,
      18,
      1 / 6,
      ...broad
        .slice(0, 3)
        .map(([x, y, radius]) =>
          circle(x, y, radius * 1.35, { fill: outwards("7cc0ee90", "7cc0ee90", "7cc0ee90", "7cc0ee00") }),
        ),
    ),
  ),
} satisfies Pictures;
