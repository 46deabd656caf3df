/*
 * Mounts the claim pieces, taps them and compares what their callbacks received; the helpers for
 * sorting and shares are called directly. State, needs and callbacks come from each test, so the
 * cases show what a tap leads to.
 */
import { expect, it, vi } from "vitest";
import { Label, ScrollView } from "#engine";
import { mount, named, tap } from "../../../../test/pieces.ts";
import { TipDefeat } from "../../view/toasts/TipDefeat.tsx";
import { RewardRow } from "../rewards/RewardCell.tsx";
import { type ClaimState, claimState, readyFirst } from "./claimState.ts";
import { evenShare, MilestoneBar } from "./MilestoneBar.tsx";
import { TaskRow } from "./rows.tsx";

it.each<[ClaimState, boolean, string[]]>([
  ["ready", true, ["claim"]],
  ["locked", true, ["go"]],
  ["locked", false, ["zh.limit_rank23"]],
  ["claimed", true, []],
])("a tap on a %s task (has go: %s) calls %j", (state, hasGo, expected) => {
  const calls: string[] = [];
  // The tip writes to the same list as the callbacks, so a tap that did two things would fail the
  // comparison.
  vi.spyOn(TipDefeat, "show").mockImplementation((text) => calls.push(text));
  const onGo = hasGo ? () => calls.push("go") : undefined;
  // Without `isOpenEnded` the row clamps 5 to the goal of 3, hence the label 3/3.
  const row = mount(
    <TaskRow string="a" value={5} max={3} state={state} onGo={onGo} onClaim={() => calls.push("claim")} />,
  );
  tap(named(row, "Claim"));
  expect(calls).toEqual(expected);
  expect(named(row, "Progress")!.findComponent(Label)!.string).toBe("3/3");
});

it("sorts ready tasks first and claimed ones last, otherwise keeping their order", () => {
  // Ids 1 and 2 are claimed, although 2 is also reached, because claimed wins; 4 and 6 are ready,
  // 3 and 5 locked.
  const stateOf = (id: number) => claimState(id % 2 === 0, id < 3);
  expect(readyFirst([1, 2, 3, 4, 5, 6], stateOf)).toEqual([4, 6, 3, 5, 1, 2]);
});

it.each([
  [0, 0],
  [50, 1 / 6],
  [100, 1 / 3],
  [200, 1 / 2],
  [900, 1],
])("%i points fill %f of an even bar", (value, share) => {
  // Three steps get a third each, however far apart their needs are: 200 is halfway from 100 to
  // 300, so 1/3 + 1/6 = 1/2.
  expect(evenShare(value, [100, 300, 600])).toBeCloseTo(share);
});

it("claims only boxes that are ready, and places them by their needs", () => {
  const [onClaim, onPeek] = [vi.fn(), vi.fn()];
  const bar = mount(<MilestoneBar width={700} onClaim={onClaim} onPeek={onPeek} />).getComponent(MilestoneBar)!;
  // At 150 points the third box is ready, as meeting a need exactly is enough; `isLocked` holds
  // back the second although 130 is passed.
  const marks = [{ need: 110, isGot: 1 }, { need: 130, isLocked: true }, { need: 150 }, { need: 200 }];
  bar.show(
    150,
    marks.map((mark) => ({ ...mark, rewards: {} })),
    { start: 100 },
  );
  const boxes = marks.map((_, index) => named(bar.node, `Box${index}`)!);
  for (const box of boxes) tap(box);
  expect(onClaim.mock.calls.map(([index]) => index)).toEqual([2]);
  expect(onPeek.mock.calls.map(([, state]) => state)).toEqual(["claimed", "locked", "locked"]);
  // Needs that are 50 and 20 apart give 50 / 20 = 2.5, whatever the bar's width.
  expect((boxes[3]!.x - boxes[2]!.x) / (boxes[1]!.x - boxes[0]!.x)).toBeCloseTo(2.5);
});

it.each([
  [2, 236, false],
  [3, 300, false],
  [5, 248, true],
])("%i rewards in a room of 300 are %i wide (scrolling: %s)", (count, width, scrolls) => {
  const rewards = Object.fromEntries(
    ["gold", "wood", "diamond", "energy", "petFood"].slice(0, count).map((type) => [type, 1]),
  );
  const row = mount(<RewardRow rewards={rewards} maxWidth={300} />);
  expect([Math.round(row.worldBox.width), row.getComponent(ScrollView) !== null]).toEqual([width, scrolls]);
});
