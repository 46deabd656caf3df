import { VideoRewardType } from "#core/data/earned.ts";
import { served } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { ShareManager, type ShareOptions } from "#platform/sharing/ShareManager.ts";
import type { InviteReply, PopularizeProgress } from "../wire.ts";

/** The campaign that pays for invited players. */
export const campaign = served("/popularize/show", {});

const noCampaign: Reply<"/popularize/show"> = {
  confUpToStandardPrestige: 100,
  popularizeCoin: 0,
  popularizeDot: [0, 0],
  popularizeInfo: { endRemain: 0, upToStandard: { val: 0, list: [] }, taskList: [], exchangeList: [] },
};

export const invite = {
  get PopularizeDdata() {
    return campaign.value ?? noCampaign;
  },
};

/** Takes what a claim has changed. The view draws it when its animation has got there. */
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

/** Re-reads the invitations after a share, since somebody may have joined. */
export function showInvite(earnedBy: VideoRewardType) {
  if (earnedBy !== VideoRewardType.SHARE || (services.isGuideEnd?.(GuideEventType.GuideInvite) ?? true)) return;
  HttpServer._ins.getReq(ServerMsg.invite_show_new, {}, takeInvitations);
}
