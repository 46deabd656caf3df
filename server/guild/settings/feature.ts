/*
 * Adds the officers' settings to the guild: the choices sent at login, the fields shown with the
 * guild, a dot for a missing contact, and the requests that change them. Handlers get the guild
 * from membership with the post they ask for, let the checks throw on bad input, and then write to
 * the guild. Changes of text are also posted to the guild chat.
 */
import { GuildPosition, renamePrice, textWidths } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Feature } from "../../core/feature.ts";
import { textOf } from "../../core/texts.ts";
import { charge } from "../../core/wallet.ts";
import { postToGuild } from "../../social/chat/guild.ts";
import { membership } from "../guilds.ts";
import { guildDots } from "../replies.ts";
import { fittedText, freeName, readSettings } from "./checks.ts";
import { autoQuitOptions, joinPrestigious, raceAcceptOptions } from "./tables.ts";

const { leader, viceLeader } = GuildPosition;

/** What officers decide for their guild: its name, flag, rules and notices. */
export const guildSettings = {
  // The choices are worded here in the player's language. An option of 0 days takes the "never"
  // text, the others have their days filled in.
  login: ({ player: { language } }) => ({
    guild: { joinPrestigious },
    setMemberAutoQuit: autoQuitOptions.map(({ id, days }) => ({
      id,
      des: textOf(days ? "guild_quitAfter" : "guild_quitNever", language, { 1: days }),
    })),
    setRaceAcceptLimit: raceAcceptOptions.map(({ id, text }) => ({ id, des: textOf(text, language) })),
  }),

  guild: {
    show: (_, { icon, verify, prestige, autoQuit, raceAcceptLimit, notice, contact }) => ({
      icon,
      verify,
      prestige,
      autoQuit,
      raceAcceptLimit,
      notice,
      contact,
    }),
    // The dot is 1 only for a leader whose guild has an empty contact. guildDots leaves it out
    // when it decides whether there is news.
    dots: (visit, { contact }) => ({ contact: Number(membership(visit).member.position === leader && !contact) }),
  },

  handlers: {
    "/guild/verify-change": (visit, params) => {
      const { guild } = membership(visit, viceLeader);
      // The guild itself supplies the present values, so a request with just an icon changes the
      // icon, and the reply still holds all five settings.
      const settings = readSettings(params, guild);
      Object.assign(guild, settings);
      return settings;
    },

    "/guild/rename": (visit, { name }) => {
      const { guild } = membership(visit, leader);
      guild.name = freeName(visit, name);
      // Each member's player holds a copy of the guild's name, which would otherwise stay the old
      // one.
      for (const { uid } of guild.members) visit.of(uid)!.player.guildName = guild.name;
      postToGuild(visit, { type: ChatType.ChatGuildMsgUpdateName, content: guild.name });
      return charge(visit, { diamond: renamePrice });
    },

    "/guild/edit-notice": (visit, { notice }) => {
      const { guild } = membership(visit, viceLeader);
      guild.notice = fittedText(notice, 0, textWidths.notice);
      postToGuild(visit, { type: ChatType.ChatGuildMsgUpdateNotice, content: guild.notice });
      return {};
    },

    "/guild/edit-contact": (visit, { content }) => {
      const { guild } = membership(visit, leader);
      guild.contact = fittedText(content, 0, textWidths.contact);
      postToGuild(visit, { type: ChatType.ChatGuildMsgUpdateContact, content: guild.contact });
      // Filling in the contact puts out the leader's dot, so the new dots go into the reply.
      return guildDots(visit);
    },
  },
} satisfies Feature;
