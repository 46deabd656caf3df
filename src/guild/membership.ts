import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { askAsMember, GuildProxy, ownGuild, setGuildDot } from "./guild.ts";
import { leaveRace } from "./race/BalloonGuildProxy.ts";
import type { GuildRecord } from "./wire.ts";

const joiningViews: ViewType[] = [ViewType.GuildCreateView, ViewType.GuildJoinView, ViewType.GuildMembersInviteView];

/** Marks views that close when the player leaves the guild. */
export const forMembers = (...views: ViewType[]): Feature["views"] =>
  Object.fromEntries(views.map((view) => [view, { isForMembers: true }]));

/** Takes a guild that the player has just joined or founded, and shows its hall. */
export function enterGuild(record: GuildRecord, opened?: () => void) {
  LoginData.guild.gid = record.id;
  ownGuild.take(record);
  showHall(opened);
}

function showHall(opened?: () => void) {
  for (const view of joiningViews) UIView._ins.destroyView(view);
  openView(ViewType.GuildMainView, undefined, { openCall: opened });
}

/** The player is a member now, and may still be looking for a guild. */
export async function endSearch() {
  if (!UIView._ins.isShowList(joiningViews)) return;
  await GuildProxy.getGuildData();
  showHall();
}

/** The player has quit or was expelled: closes the views named in `forMembers`, and clears dots and entries. */
export function leaveGuild() {
  Object.assign(LoginData.guild, { gid: 0, name: "", guildEnterDot: 0 });
  LoginData.race.raceDot = [0, 0, 0];
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  GuildProxy.destoryAllView();
  leaveRace();
}

export async function fetchApplicants() {
  const reply = await askAsMember("/guild/verify-list", {});
  if (reply.memberDot !== undefined) setGuildDot("member", reply.memberDot);
  return reply;
}
