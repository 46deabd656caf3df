import type { ChatType } from "#social/chat/wireKinds.ts";
import type { Person } from "../../core/directory.ts";
import { textOf } from "../../core/texts.ts";
import { publishToGuild } from "../../social/chat/guild.ts";
import { findGuild, playersIn } from "../guilds.ts";
import { plotOf } from "./layout.ts";
import { blockRecords, dotInfo, guildScore } from "./replies.ts";
import { type Block, type Context, type Group, visitOf } from "./state.ts";
import { sideOf } from "./territory.ts";

/** Pushes changed blocks and the scores to all who have the map open, except the player whose reply carries them. */
export function pushChanges(context: Context, group: Group, blocks: Block[]) {
  for (const uid of group.watchers) {
    const watcher = visitOf(context, uid);
    if (watcher === context) continue;
    watcher.push("goldWash:sync", { blocks: blockRecords(watcher, group, blocks), guildScore: guildScore(group) });
  }
}

export function pushDots(context: Context, group: Group, uid: number) {
  const visit = visitOf(context, uid);
  visit.push("goldWash:sync", { dotInfo: dotInfo(visit, group) });
}

interface Report {
  type: ChatType;
  from: Person;
  block: Block;
  at: number;
  /** The values of the row's text. */
  params: (blockName: string) => (string | number)[];
}

/** Posts the outcome of a fight in a guild's chat. All members read one message, in its first player's script. */
export function report(context: Context, group: Group, gid: number, { type, from, block, at, params }: Report) {
  const guild = findGuild(context, gid);
  if (!guild || sideOf(group, gid).isGuest) return;
  const [reader] = playersIn(guild);
  if (!reader) return;
  const blockName = textOf(plotOf(block.id).sand.name, visitOf(context, reader.uid).player.language);
  publishToGuild(context, guild, from, {
    type,
    content: String(block.id),
    params: JSON.stringify(params(blockName).map(String)),
    at: Math.floor(at / 1000),
  });
}
