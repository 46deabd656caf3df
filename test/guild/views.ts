/*
 * Maps the guild's own views to the way there, from the hall, the member list or the guild chat.
 * Views for players without a guild first run a preparation that takes the veteran out of his.
 */
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Visit } from "../../server/core/visit.ts";
import { membership } from "../../server/guild/guilds.ts";
import { leave } from "../../server/guild/membership.ts";
import type { Views } from "../driver/ways.ts";
import { bossTab } from "./boss.views.ts";

/** Hands the veteran's guild to a townsperson, and leaves it. */
function withoutGuild(visit: Visit) {
  // The membership is read and its position copied to the first member before leaving, so the
  // guild keeps somebody of that rank.
  const { guild, member } = membership(visit);
  guild.members[0]!.position = member.position;
  leave(visit, ChatType.ChatGuildMsgQuit);
}

const inHall = (...taps: string[]) => ({ goto: "guild", taps });
/**
 * The member list opens first: "BtnVerify" becomes the taps Hall/BtnMembers and
 * GuildMembersView/BtnVerify.
 */
const inMembers = (tap: string) => inHall("Hall/BtnMembers", `GuildMembersView/${tap}`);
const inChat = (tap: string) => ({ goto: "guildChat", taps: [tap] });

export const views: Views = {
  GuildMainView: [{ state: "hall", goto: "guild" }, { state: "chat", goto: "guildChat" }, ...bossTab],
  GuildJoinView: { prepare: withoutGuild, goto: "guild" },
  GuildCreateView: { prepare: withoutGuild, ...inHall("GuildJoinView/BtnCreate") },
  GuildMembersInviteView: {
    prepare: withoutGuild,
    // The preparation changes the server, so this waits until the client also has guild id 0. Only
    // then is the invitation opened, through its service and not by a tap.
    open: async (game) => {
      await game.until(() => LoginData.guild.gid === 0);
      LoginData.guild.recommendPro = 1;
      services.showGuildInvite?.();
    },
  },
  GuildMembersView: inHall("Hall/BtnMembers"),
  GuildManagerView: {
    ...inHall("Hall/BtnMembers"),
    // Waits for the connection, after which the list is drawn anew.
    happens: () => {},
    open: async (game) => game.tap(await game.row("GuildMembersView", 1, "BtnManage")),
  },
  GuildMembersVerifyView: inMembers("BtnVerify"),
  GuildMembersRecruitView: inMembers("BtnRecruit"),
  GuildSettingView: inHall("Hall/BtnSetting"),
  GuildRenameView: inHall("Hall/BtnRename"),
  GuildEditNoticeView: inChat("Chat/BtnEditNotice"),
  GuildEditConnectionView: inChat("Chat/BtnEditContact"),
};
