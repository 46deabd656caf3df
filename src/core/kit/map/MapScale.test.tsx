/*
 * Drives a map component with simulated fingers and a wheel, and checks the map's position, scale
 * and callbacks. Each test gets a fresh window of 750 by 1334 with a map of 2048 by 2349 in it.
 * Time passes only when the clock is stepped, so glides and zooms stand still between steps, and a
 * test can compare positions exactly.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { clock, distance, Node, stage, use, type Vec2 } from "#engine";
import { touchEnd, touchMove, touchStart, wheel } from "#engine/input/touch.ts";
import { MapScale } from "./MapScale.ts";

let scale: MapScale;
beforeEach(() => {
  scale = use(MapScale);
  const window = (
    <Node size={[750, 1334]} x={375} y={667}>
      <Node size={[2048, 2349]} />
    </Node>
  );
  // The map is already the window's first child here, which is where the component looks for it.
  window.addComponent(scale);
  stage.root.add(window);
});
afterEach(() => scale.node.destroy());

const frames = (count: number) => {
  for (let frame = 0; frame < count; frame++) clock.step(16);
};

/** Moves a finger through points, one per frame, and lifts it. */
function draw(...places: [x: number, y: number][]) {
  const [first, ...others] = places.map(([x, y]) => ({ x, y }));
  touchStart(1, first!);
  for (const place of others) {
    frames(1);
    touchMove(1, place);
  }
  // Speed is worked out once per frame, so this frame lets the last movement count before the
  // finger lifts.
  frames(1);
  touchEnd(1, others.at(-1) ?? first!);
}

/**
 * The map's low x, low y, high x and high y on the stage, rounded.
 */
const edges = () => {
  const { x, y, width, height } = scale.map.worldBox;
  return [x, y, x + width, y + height].map(Math.round);
};

it("starts between its scale limits, and keeps the window covered", () => {
  // The height decides: 1334 / 2349 is about 0.568, rounded up to 0.57. The start lies 0.4 of the
  // way to the largest scale: 0.57 + 0.4 * 0.43 = 0.742.
  expect([scale.minScale, scale.map.scale]).toEqual([0.57, 0.742]);
  for (let round = 0; round < 8; round++) draw([100, 100], [400, 600], [700, 1200]);
  frames(30);
  expect(edges().slice(0, 2)).toEqual([0, 0]);
  // A point far outside is clamped, so the map stops with its high edges on the window's.
  scale.focusTo({ x: 9999, y: 9999 });
  expect(edges().slice(2)).toEqual([750, 1334]);
});

it("distinguishes taps from drags, glides after a flick, and stops at the next touch", () => {
  const taps: Vec2[] = [];
  scale.singleTouchCb = (place) => taps.push(place);
  // Four units of movement still count as a tap.
  draw([375, 667], [379, 667]);
  expect(taps).toHaveLength(1);
  // Two steps of 30 in frames of 16 ms build up a speed of about 1700 units per second, which
  // gives a glide of some 0.17 seconds.
  draw([400, 600], [370, 600], [340, 600]);
  const { x } = scale.map;
  frames(1);
  expect(scale.map.x).toBeLessThan(x);
  touchStart(2, { x: 1, y: 1 });
  const rest = scale.map.x;
  frames(5);
  expect([scale.map.x, taps.length, scale.getIsMoving()]).toEqual([rest, 1, false]);
  touchEnd(2, { x: 1, y: 1 });
});

it("zooms around two fingers; a touch during a lock does not turn the next drag into a pinch", () => {
  const point = { x: 300, y: 700 };
  const before = scale.map.toLocal(point);
  const pinch = () => {
    touchStart(1, { x: 250, y: 700 });
    touchStart(2, { x: 350, y: 700 });
    touchMove(1, { x: 245, y: 700 });
    // The fingers go from 100 to 110 apart, a factor of 1.1. The second one stays down, for the
    // caller to lift.
    touchMove(2, { x: 355, y: 700 });
    touchEnd(1, { x: 245, y: 700 });
  };
  pinch();
  touchEnd(2, { x: 355, y: 700 });
  expect(scale.map.scale).toBeCloseTo(0.742 * 1.1, 5);
  // The fingers move in turn, so their middle shifts by 2.5 units and back; hence the tolerance.
  expect(Math.abs(scale.map.toLocal(point).x - before.x)).toBeLessThan(3);
  scale.setIsLockScale(true);
  pinch();
  touchEnd(2, { x: 355, y: 700 });
  scale.setIsLockScale(false);
  const { scale: held, x } = scale.map;
  draw([300, 700], [200, 700]);
  // No frame follows the lift, so the glide has not yet added to the 100 units.
  expect([scale.map.scale, scale.map.x]).toEqual([held, x - 100]);
});

