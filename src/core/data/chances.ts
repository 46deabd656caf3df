import { HttpServer } from "../net/HttpServer.ts";
import { services } from "../plugins.ts";
import { FeatureType } from "../tables/FeatureType.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { ViewType } from "../tables/ViewType.ts";
import { LayerType } from "../view/layers.ts";
import { UIView } from "../view/UIView.tsx";
import { Global } from "./Global.ts";
import { LoginData } from "./LoginData.ts";
import { isUnlockFeature, isVip } from "./queries.ts";

/** Offers a VIP trial to a player who keeps closing adverts. Called whenever one was not watched to its end. */
export function vipCloseAdCallback() {
  if (!LoginData.paid?.switch || isVip()) return;
  const rhythm = Number.parseInt(LoginData.envConf.showVipBroadCnt, 10) || 0;
  Global.vipCloseAdCnt++;
  if (!rhythm || Global.vipCloseAdCnt % rhythm) return;
  HttpServer._ins.getReq(ServerMsg.pay_have_fun_show, {}, ({ vip }) =>
    UIView._ins.showView(ViewType.PaidVIPExperienceView, LayerType.uiLayer, { data: { ...vip, isCloseAd: true } }),
  );
}

/** Recommends guilds now and then to a player without one. */
export function showGuildInvite() {
  const { guild } = LoginData;
  const mayJoin = isUnlockFeature(FeatureType.Guild) && guild.gid <= 0 && guild.recommendRemain > 0;
  if (!mayJoin || UIView._ins.isShow(ViewType.NewGuideNode) || Math.random() > guild.recommendPro) return;
  HttpServer._ins.getReq(ServerMsg.guild_recommend_show, {}, (reply) => {
    LoginData.guild.recommendRemain = reply.recommendRemain ?? LoginData.guild.recommendRemain;
    UIView._ins.showView(ViewType.GuildMembersInviteView, LayerType.uiLayer, { data: reply });
  });
}

/** How a reward was earned. */
export enum VideoRewardType {
  NONE = 0,
  VIDEO = 1,
  SHARE = 2,
}

const inviteGuide = 45;

/** Re-reads the invitations after a share, since somebody may have joined. */
export function showInvite(earnedBy: VideoRewardType) {
  if (earnedBy !== VideoRewardType.SHARE || (services.isGuideEnd?.(inviteGuide) ?? true)) return;
  HttpServer._ins.getReq(ServerMsg.invite_show_new, {}, ({ inviteNew: { dot, hasInvite, list } }) => {
    Object.assign(LoginData.inviteNew, { dot, hasInvite, list });
  });
}
