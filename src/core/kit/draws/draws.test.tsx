/*
 * Mounts a wheel or a running light with blank slots, lets time pass with `play`, and checks where
 * the draw ends and when its callback runs. A check just before the end and another just after it
 * pin down the moment of the callback.
 */
import { expect, it, vi } from "vitest";
import { Node } from "#engine";
import { mount, named, play } from "../../../../test/pieces.ts";
import { PrizeWheel } from "./PrizeWheel.tsx";
import { RunningLight } from "./RunningLight.tsx";

const slots = (length: number) => Array.from({ length }, () => <Node />);
const wheelOf = (count: number, props = {}) =>
  mount(<PrizeWheel slots={slots(count)} {...props} />).getComponent(PrizeWheel)!;
const lightOf = (props = {}) => mount(<RunningLight slots={slots(12)} {...props} />).getComponent(RunningLight)!;

it.each([
  [8, { overshootChance: 0 }],
  [8, { overshootChance: 1 }],
  [6, { jitter: 0.8, turns: 2 }],
])("a wheel of %i with %j stops with each prize under the pointer", (count, props) => {
  const wheel = wheelOf(count, props);
  // One wheel serves all three prizes, so the later spins start from where the last one came to
  // rest; 0 and `count - 1` are the two ends of the ring.
  for (const index of [3, 0, count - 1]) {
    const done = vi.fn();
    wheel.spin();
    play(1);
    wheel.stopAt(index, done);
    play(2.5);
    expect([done.mock.calls.length, wheel.isTurning]).toEqual([0, true]);
    play(1.5);
    // The pointer is at the top, so the winner is the slot that is highest in world space.
    const heights = wheel.slots.map((slot) => slot.toWorld().y);
    expect([heights.indexOf(Math.max(...heights)), done.mock.calls.length, wheel.isTurning]).toEqual([index, 1, false]);
  }
});

it("a wheel stops when its request fails", () => {
  const wheel = wheelOf(8);
  wheel.spin();
  play(1);
  wheel.stop();
  const { angle } = wheel.disc;
  play(1);
  expect([angle > 360, wheel.disc.angle]).toEqual([true, angle]);
});

it("a running light ends with only the prize lit, and calls back after its pause", () => {
  const light = lightOf({ pause: 1 });
  for (const index of [11, 0, 4]) {
    const done = vi.fn();
    light.stopAt(index, done);
    play(3.5);
    // A slot counts as lit at any opacity above 0, so a trail that has not fully faded fails the
    // test.
    const lit = [...Array(12).keys()].filter((slot) => named(light.node, `Slot${slot}`)!.find("Lit")!.opacity > 0);
    expect([lit, done.mock.calls.length]).toEqual([[index], 0]);
    play(0.6);
    expect([done.mock.calls.length, light.isTurning]).toEqual([1, false]);
  }
});

it.each([() => wheelOf(8), lightOf])("calls back at once for an unknown prize, and never once hidden (%#)", (make) => {
  const [draw, done] = [make(), vi.fn()];
  draw.stopAt(-1, done);
  expect(done).toHaveBeenCalledOnce();
  // The same mock is used again: its count stays at 1 only if this second draw, cut off by hiding
  // the node, never calls back.
  draw.stopAt(1, done);
  draw.node.active = false;
  draw.node.active = true;
  play(5);
  expect([done.mock.calls.length, draw.isTurning]).toEqual([1, false]);
});
