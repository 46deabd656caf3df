import { VideoRewardType } from "#core/data/earned.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { ShareManager, type ShareOptions } from "#platform/sharing/ShareManager.ts";
import type { InviteReply } from "./wire.ts";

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
