/*
 * Decides by a few conditions and a random draw whether to ask the server for a recommended guild,
 * then opens the invitation with the reply as its data.
 */
import { isUnlockFeature } from "#core/data/queries.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";

/** Recommends guilds now and then to a player without one. */
export function showGuildInvite() {
  const { guild } = LoginData;
  const mayJoin = isUnlockFeature(FeatureType.Guild) && guild.gid <= 0 && guild.recommendRemain > 0;
  // `Math.random()` is below 1, so a `recommendPro` of 0.3 lets about three calls in ten through,
  // and 1 lets all pass.
  if (!mayJoin || UIView._ins.isShow(ViewType.NewGuideNode) || Math.random() > guild.recommendPro) return;
  HttpServer._ins.getReq(ServerMsg.guild_recommend_show, {}, (reply) => {
    // A reply without a count keeps the old one. A count of 0 is stored, and `mayJoin` then stops
    // further requests.
    LoginData.guild.recommendRemain = reply.recommendRemain ?? LoginData.guild.recommendRemain;
    openView(ViewType.GuildMembersInviteView, reply);
  });
}
