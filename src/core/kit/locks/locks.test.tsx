/*
 * Checks when holds end, and how covers and lifted nodes, which are built on them, behave then.
 * Owners are plain nodes on the UI layer, and the clock is stepped by hand, so timers run when a
 * test says so.
 */
import { afterEach, expect, it, vi } from "vitest";
import { Button, clock, faults, guard, Node, stage, use } from "#engine";
import { touchEnd, touchStart } from "#engine/input/touch.ts";
import { UIView } from "../../view/UIView.tsx";
import { coverTouches, isCovered } from "./coverTouches.tsx";
import { hold } from "./hold.ts";
import { lift } from "./lift.tsx";

const { uiLayer } = UIView._ins.layerMap;
const view = () => uiLayer.add(<Node />);
// Covers lie on another layer, but they go too, because removing their owners ends the holds.
afterEach(() => uiLayer.removeChildren());

it.each<[string, (owner: Node, release: () => void) => void]>([
  ["released", (_, release) => release()],
  ["hidden", (owner) => (owner.active = false)],
  ["destroyed", (owner) => owner.destroy()],
])("a hold ends once when it is %s", (_, end) => {
  const [owner, undo] = [view(), vi.fn()];
  const release = hold(owner, undo);
  expect(undo).not.toHaveBeenCalled();
  end(owner, release);
  expect(undo).toHaveBeenCalledOnce();
  // The first end has taken the release out of the holder's set, so neither this call nor the
  // destruction runs the undo again.
  release();
  owner.destroy();
  expect(undo).toHaveBeenCalledOnce();
});

it("a closed owner cannot cover the screen", () => {
  const owner = view();
  owner.destroy();
  // The owner is no longer in the tree, so the hold undoes itself at once and destroys the new
  // cover.
  coverTouches(owner);
  expect(isCovered()).toBe(false);
});

it("a cover whose time is no number lifts at once", () => {
  // NaN * 1000 || 0 gives 0, so the timer is due at the next step.
  coverTouches(view(), Number.NaN);
  clock.step(16);
  expect(isCovered()).toBe(false);
});

it("a cover lifts after an error of its owner, and of nobody else", () => {
  const report = vi.spyOn(faults, "report").mockImplementation(() => {});
  const owner = view();
  coverTouches(owner);
  const fail = () => {
    throw new Error("broken animation");
  };
  // The periodic check walks the owner's own nodes, so a failure in another view leaves the cover
  // up, however long the clock runs.
  guard(fail, view());
  clock.step(60_000);
  expect(isCovered()).toBe(true);
  guard(fail, owner);
  report.mockRestore();
  // One check interval is enough for the owner's failure to be noticed.
  clock.step(3000);
  expect(isCovered()).toBe(false);
});

it("a cover that times out leaves another's cover in place", () => {
  const onClick = vi.fn();
  uiLayer.add(<Node size={[200, 200]} components={[use(Button, { onClick })]} />);
  const tap = () => {
    clock.step(16);
    for (const touch of [touchStart, touchEnd]) touch(1, { x: stage.width / 2, y: stage.height / 2 });
  };
  const release = coverTouches(view());
  coverTouches(view(), 0.1);
  // Five steps of 50 ms pass the second cover's 100 ms; the first has no time limit and must still
  // block the tap.
  for (let frame = 0; frame < 5; frame++) clock.step(50);
  tap();
  expect(onClick).not.toHaveBeenCalled();
  release();
  tap();
  expect(onClick).toHaveBeenCalledOnce();
});

it("a lifted node keeps its screen position, and goes back after its last release", () => {
  const strip = <Node x={30} />;
  const home = uiLayer.add(
    <Node x={100} scale={2}>
      {[strip, <Node />]}
    </Node>,
  );
  const [place, first] = [strip.toWorld(), view()];
  lift(strip, first);
  const release = lift(strip, view());
  // One of two holders is gone, so the count falls to one and the node stays up.
  first.destroy();
  expect([strip.parent === home, strip.activeInTree, strip.toWorld()]).toEqual([false, true, place]);
  release();
  // Two children again means that the placeholder has gone as well.
  expect([strip.parent === home, strip.index, strip.x, strip.scale, home.children.length]).toEqual([true, 0, 30, 1, 2]);
});

it.each(["destroy", "removeChildren"] as const)("a lifted node does not outlive its parent's %s", (end) => {
  const home = view();
  const strip = home.add(<Node />);
  const release = lift(strip, view());
  home[end]();
  // The parent's end has already used up the way back, so this late release must not revive the
  // node.
  release();
  expect(strip.isValid).toBe(false);
});
