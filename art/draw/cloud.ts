import { down } from "./paint.ts";
import { picture } from "./picture.ts";
import { moved, path } from "./shapes.ts";

/** The round heaps of a cloud: x, y and radius, from its middle. */
type Heap = [x: number, y: number, radius: number];

export const clouds = {
  broad: [
    [0, -28, 58],
    [-62, -2, 42],
    [66, 2, 44],
    [-104, 36, 32],
    [110, 38, 30],
    [-48, 40, 44],
    [48, 42, 46],
    [0, 46, 40],
  ],
  small: [
    [24, -22, 48],
    [-38, -12, 40],
    [-80, 22, 30],
    [76, 20, 34],
    [-28, 28, 38],
    [30, 30, 40],
  ],
} satisfies Record<string, Heap[]>;

const sizes = { broad: [284, 176], small: [224, 144] } as const;

const ring = ([x, y, radius]: Heap) =>
  `M${x - radius} ${y}a${radius} ${radius} 0 1 0 ${2 * radius} 0a${radius} ${radius} 0 1 0 ${-2 * radius} 0`;

const white = down("#ffffff", "#ffffff", "#f0f9ff", "#d2ebfb", "#9fd2f3");

/** A cloud around 0, 0. All heaps are one shape, so that the light falls on the whole and not on each of them. */
export const cloud = (kind: keyof typeof clouds, fill = white) =>
  path((clouds[kind] as Heap[]).map(ring).join(""), { fill });

/** A cloud as a picture of its own. */
export function cloudPicture(kind: keyof typeof clouds, fill = white) {
  const [width, height] = sizes[kind];
  return picture(width, height, moved(width / 2, height / 2, cloud(kind, fill)));
}
