import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { TipDefeat } from "#core/kit/toasts/TipDefeat.tsx";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { ShareManager, type ShareOptions } from "#platform/sharing/ShareManager.ts";
import type { InviteReply, PopularizeProgress } from "../wire.ts";

export const invite: { PopularizeDdata: Reply<"/popularize/show"> } = {
  PopularizeDdata: {
    confUpToStandardPrestige: 100,
    popularizeCoin: 0,
    popularizeDot: [0, 0],
    popularizeInfo: { endRemain: 0, upToStandard: { val: 0, list: [] }, taskList: [], exchangeList: [] },
  },
};

export function takePopularize({ popularizeCoin, popularizeDot, popularizeInfo }: PopularizeProgress) {
  Object.assign(invite.PopularizeDdata, { popularizeCoin, popularizeDot, popularizeInfo });
  const { popularize } = LoginData.activity;
  if (popularize) popularize.dot = popularizeDot.some(Boolean) ? 1 : 0;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

export function takeInvitations({ inviteNew: { dot, hasInvite, list } }: InviteReply) {
  Object.assign(LoginData.inviteNew, { dot, hasInvite, list });
  EventCenter.dispatchEvent(EventConst.RefreshInviteGateRed);
}

/** Shares the game. It counts whatever the player does with it: the reward comes when a friend follows the link. */
export const shareInvitation = (options: Pick<ShareOptions, "from" | "params"> = {}) =>
  ShareManager._ins.share({ ...options, noFail: true, onSuccess: () => TipDefeat.show(i18n.t("tips44")) });
