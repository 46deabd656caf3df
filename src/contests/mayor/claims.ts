import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BestMayorProxy } from "./BestMayorProxy.ts";
import type { BestMayorClaim, RewardKind } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    GET_REWARD: undefined;
  }
}

export function setPassDot(dot: Flag) {
  LoginData.battlePassDot = dot;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

function takeClaim({ rewards, rewardsList, battlePassDot }: BestMayorClaim, done?: () => void, style?: ComRewardType) {
  // Not the whole reply: without `rewards`, the pop-up would take the levels in `rewardsList` for rewards.
  ViewManager._ins.showGotReward({ rewards }, done, style);
  BestMayorProxy.getData().rewardsList = rewardsList;
  EventCenter.dispatchEvent("GET_REWARD");
  setPassDot(battlePassDot);
}

export function claimReward(type: RewardKind, id: number) {
  submit(ServerMsg.battle_passs_got_reward, { type, id }, { onReply: (reply) => takeClaim(reply) });
}

/** `done` is called when the rewards have been shown; not after a failure. */
export function claimAllRewards(done: () => void) {
  const onReply = (reply: BestMayorClaim) => takeClaim(reply, done, ComRewardType.comReward1);
  submit(ServerMsg.battle_passs_got_all_reward, {}, { onReply });
}
