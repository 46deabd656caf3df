/*
 * Checks meshes by what they cover rather than by their exact vertices: `measure` reduces a shape
 * to its rounded extremes and total area, which a table of cases compares with known figures.
 * Nine-slicing is checked by its columns instead, since its outer edges and area would not show
 * where the cuts lie.
 */
import { Texture } from "pixi.js";
import { expect, it } from "vitest";
import type { Shape } from "./patch.ts";
import { nineSliced, roundBox, sector, straight, stripe, together } from "./shapes.ts";

const box = { x: -50, y: -50, width: 100, height: 100 };

/** Left, right, lower and upper edge, and the area, of all triangles. */
function measure({ positions, indices }: Shape) {
  // Negates y, because meshes store it downwards while the boxes have it upwards.
  const corner = (index: number) => [positions[indices[index]! * 2]!, -positions[indices[index]! * 2 + 1]!] as const;
  let area = 0;
  const [xs, ys]: [number[], number[]] = [[], []];
  for (let at = 0; at < indices.length; at += 3) {
    const [[ax, ay], [bx, by], [cx, cy]] = [corner(at), corner(at + 1), corner(at + 2)];
    const size = Math.abs((bx - ax) * (cy - ay) - (cx - ax) * (by - ay)) / 2;
    area += size;
    // A short sector repeats its last edge, which gives triangles without area; they must not set
    // the extremes.
    if (size < 0.01) continue;
    xs.push(ax, bx, cx);
    ys.push(ay, by, cy);
  }
  // Adding 0 turns -0 into 0, which `toEqual` tells apart.
  return [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys), area].map(
    (length) => Math.round(length) + 0,
  );
}

// Curves count as polygons: the disc has 52 sides, so its area is 7835, not 7854. The line adds
// 500 for its 50 by 10 body and 77 for its ends to the box's 10000.
it.each([
  ["a quarter turn from the top, counter-clockwise", sector(box, Texture.WHITE, 0, 0.25), [-50, 0, 0, 50, 2500]],
  ["the same clockwise", sector(box, Texture.WHITE, 0, -0.25), [0, 50, 0, 50, 2500]],
  ["the lower half", sector(box, Texture.WHITE, 0.25, 0.5), [-50, 50, -50, 0, 5000]],
  ["over the end of a turn", sector(box, Texture.WHITE, 0.75, 0.5), [-50, 50, 0, 50, 5000]],
  ["a whole turn", sector(box, Texture.WHITE, 0.3, -2), [-50, 50, -50, 50, 10000]],
  ["from the left", stripe(box, Texture.WHITE, "horizontal", 0, 0.3), [-50, -20, -50, 50, 3000]],
  ["from above", stripe(box, Texture.WHITE, "vertical", 1, -0.3), [-50, 50, 20, 50, 3000]],
  [
    "a box with a line beside it",
    together(roundBox(box, 0), straight({ x: 60, y: 0 }, { x: 90, y: 40 }, 10)),
    [-50, 95, -50, 50, 10577],
  ],
  ["a disc", roundBox(box, 50), [-50, 50, -50, 50, 7835]],
] as const)("fills %s", (_, shape, expected) => {
  expect(measure(shape)).toEqual(expected);
});

it("stretches only the middle of a sliced picture", () => {
  const slice = { left: 10, top: 10, right: 10, bottom: 10 };
  const { positions, uvs } = nineSliced(box, Texture.WHITE, { width: 40, height: 40 }, slice);
  expect([...positions.slice(0, 8)].filter((_, at) => at % 2 === 0)).toEqual([-50, -40, 40, 50]);
  // A margin of 10 in a picture 40 wide is a quarter of the texture, whatever the box's width.
  expect([...uvs.slice(0, 8)].filter((_, at) => at % 2 === 0)).toEqual([0, 0.25, 0.75, 1]);
});
