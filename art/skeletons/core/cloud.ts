/*
 * Closes a double column of clouds over the screen, lets them hover, and opens them again. A plain
 * veil fills the gaps between them: it turns opaque late in "close" and fades at the start of
 * "open", while the clouds cover most of the change. "close" ends with the clouds at offset 0 and
 * the veil at 255, which is where "open" begins.
 */
import { box, circle, down, group, type Picture, picture } from "../../draw/index.ts";
import { bob, chance, clip, during, keys, part, pieces, type Skeletons } from "../../rig/index.ts";

/** Clouds that close over the whole screen, which may be up to 1800 high, and open again; the origin is its middle. */
const heap = (lumps: [x: number, y: number, r: number][]): Picture =>
  picture(
    460,
    300,
    group({}, ...lumps.map(([x, y, r]) => circle(x, y + 10, r, { fill: "#bfe3f7" }))) +
      group({}, ...lumps.map(([x, y, r]) => circle(x, y, r, { fill: down("#ffffff", "#eaf7ff") }))),
  );

const heaps = [
  heap([
    [96, 180, 84],
    [196, 120, 104],
    [310, 130, 96],
    [372, 190, 78],
    [236, 206, 82],
  ]),
  heap([
    [90, 190, 76],
    [170, 140, 92],
    [270, 110, 98],
    [366, 176, 86],
    [230, 200, 84],
  ]),
];
/**
 * The rows lie 205 apart, from -820 to 820. A heap is 300 high, so neighbouring rows overlap and
 * the outer ones reach 970, beyond the 900 of half the highest screen.
 */
const rows = 9;
/**
 * Two clouds share a row: an even index goes left, an odd one right. Clouds 6 and 7, for example,
 * are both in row 3 at y -205.
 */
const clouds = pieces(rows * 2, (index) => ({
  name: `cloud${index}`,
  side: index % 2 ? 1 : -1,
  x: (index % 2 ? 1 : -1) * chance(index, 150, 215),
  y: (Math.floor(index / 2) - (rows - 1) / 2) * 205,
}));

/**
 * Far enough to clear the veil's half width of 376: the innermost cloud's edge ends up at 150 +
 * 760 - 230 = 680.
 */
const away = 760;

export default {
  "spine/common/cloud": {
    parts: [
      part("veil", picture(8, 8, box(0, 0, 8, 8, 0, { fill: "#f2faff" })), { scaleX: 94, scaleY: 226 }),
      ...clouds.map(({ name, x, y }, index) => part(name, heaps[index % 3 ? 0 : 1]!, { x, y })),
    ],
    animations: {
      close: clip(
        0.8,
        ...clouds.map(({ name, side }, index) =>
          during(
            chance(index, 0, 0.15),
            0.75,
            keys(name, {
              x: [
                [0, side * away],
                [1, 0, "quadOut"],
              ],
            }),
          ),
        ),
        during(
          0.45,
          0.75,
          keys("veil", {
            opacity: [
              [0, 0],
              [1, 255],
            ],
          }),
        ),
      ),
      idle: clip(3, ...clouds.map(({ name }, index) => bob(name, index % 2 ? 10 : -10))),
      open: clip(
        0.8,
        during(
          0,
          0.25,
          keys("veil", {
            opacity: [
              [0, 255],
              [1, 0],
            ],
          }),
        ),
        ...clouds.map(({ name, side }, index) =>
          during(
            chance(index, 0, 0.15),
            0.8,
            keys(name, {
              x: [
                [0, 0],
                [1, side * away, "quadIn"],
              ],
            }),
          ),
        ),
      ),
    },
  },
} satisfies Skeletons;
