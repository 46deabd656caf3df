/*
 * Fills the chat with rows that come from guilds: recruiting posts in the world's chat, and
 * requests and battle news in the guild's. The preparing functions build the messages on the
 * server in another person's name, and the table pairs each of them with the chat that shows its
 * rows.
 */
import { ChatType } from "#social/chat/wireKinds.ts";
import { findPerson } from "../../server/core/directory.ts";
import type { Visit } from "../../server/core/visit.ts";
import { askForFruit, askForPiece } from "../../server/guild/asks/asks.ts";
import { allGuilds, leaderOf, membership, townspeopleIn } from "../../server/guild/guilds.ts";
import { recruitPost } from "../../server/guild/members/recruiting.ts";
import { recruitLines } from "../../server/guild/tables.ts";
import { publishToGuild } from "../../server/social/chat/guild.ts";
import { publish } from "../../server/social/chat/world.ts";
import type { Views } from "../driver/ways.ts";

function recruit(visit: Visit) {
  // Takes the last three guilds in the list, with the guild's leader as the sender of its post.
  for (const guild of allGuilds(visit).slice(-3))
    publish(visit, findPerson(visit, leaderOf(guild).uid)!, recruitPost(guild, recruitLines[1]!));
}

function fellowMember(visit: Visit) {
  // The player must belong to a guild that has at least one townsperson in it.
  const { guild } = membership(visit);
  return [guild, findPerson(visit, townspeopleIn(guild)[0]!.uid)!] as const;
}

function askGuild(visit: Visit) {
  const [guild, member] = fellowMember(visit);
  askForPiece(visit, guild, member, 3);
  askForFruit(visit, guild, member, { fruitId: 2, cnt: 4 });
  // This type carries its fields as JSON text within content, not as separate message fields.
  const content = JSON.stringify({ blockName: "金沙地", blockId: 7, msg: "求一位高手防守" });
  publishToGuild(visit, guild, member, { type: ChatType.ChatGuildMsgGoldWashRequest, content });
}

function reportFights(visit: Visit) {
  const [guild, member] = fellowMember(visit);
  // Packs the remaining arguments into a JSON array, so their order matters. The two successes
  // start with the member's name, the failure with the place.
  const post = (type: ChatType, ...params: string[]) =>
    publishToGuild(visit, guild, member, { type, content: "7", params: JSON.stringify(params) });
  post(ChatType.ChatGuildMsgGoldWashFightSuccess, member.name, "金沙地", "7");
  post(ChatType.ChatGuildMsgGoldWashDefenseSuccess, member.name, "3");
  post(ChatType.ChatGuildMsgGoldWashDefenseFailed, "金沙地", "7", "小番茄");
}

export const views: Views = {
  ChatView: [
    { state: "recruiting", prepare: recruit, goto: "chat" },
    { state: "guild requests", prepare: askGuild, goto: "chat_guild" },
    { state: "map battle news", prepare: reportFights, goto: "chat_guild" },
  ],
};
