/*
 * Shows who is in a guild and lets its officers change posts, expel members, handle applications
 * and advertise for recruits. Requests that act on a member pass through `managed`, which compares
 * posts; the other officer requests ask `membership` for at least a vice leader. Changes of
 * membership are left to shared functions that work on the visit of whoever joins or leaves, so
 * officers reach others through `visit.of`. Those who are expelled or refused are also noted with
 * `turnDown`.
 */
import type { GuildMemberRecord } from "#guild/members/wire.ts";
import { GuildPosition, longestRecruitText, mayAppoint, memberLimit, postLimits } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { findPerson, headOf } from "../../core/directory.ts";
import type { Feature } from "../../core/feature.ts";
import { flag, text, whole } from "../../core/params.ts";
import { offlineSeconds } from "../../core/presence.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { charge, totals } from "../../core/wallet.ts";
import { postToWorld } from "../../social/chat/world.ts";
import { turnDown } from "../../social/turnedDown.ts";
import { weeklyActivity } from "../activity.ts";
import { allGuilds, isOfficer, memberOf, membership } from "../guilds.ts";
import { admit, appoint, dropApplication, leave } from "../membership.ts";
import { guildDots } from "../replies.ts";
import type { Guild } from "../state.ts";
import { attractRecruits } from "../townLife.ts";
import { recruitPost, recruitTick } from "./recruiting.ts";
import { recruiting } from "./tables.ts";

const { leader, viceLeader } = GuildPosition;

/** The member that an officer acts on. Refuses anybody who is not of a lower post. */
function managed(visit: Visit, fid: string | undefined) {
  const { guild, member: own } = membership(visit, viceLeader);
  const member = memberOf(guild, whole(fid));
  if (!member) throw new Refusal("guild_notMember");
  // A smaller number is a higher post. Equals are refused too, so a vice leader cannot act on
  // another one, and nobody on themselves.
  if (member.position <= own.position) throw new Refusal("guild126");
  return { guild, own, member };
}

const memberRecords = (visit: Visit, guild: Guild): GuildMemberRecord[] =>
  guild.members.map((member) => ({
    ...headOf(findPerson(visit, member.uid)!),
    position: member.position,
    exp: weeklyActivity(member, visit.now),
    offlineSecond: offlineSeconds(visit, member.uid),
  }));

const postReply = (visit: Visit, guild: Guild) => ({ members: memberRecords(visit, guild), exp: guild.exp });

const applicantsReply = (visit: Visit, { applicants }: Guild) => ({
  list: applicants.map((uid) => headOf(findPerson(visit, uid)!)),
  memberDot: Number(applicants.length > 0),
  ...guildDots(visit),
});

/** Leaves the guild of one's own will; a leader only as the last member. */
function quit(visit: Visit) {
  const { guild, member } = membership(visit);
  // A leader with members left has to appoint another first, or the guild would be without one.
  if (member.position === leader && guild.members.length > 1) throw new Refusal("guild181");
  leave(visit, ChatType.ChatGuildMsgQuit);
}

/** Who is in a guild, with which post, and how officers look for more. */
export const guildMembers = {
  ticks: [recruitTick],

  deleting: (visit) => {
    // Refuses a leader, who has to hand the guild over first.
    if (visit.player.guildId) quit(visit);
    // Applications can wait in several guilds at once. One left behind would name a player whom
    // `applicantsReply` can no longer find.
    for (const guild of allGuilds(visit)) dropApplication(visit, guild, visit.player.uid);
  },

  guild: {
    show: (visit, guild) => ({ members: memberRecords(visit, guild), recruitNotice: guild.recruitNotice }),
    // Ordinary members get 0 even while applications wait, as they cannot act on them.
    dots: (visit, guild) => ({ member: Number(isOfficer(membership(visit).member) && guild.applicants.length > 0) }),
  },

  handlers: {
    "/guild/update-post": (visit, params) => {
      const { guild, own, member } = managed(visit, params.fid);
      const position: GuildPosition = whole(params.position, leader, GuildPosition.member);
      if (!mayAppoint(own.position, member.position, position)) throw new Refusal("guild126");
      // Handing over the lead demotes the old leader first. Otherwise they would still count among
      // the holders below and fill the post, and the guild would end up with two leaders.
      if (position === leader) appoint(visit, guild, own, GuildPosition.member);
      const holders = guild.members.filter((other) => other.position === position);
      // Posts without a limit of their own fall back on the size of the guild.
      if (holders.length >= (postLimits[position] ?? memberLimit)) throw new Refusal("guild_postFull");
      appoint(visit, guild, member, position);
      return postReply(visit, guild);
    },

    "/guild/fire": (visit, { fid }) => {
      const { guild, member } = managed(visit, fid);
      // `leave` acts on the player whose visit it gets, so it needs the expelled member's and not
      // the officer's.
      leave(visit.of(member.uid)!, ChatType.ChatGuildMsgFire);
      // The key contains the guild's id, such as "guild10001", so being turned down here does not
      // count for other guilds.
      turnDown(visit, `guild${guild.id}`, member.uid);
      return postReply(visit, guild);
    },

    "/guild/quit": (visit) => {
      quit(visit);
      return {};
    },

    "/guild/verify-list": (visit) => applicantsReply(visit, membership(visit, viceLeader).guild),

    "/guild/verify": (visit, { agree, fid }) => {
      const { guild } = membership(visit, viceLeader);
      const uid = whole(fid);
      // The application may have been settled by another officer since the list was shown.
      if (!guild.applicants.includes(uid)) throw new Refusal("guild_noApplication");
      // Admission too runs on the applicant's visit.
      if (flag(agree)) admit(visit.of(uid)!, guild);
      else {
        dropApplication(visit, guild, uid);
        turnDown(visit, `guild${guild.id}`, uid);
      }
      return applicantsReply(visit, guild);
    },

    "/guild/recruit": (visit, { notice, free }) => {
      const { guild } = membership(visit, viceLeader);
      // Blank text is refused before the free post or a horn is spent, and so is text that is too
      // long.
      if (!notice?.trim()) throw new Refusal("guild220");
      const content = text(notice, 1, longestRecruitText, "chat_tooLong");
      // A view that is out of date must not cost a horn.
      if (flag(free) && !guild.hasFreeRecruit) throw new Refusal("guild_noFreeRecruit");
      // The free post is used up here; without `free`, a horn charge applies even if the free post
      // is still there.
      if (flag(free)) guild.hasFreeRecruit = false;
      else charge(visit, { horn: recruiting.horns });
      guild.recruitNotice = content;
      postToWorld(visit, recruitPost(guild, content));
      attractRecruits(visit, guild);
      // Sends the horns in both cases, so the reply has the same form whether or not the post was
      // free.
      return totals(visit, ["horn"]);
    },
  },
} satisfies Feature;
