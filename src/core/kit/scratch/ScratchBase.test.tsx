/*
 * Replays strokes on a cover of 200 by 80 and compares the share of cells hit, so one cell of ten
 * gives 0.1.
 */
import { expect, it } from "vitest";
import { instantiate } from "#engine";
import { ScratchBase } from "./ScratchBase.tsx";

/** The cover has 5 by 2 cells; the origin is its lower left corner. */
it.each<[string, [number, number][], number]>([
  ["a tap", [[20, 20]], 1],
  ["a tap on a border", [[40, 20]], 0],
  [
    "a wiggle within a cell",
    [
      [10, 10],
      [20, 20],
      [30, 10],
      [20, 30],
    ],
    1,
  ],
  [
    "a stroke, which trails the finger",
    [
      [20, 20],
      [30, 20],
      [100, 20],
      [180, 20],
    ],
    3,
  ],
  [
    "a stroke from side to side",
    [
      [-20, 20],
      [100, 20],
      [220, 20],
    ],
    5,
  ],
  [
    "a jump across",
    [
      [-20, 20],
      [220, 20],
    ],
    0,
  ],
])("counts the cells of %s", (_, stroke, cells) => {
  const cover = instantiate(ScratchBase);
  cover.node.resize(200, 80);
  cover.reset();
  // The handlers convert touches back with `toLocal`, so points are shifted from the corner to the
  // centre and passed in world coordinates.
  const points = stroke.map(([x, y]) => cover.node.toWorld({ x: x - 100, y: y - 40 }));
  for (const [index, point] of points.entries()) {
    if (index) cover.touchMoveEvent({ ...point, last: points[index - 1]! });
    else cover.touchStartEvent({ ...point, last: point });
  }
  cover.touchEndEvent();
  // Uncovering the whole box must leave the share as the stroke made it.
  cover.clearRect(cover.node.box);
  expect(cover.getScratchProgress()).toBe(cells / 10);
  // A reset builds a new grid without hits.
  cover.reset();
  expect(cover.getScratchProgress()).toBe(0);
});
