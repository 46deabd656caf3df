import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { GuildProxy, guild, readAsMember, setGuildDot, storeGuild } from "./guild.ts";
import { leaveRace } from "./race/BalloonGuildProxy.ts";
import type { GuildRecord, GuildVerifyListReply } from "./wire.ts";

/** Takes a guild that the player has just joined or founded, and shows its hall. */
export function enterGuild(record: GuildRecord, opened?: () => void) {
  storeGuild(record);
  for (const view of [ViewType.GuildCreateView, ViewType.GuildJoinView]) UIView._ins.destroyView(view);
  openView(ViewType.GuildMainView, undefined, { openCall: opened });
}

/** The player has quit or was expelled: closes the guild's views and clears its dots and entries. */
export function leaveGuild() {
  guild.departures++;
  Object.assign(LoginData.guild, { gid: 0, name: "", guildEnterDot: 0 });
  LoginData.race.raceDot = [0, 0, 0];
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  GuildProxy.destoryAllView();
  leaveRace();
}

export function fetchApplicants(done: (reply: GuildVerifyListReply) => void) {
  readAsMember(ServerMsg.guild_verify_list, {}, (reply) => {
    if (reply.memberDot !== undefined) setGuildDot("member", reply.memberDot);
    done(reply);
  });
}
