/*
 * Checks when EarnedReward still offers a claim and when it gives it up. The tests stand in for
 * the server by changing the count it reads and emitting a reply, or by reporting a failure code.
 */
import { expect, it } from "vitest";
import { HttpErrorType } from "../net/failures.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { EarnedReward, VideoRewardType } from "./earned.ts";

const { VIDEO, SHARE } = VideoRewardType;

// The count is 2 at the first claim. A 3 means the server has paid, and a later 0 changes nothing.
// With 0, a second claim, then 1, the claim compares anew from 0, so 1 counts as paid.
it.each([
  { after: "a failed request", counts: [2], by: VIDEO },
  { after: "a failed request and midnight", counts: [2, 0], by: VIDEO },
  { after: "a lost reply", counts: [3], by: undefined },
  { after: "a lost reply and midnight", counts: [3, 0], by: undefined },
  {
    after: "a failed request, midnight, and a second claim whose reply was lost",
    counts: [0, "claim", 1],
    by: undefined,
  },
])("knows after $after whether the reward is still to be paid", ({ counts, by }) => {
  let count = 2;
  const reward = new EarnedReward(() => count);
  reward.earn(VIDEO);
  for (const step of counts) {
    if (step === "claim") reward.earn(reward.by!);
    else {
      count = step as number;
      HttpServer._ins.replied.emit("/player/re-enter", {}, {});
    }
  }
  expect([reward.by, reward.isReplyLost]).toEqual([by, !by]);
});

it.each([
  ["keeps a video that the server refuses", VIDEO, HttpErrorType.codeerror, VIDEO],
  ["keeps a share whose claim got lost", SHARE, HttpErrorType.ontimeout, SHARE],
  ["gives up a share that the server refuses", SHARE, HttpErrorType.codeerror, undefined],
])("%s", (_, earnedBy, code, by) => {
  // The count stays at 0, so only failed can end the claim here.
  const reward = new EarnedReward(() => 0);
  reward.earn(earnedBy);
  reward.failed(code);
  expect(reward.by).toBe(by);
});
