/*
 * Checks the clamping and the height: in a node 100 high, -1 counts as 0 and puts the water at
 * -50.
 */
import { expect, it } from "vitest";
import { Node, use } from "#engine";
import { PetsProgressWater } from "./PetsProgressWater.ts";

it.each([
  [-1, -50],
  [0.75, 25],
  [2, 50],
])("puts the water of progress %d at y %d", (progress, y) => {
  const glass = new Node();
  const level = use(PetsProgressWater, { Water: new Node() });
  glass.resize(40, 100);
  glass.addComponent(level);
  level.Progress = progress;
  expect(level.Water.y).toBe(y);
});
