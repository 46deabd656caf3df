import { type ComRewardType, ViewManager } from "../ViewManager.ts";
import type { RewardReply } from "./petRewards.ts";

/** `showGotReward` for async flows: resolves when the player has seen the reply's rewards. */
export const showRewards = (reply: RewardReply, style?: ComRewardType) =>
  new Promise<void>((seen) => ViewManager._ins.showGotReward(reply, seen, style));
