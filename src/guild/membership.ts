import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { ChatProxy, isChannelShown } from "#social/chat/ChatProxy.ts";
import { Channel } from "#social/chat/wireKinds.ts";
import { GuildProxy, guild, ownGuild } from "./guild.ts";
import { leaveRace } from "./race/BalloonGuildProxy.ts";
import type { GuildRecord } from "./wire.ts";

const joiningViews: ViewType[] = [ViewType.GuildCreateView, ViewType.GuildJoinView, ViewType.GuildMembersInviteView];

/** The views that close when the player leaves the guild: all that are named after it, but for those of the search. */
export const memberViews = Object.entries(ViewType)
  .filter(([name, view]) => /^(Balloon)?Guild/.test(name) && !joiningViews.includes(view))
  .map(([, view]) => view);

/** Takes a guild that the player has just joined or founded, and shows its hall. Resolves when that is there. */
export async function enterGuild(record: GuildRecord) {
  LoginData.guild.gid = record.id;
  ownGuild.take(record);
  await showHall();
}

function showHall() {
  for (const view of joiningViews) UIView._ins.destroyView(view);
  return openView(ViewType.GuildMainView).opened;
}

/** The player is a member now, and may still be looking for a guild. */
export async function endSearch() {
  if (!UIView._ins.isShowList(joiningViews)) return;
  await GuildProxy.getGuildData();
  await showHall();
}

/** The player has quit or was expelled: closes the views that are for members, and clears dots and entries. */
export function leaveGuild() {
  Object.assign(LoginData.guild, { gid: 0, name: "", guildEnterDot: 0 });
  LoginData.race.raceDot = [0, 0, 0];
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  EventCenter.dispatchEvent("GuildRequestOver");
  GuildProxy.destoryAllView();
  // The chat may show the guild's channel.
  guild.guildChatList = [];
  ChatProxy.forget(Channel.guild);
  if (isChannelShown(Channel.guild)) EventCenter.dispatchEvent(EventConst.RefreshChat);
  leaveRace();
}
