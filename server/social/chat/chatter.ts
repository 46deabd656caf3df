import { ChatType } from "#social/chat/wireKinds.ts";
import type { Tick } from "../../core/catchUp.ts";
import { minute, unixTime } from "../../core/clock.ts";
import { findPerson } from "../../core/directory.ts";
import { absence, offlineSeconds } from "../../core/presence.ts";
import type { Random } from "../../core/random.ts";
import { fixedRandom, townspeople } from "../../core/townspeople.ts";
import type { Scene, Turn } from "../../core/turn.ts";
import type { Visit } from "../../core/visit.ts";
import { membership, playersIn, townspeopleOnline } from "../../guild/guilds.ts";
import { blockBetween, postPrivate } from "./conversations.ts";
import { postToGuild } from "./guild.ts";
import { answers, chatter, greetings, smallTalk, unsureAnswers } from "./tables.ts";
import { postToWorld, publish } from "./world.ts";

declare module "../../core/state.ts" {
  interface WorldParts {
    /** What townspeople are about to write: to a player, to their guild, or else to the world. */
    chatAnswers: { from: number; to?: number; guildId?: number; content: string }[];
  }
}

const type = ChatType.WorldMsgNormal;

/** Chatter has random numbers of its own, so that it does not change anybody's dice. */
const randomFor = ({ world }: Scene) => fixedRandom(world.lastMessageId, "chatter");

const anyTownsperson = (scene: Scene) => randomFor(scene).pick(townspeople(scene)).uid;

function makeSmallTalk(scene: Scene, at = scene.now) {
  const from = findPerson(scene, anyTownsperson(scene));
  const content = smallTalk[scene.world.lastMessageId % smallTalk.length];
  if (from) publish(scene, from, { type, content, at: unixTime(at) });
}

const answerTo = (text: string, random: Random) => random.pick(/[?？吗嗎]/.test(text) ? unsureAnswers : answers);

/** Lets a townsperson answer the player's private message within a minute. */
export function answerSoon(visit: Visit, from: number, text: string) {
  const to = visit.player.uid;
  const waiting = visit.world.chatAnswers;
  if (waiting.some((answer) => answer.from === from && answer.to === to)) return;
  waiting.push({ from, to, content: answerTo(text, randomFor(visit)) });
}

/** Somebody may answer the player's world message; one who has no conversations yet is greeted in private too. */
export function answerWorldSoon(visit: Visit, text: string) {
  const random = randomFor(visit);
  const from = anyTownsperson(visit);
  const { player, world } = visit;
  if (player.conversations.length === 0)
    world.chatAnswers.push({ from, to: player.uid, content: random.pick(greetings) });
  if (random.chance(chatter.answerChance)) world.chatAnswers.push({ from, content: answerTo(text, random) });
}

/** A member who is online may answer in the guild's chat, unless another player is there to do so. */
export function answerGuildSoon(visit: Visit, text: string) {
  const { guild } = membership(visit);
  const { chatAnswers } = visit.world;
  const random = randomFor(visit);
  const online = townspeopleOnline(guild, visit.now);
  if (online.length === 0 || chatAnswers.some(({ guildId }) => guildId === guild.id)) return;
  const others = playersIn(guild).filter(({ uid }) => uid !== visit.player.uid);
  if (others.some(({ uid }) => offlineSeconds(visit, uid) * 1000 < absence)) return;
  if (random.chance(chatter.answerChance))
    chatAnswers.push({ from: random.pick(online).uid, guildId: guild.id, content: answerTo(text, random) });
}

function sendAnswers(turn: Turn) {
  for (const { from, to, guildId, content } of turn.world.chatAnswers.splice(0)) {
    const writer = turn.find(from);
    const reader = to === undefined ? undefined : turn.find(to);
    if (!writer) continue;
    if (guildId) {
      if (writer.player.guildId === guildId) postToGuild(writer, { type: ChatType.ChatGuildMsgChat, content });
    } else if (to === undefined) postToWorld(writer, { type, content });
    else if (reader && !blockBetween(writer, reader)) postPrivate(writer, reader, { type, content });
  }
}

export const chatTicks: Tick[] = [
  { minutes: chatter.minutes, atMost: chatter.atMost, run: makeSmallTalk },
  { minutes: chatter.answerMinutes, run: sendAnswers },
];

/** Gives a veteran a lively world and a conversation with something unread. */
export function seedChat(visit: Visit) {
  for (let minutesAgo = 6; minutesAgo > 0; minutesAgo--) makeSmallTalk(visit, visit.now - minutesAgo * minute);
  const neighbour = visit.of(anyTownsperson(visit));
  if (neighbour) postPrivate(neighbour, visit, { type, content: greetings[0] });
}
