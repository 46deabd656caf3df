/*
 * Handles the requests that change a guild's rules, name, notice and contact. Each handler first
 * gets the guild through membership with the post it asks for, then checks the input, writes it to
 * the guild and, for texts, posts a message to the guild chat. The checks refuse by throwing
 * before the guild is changed.
 */
import type { GuildSettings } from "#guild/wire.ts";
import { flagCount, GuildPosition, JoinRule, renamePrice, textWidths } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Handlers, Received } from "../core/feature.ts";
import { byId, oneOf, text, whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { isPlainName, type TextKey } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { charge } from "../core/wallet.ts";
import { postToGuild } from "../social/chat/guild.ts";
import { allGuilds, membership } from "./guilds.ts";
import { guildDots } from "./replies.ts";
import { autoQuitOptions, joinPrestigious, raceAcceptOptions } from "./tables/guild.ts";

const { leader, viceLeader } = GuildPosition;

/**
 * Builds a new object of exactly five fields, so nothing else in a request can reach the guild
 * when the result is assigned to it. The two options are looked up in their tables and stored by
 * id.
 */
export const readSettings = (params: Received<"/guild/verify-change">): GuildSettings => ({
  icon: whole(params.icon, 0, flagCount - 1),
  verify: whole(params.verify, JoinRule.anyone, JoinRule.closed),
  prestige: oneOf(params.prestige, joinPrestigious),
  autoQuit: byId(autoQuitOptions, params.autoQuit).id,
  raceAcceptLimit: byId(raceAcceptOptions, params.raceAcceptLimit).id,
});

/** A text of one line that fits a width in which a Chinese character counts twice. */
function fittedText(param: string | undefined, least: number, width: number, refusal: TextKey = "tips16") {
  const value = text(param, least, width, refusal);
  // match gives null when nothing is found, hence the empty list.
  const wide = value.match(/[\u4e00-\u9fa5]/g) ?? [];
  // Spreading counts code points, and each Chinese character in the range adds one more: two
  // letters and one such character make 3 + 1 = 4.
  if ([...value].length + wide.length > width || /[\r\n]/.test(value)) throw new Refusal(refusal);
  return value;
}

/** A guild name that nobody has taken. */
export function freeName(visit: Visit, param: string | undefined) {
  const name = fittedText(param, 2, textWidths.name, "guild_badName");
  if (!isPlainName(name)) throw new Refusal("guild_badName");
  // Case is ignored on both sides, so "Lions" is refused while "lions" exists.
  if (allGuilds(visit).some((guild) => guild.name.toLowerCase() === name.toLowerCase()))
    throw new Refusal("guild_nameTaken");
  return name;
}

export const settingHandlers = {
  "/guild/verify-change": (visit, params) => {
    const { guild } = membership(visit, viceLeader);
    const settings = readSettings(params);
    Object.assign(guild, settings);
    return settings;
  },

  "/guild/rename": (visit, { name }) => {
    const { guild } = membership(visit, leader);
    guild.name = freeName(visit, name);
    // Players carry their own copy of the guild's name, so it must be renewed for each member
    // along with the guild's.
    for (const { uid } of guild.members) visit.of(uid)!.player.guildName = guild.name;
    postToGuild(visit, { type: ChatType.ChatGuildMsgUpdateName, content: guild.name });
    return charge(visit, { diamond: renamePrice });
  },

  "/guild/edit-notice": (visit, { notice }) => {
    const { guild } = membership(visit, viceLeader);
    guild.notice = fittedText(notice, 0, textWidths.notice);
    // Posts the stored text, which has passed the checks, rather than the raw parameter.
    postToGuild(visit, { type: ChatType.ChatGuildMsgUpdateNotice, content: guild.notice });
    return {};
  },

  "/guild/edit-contact": (visit, { content }) => {
    const { guild } = membership(visit, leader);
    guild.contact = fittedText(content, 0, textWidths.contact);
    postToGuild(visit, { type: ChatType.ChatGuildMsgUpdateContact, content: guild.contact });
    // The reply carries the dots because a change of contact may change them.
    return guildDots(visit);
  },
} satisfies Handlers;
