import { guard } from "#engine";
import { Global, type RewardEntry } from "../../state/Global.ts";

/** Takes all rewards that wait to be shown. */
export const takeRewards = (): RewardEntry[] => Global.rewardList.splice(0);

/**
 * Every reward pop-up calls this when it has closed. It runs the waiting callbacks: only the first
 * while more rewards are queued, otherwise all.
 */
export function rewardsShown() {
  const calls = Global.rewardCallList.splice(0, Global.rewardList.length ? 1 : Number.POSITIVE_INFINITY);
  for (const call of calls) if (call) guard(call);
}
