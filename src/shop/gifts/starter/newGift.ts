import type { PaidBlock } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import type { ComRewardType } from "#core/flows/ViewManager.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { handleRewardsToArray } from "#core/utils/rewards.ts";
import type { StarterClaim } from "../wire.ts";

export type NewGift = PaidBlock["newGift"];
export type GiftDay = NewGift["list"][number];

export const isClaimable = ({ canGot, got }: GiftDay) => Boolean(canGot && !got);

/** The rewards that there is room for. */
export const shownRewards = ({ rewards }: GiftDay) => handleRewardsToArray(rewards).slice(0, 3);

/** Takes the records that come with a claim of the new-player gift or of the seven-day gift. */
export function takeStarterRecords({ newGift, payNewGiftDot, sevenGift }: StarterClaim) {
  const { paid } = LoginData;
  if (!paid) return;
  paid.newGift = newGift ?? paid.newGift;
  paid.payNewGiftDot = payNewGiftDot ?? paid.payNewGiftDot;
  if (sevenGift) paid.sevenGiftLogin = { remainSecond: sevenGift.remainSecond, dot: sevenGift.dot };
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
}

/** Returns what a tap on the claim button does; nothing while no day can be claimed. */
export function claimAction({ list }: NewGift, redraw: () => void, style?: ComRewardType) {
  const index = list.findIndex(isClaimable);
  if (index < 0) return undefined;
  const onReply = (reply: StarterClaim) => {
    takeStarterRecords(reply);
    redraw();
  };
  return () => claim(ServerMsg.paid_new_gift_got, { id: index + 1 }, { quiet: isOnBoard(), style, onReply });
}
