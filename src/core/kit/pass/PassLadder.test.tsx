/*
 * Mounts a pass ladder of 30 levels and checks which prizes take taps, how a climb runs over time
 * and what hiding the ladder does to it. Taps are logged as strings of track and index, and `play`
 * moves the tweens on by seconds.
 */
import { expect, it, vi } from "vitest";
import { mount, named, play, tap } from "../../../../test/pieces.ts";
import { isCovered } from "../locks/coverTouches.tsx";
import { PassLadder } from "./PassLadder.tsx";

function setUp(reached: number) {
  const calls: string[] = [];
  const ladder = mount(
    <PassLadder
      size={[680, 700]}
      onClaim={(index, track) => calls.push(`${track} ${index}`)}
      onLocked={(index) => calls.push(`locked ${index}`)}
    />,
  ).getComponent(PassLadder)!;
  const rewards = { gold: 1 };
  // Only level 1 has a claimed free prize and an unlocked paid one; from level 2 on, the paid
  // prize is locked.
  const levels = Array.from({ length: 30 }, (_, index) => ({
    level: index + 1,
    free: { rewards, isGot: index === 0 },
    paid: { rewards, isLocked: index > 0 },
  }));
  ladder.show(levels, reached);
  const button = (level: number, track: string) => named(ladder.node, `Level${level}`)!.find(`${track}/Prize/Btn`);
  return { ladder, calls, button };
}

it("lets the player claim what is reached, unlocked and not claimed yet", () => {
  const { calls, button } = setUp(2);
  // Level 1 is claimed and level 3 not reached, so neither gets a button.
  expect([button(1, "free"), button(3, "free")]).toEqual([null, null]);
  for (const node of [button(1, "paid"), button(2, "free"), button(2, "paid")]) tap(node);
  expect(calls).toEqual(["paid 0", "free 1", "locked 1"]);
});

it("climbs past the rows in sight with touches blocked, and calls back once", () => {
  const [{ ladder, calls, button }, done] = [setUp(1), vi.fn()];
  // From 1 to 13 takes 12 steps of 0.3 + 0.7 seconds, so the end falls between the checks at 11.5
  // and 12.5.
  ladder.climb(13, done);
  play(11.5);
  expect([done.mock.calls.length, isCovered()]).toEqual([0, true]);
  play(1);
  expect([done.mock.calls.length, isCovered(), button(14, "free")]).toEqual([1, false, null]);
  tap(button(13, "free"));
  expect(calls).toEqual(["free 12"]);
});

it("ends a climb when it is hidden", () => {
  const [{ ladder }, done] = [setUp(0), vi.fn()];
  ladder.climb(2, done);
  // Disabling ends the climb, which would otherwise finish after 2 seconds.
  ladder.node.active = false;
  ladder.node.active = true;
  expect(isCovered()).toBe(false);
  play(3);
  expect(done).not.toHaveBeenCalled();
});
