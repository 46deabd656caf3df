import type { GoldWashInvitation } from "#guild/goldWash/wire.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { unixTime } from "../../core/clock.ts";
import type { Person } from "../../core/directory.ts";
import { textOf } from "../../core/texts.ts";
import type { Visit } from "../../core/visit.ts";
import { publishToGuild } from "../../social/chat/guild.ts";
import type { Draft } from "../../social/chat/messages.ts";
import { findGuild, playersIn } from "../guilds.ts";
import { plotOf } from "./layout.ts";
import { blockRecords, dotInfo, guildScore } from "./replies.ts";
import { type Block, type Context, type Group, visitOf } from "./state.ts";
import { sideOf } from "./territory.ts";

/** Pushes changed blocks and the scores to all who have the map open, except the player whose reply carries them. */
export function pushChanges(context: Context, group: Group, blocks: Block[]) {
  for (const uid of group.watchers) {
    const watcher = visitOf(context, uid);
    if (!watcher || watcher === context) continue;
    watcher.push("goldWash:sync", { blocks: blockRecords(watcher, group, blocks), guildScore: guildScore(group) });
  }
}

export function pushDots(visit: Visit, group: Group) {
  visit.push("goldWash:sync", { dotInfo: dotInfo(visit, group) });
}

interface News {
  from: Person;
  block: Block;
  at: number;
}

interface Report extends News {
  type: ChatType;
  /** The values of the row's text. */
  params: (blockName: string) => (string | number)[];
}

/** Posts a message about a block in a guild's chat. All members read one message, in its first player's script. */
function post(
  context: Context,
  group: Group,
  gid: number,
  { from, block, at }: News,
  draft: (blockName: string) => Draft & { content: string },
) {
  const guild = findGuild(context, gid);
  if (!guild || sideOf(group, gid).isGuest) return;
  const reader = playersIn(guild).find(({ uid }) => visitOf(context, uid));
  if (!reader) return;
  const blockName = textOf(plotOf(block.id).sand.name, visitOf(context, reader.uid)!.player.language);
  publishToGuild(context, guild, from, { ...draft(blockName), at: unixTime(at) });
}

/** Posts the outcome of a fight. */
export function report(context: Context, group: Group, gid: number, news: Report) {
  post(context, group, gid, news, (blockName) => ({
    type: news.type,
    content: String(news.block.id),
    params: JSON.stringify(news.params(blockName).map(String)),
  }));
}

/** Posts a townsperson's request for a defender. */
export function requestDefence(context: Context, group: Group, gid: number, news: News & { msg: string }) {
  post(context, group, gid, news, (blockName) => ({
    type: ChatType.ChatGuildMsgGoldWashRequest,
    content: JSON.stringify({ blockName, blockId: news.block.id, msg: news.msg } satisfies GoldWashInvitation),
  }));
}
