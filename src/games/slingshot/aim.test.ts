/*
 * Checks the aiming arithmetic against worked numbers: how a pull is limited, where it lands, how
 * far it leans and when it is too weak. The last test ties the arithmetic to the box layout.
 */
import { expect, it } from "vitest";
import { inPolygon } from "#engine";
import { isTooWeak, landingPoint, leanAngle, limitPull, restPoint } from "./aim.ts";
import { boxPlaces, outline } from "./Boxes.tsx";

/**
 * Pulls are given as distances below the rest point, so `down` is subtracted from its y.
 */
const pulled = (x: number, down: number) => limitPull({ x, y: restPoint.y - down });

it.each([
  [0, 200, 0, 485.788],
  [500, 500, -990, 485.788],
  [-60, -100, 270, -414.212],
])("lands a pull of %d sideways and %d down at %d, %d", (x, down, landingX, landingY) => {
  // 200 down gives -414.212 + 200 * 4.5 = 485.788.
  expect(landingPoint(pulled(x, down))).toEqual({ x: expect.closeTo(landingX), y: expect.closeTo(landingY) });
});

it.each([
  [40, 29, 0, true],
  [-41, 0, -90, true],
  [54, 54, 45, true],
  [55, 0, 90, false],
  [0, 56, 0, false],
])("leans a pull of %d, %d by %d degrees; too weak: %s", (x, down, angle, isWeak) => {
  const pouch = pulled(x, down);
  expect([leanAngle(pouch, restPoint), isTooWeak(pouch)]).toEqual([expect.closeTo(angle), isWeak]);
});

it.each([-12, 0, 12])("hits the upper middle box with the longest pull down, %i to the side", (aside) => {
  const { x, y } = landingPoint(pulled(aside, 1000));
  // The outline is in the box's own coordinates.
  const box = boxPlaces[1]!;
  expect(inPolygon({ x: x - box.x, y: y - box.y }, outline)).toBe(true);
});
