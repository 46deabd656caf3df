/*
 * Drives a real guide with a hand-stepped clock and simulated touches. Buttons and callbacks push
 * names into one shared array, which tells what each tap reached. Every test gets a new guide,
 * while two of the buttons are shared.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { Button, clock, instantiate, Node, stage, use, type Vec2 } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { Guide } from "./Guide.tsx";

const taps: string[] = [];
const button = (name: string, x: number) => (
  <Node name={name} size={[80, 80]} x={x} y={300} components={[use(Button, { onClick: () => taps.push(name) })]} />
);
const [wanted, other] = [button("wanted", 200), button("other", 500)];
let guide: Guide;
beforeEach(() => {
  taps.length = 0;
  stage.root.add(wanted);
  stage.root.add(other);
  guide = instantiate(Guide);
  stage.root.add(guide.node);
  play(0.1);
});
afterEach(() => guide.node.destroy());

/** Advances time, and lets pending promises resolve. */
async function settle(seconds: number) {
  play(seconds);
  // The guide sets its target only after awaiting the hole's move; without this turn it would
  // still block everything.
  await Promise.resolve();
}

function play(seconds: number) {
  for (let passed = 0; passed < seconds; passed += 1 / 60) clock.step(1000 / 60);
}

function tap({ x, y }: Vec2) {
  touchStart(1, { x, y });
  touchEnd(1, { x, y });
}

it("accepts one tap after the girl has spoken", () => {
  guide.slingshotShow(null, 1, () => taps.push("next"));
  // The girl needs 0.3 seconds to enter, 0.3 for her bubble and 0.3 of delay, so 0.8 is too early
  // and 1.2 is enough.
  play(0.8);
  tap(wanted);
  expect(taps).toEqual([]);
  play(0.4);
  tap(wanted);
  tap(wanted);
  expect(taps).toEqual(["next"]);
});

it("blocks every button but its target", async () => {
  guide.slingshotShow(wanted, 5);
  await settle(0.2);
  tap(wanted);
  expect(taps).toEqual([]);
  await settle(0.4);
  tap(other);
  tap(wanted);
  expect(taps).toEqual(["wanted"]);
});

it("blocks nothing once its target is gone", async () => {
  const fleeting = stage.root.add(button("fleeting", 650));
  guide.slingshotShow(fleeting, 5);
  await settle(0.6);
  fleeting.destroy();
  // A target outside the tree makes the blocker let all touches through.
  tap(other);
  expect(taps).toEqual(["other"]);
});
