/*
 * Writes recruitment messages for the world channel and brings them up to date for each reader. A
 * post stores the guild's size, limit and prestige as JSON in its params, so it ages as soon as it
 * is written. When somebody reads it, that JSON is parsed again and the size, rule and application
 * status are taken from the guild as it stands now. The tick builds its posts through the same
 * function, on behalf of a guild led by a townsperson.
 */
import type { RecruitParams } from "#guild/members/wire.ts";
import { JoinRule, memberLimit } from "#guild/wireRules.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import type { Tick } from "../../core/catchUp.ts";
import { unixTime } from "../../core/clock.ts";
import { findPerson } from "../../core/directory.ts";
import { fixedRandom, isTownsperson } from "../../core/townspeople.ts";
import type { Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import type { Draft, Message } from "../../social/chat/messages.ts";
import { publish } from "../../social/chat/world.ts";
import { allGuilds, findGuild, leaderOf } from "../guilds.ts";
import { isFull } from "../membership.ts";
import type { Guild } from "../state.ts";
import { recruitLines } from "../tables.ts";
import { recruiting } from "./tables.ts";

/** A guild's recruitment post for the world channel. */
export function recruitPost({ id: gid, members, prestige: joinPrestige, verify }: Guild, content: string): Draft {
  const params: RecruitParams = { gid, memberLen: members.length, memberLimit, joinPrestige };
  return { type: ChatType.WorldMsgGuildRecruit, content, verify, params: JSON.stringify(params) };
}

/** Adds to a recruitment post whether the reader has applied, and the guild's present rule and size. Other messages stay as they are. */
export function withJoinState(reader: Visit, message: Message): Message {
  if (message.type !== ChatType.WorldMsgGuildRecruit || !message.params) return message;
  const posted: RecruitParams = JSON.parse(message.params);
  const guild = findGuild(reader, posted.gid);
  // With the guild gone, the post still shows but nobody can join by it; its params stay as
  // posted.
  if (!guild) return { ...message, verify: JoinRule.closed };
  // Just the size is renewed here: the prestige and the limit remain those of the time of posting.
  const params = JSON.stringify({ ...posted, memberLen: guild.members.length });
  return { ...message, params, verify: guild.verify, status: Number(guild.applicants.includes(reader.player.uid)) };
}

function recruitAsTownsperson(turn: Turn, at: number) {
  const open = allGuilds(turn).filter(
    (guild) => isTownsperson(leaderOf(guild).uid) && guild.verify !== JoinRule.closed && !isFull(guild),
  );
  // Without an eligible guild this tick posts nothing.
  if (open.length === 0) return;
  const seconds = unixTime(at);
  // The same second seeds the draw and stamps the post.
  const random = fixedRandom(seconds, "recruiting");
  const guild = random.pick(open);
  const post = recruitPost(guild, random.pick(recruitLines));
  publish(turn, findPerson(turn, leaderOf(guild).uid)!, { ...post, at: seconds });
}

export const recruitTick: Tick = { minutes: recruiting.townMinutes, run: recruitAsTownsperson };