// The expected movement is in tens of units: 6 stands for 60.
it.each([
  [false, [6, -6]],
  [true, [0, 0]],
])("pans with two fingers unless its scale is locked: %s", (isLocked, way) => {
  scale.setIsLockScale(isLocked);
  const { x, y } = scale.map;
  touchStart(1, { x: 250, y: 700 });
  touchStart(2, { x: 350, y: 700 });
  for (let step = 10; step <= 60; step += 10) {
    touchMove(1, { x: 250 + step, y: 700 - step });
    touchMove(2, { x: 350 + step, y: 700 - step });
  }
  for (const finger of [1, 2]) touchEnd(finger, { x: 210 + 100 * finger, y: 640 });
  expect(scale.map.scale).toBeCloseTo(0.742);
  // Adding 0 turns a -0 from the rounding into 0, as toEqual tells them apart.
  expect([scale.map.x - x, scale.map.y - y].map((way) => Math.round(way / 10) + 0)).toEqual(way);
});

it("zooms by a hundredth for each notch of the wheel, and reports one tap for two resting fingers", () => {
  wheel(10, { x: 300, y: 700 });
  // Twelve frames are 192 ms, longer than the wheel's animation of 150 ms.
  frames(12);
  expect(scale.map.scale).toBeCloseTo(0.842);
  let taps = 0;
  scale.singleTouchCb = () => taps++;
  for (const finger of [1, 2]) touchStart(finger, { x: 200 * finger, y: 700 });
  // The tap is reported when the count of fingers reaches zero, thus at the second lift.
  for (const finger of [1, 2]) touchEnd(finger, { x: 200 * finger, y: 700 });
  expect(taps).toBe(1);
});

it("goes on counting its fingers after something on it has claimed one at once", () => {
  let taps = 0;
  scale.singleTouchCb = () => taps++;
  const visitor: Node = scale.map.add(<Node size={[99, 99]} touch={{ start: (touch) => touch.claim(visitor) }} />);
  draw(Object.values(visitor.toWorld()) as [number, number]);
  expect(taps).toBe(0);
  // If the claimed finger were still counted, this lift would leave the count at one and report no
  // tap.
  draw([100, 100]);
  expect(taps).toBe(1);
});

it("ignores scales outside its limits, and zooms to the largest around its pivot", () => {
  const point = { x: 500, y: 900 };
  const before = scale.map.toLocal(point);
  // 1.2 is above the largest scale of 1, so the call changes nothing.
  scale.scaleMap(point, 1.2);
  expect(scale.map.scale).toBe(0.742);
  let ends = 0;
  scale.scaleMap(point, 1, 0.2, () => ends++);
  frames(20);
  expect([scale.map.scale, ends]).toEqual([1, 1]);
  expect(distance(scale.map.toLocal(point), before)).toBeLessThan(0.001);
});

it("brings its target to the middle whatever the fingers do, and calls back once, also when another move follows", () => {
  const ends: string[] = [];
  // Kept in the map's own space, because its place on the stage changes with the first move.
  const target = scale.map.toLocal({ x: 450, y: 800 });
  scale.focusTo({ x: 600, y: 900 }, 0.5, () => ends.push("cut short"));
  frames(3);
  // Starting this move stops the first, whose callback runs at that moment.
  scale.focusTo(scale.map.toWorld(target), 0.5, () => ends.push("there"));
  frames(3);
  // Neither the touch nor the drag may disturb a move started by code.
  draw([300, 700], [200, 700]);
  expect(ends).toEqual(["cut short"]);
  frames(40);
  expect(ends).toEqual(["cut short", "there"]);
  expect(distance(scale.map.toWorld(target), { x: 375, y: 667 })).toBeLessThan(0.001);
});
