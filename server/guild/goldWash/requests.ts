import { ids, whole } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { type Actor, refreshDefence } from "./actions.ts";
import { ownGroup } from "./groups.ts";
import { isBase, plots } from "./layout.ts";
import { pushChanges } from "./news.ts";
import { blockRecord, ownUpdate } from "./replies.ts";
import type { Block, Group } from "./state.ts";
import { blockOf } from "./territory.ts";

/* What the handlers share. */

export const petIdsOf = (param?: string) => ids(param?.replaceAll("_", ","));

export function requestedBlock(visit: Visit, blockId?: string) {
  const group = ownGroup(visit);
  return { group, block: blockOf(group, whole(blockId, 1, plots.length)) };
}

/** Refuses a block that the player's guild does not hold, and its base. */
export function heldBlock(visit: Visit, blockId?: string) {
  const { group, block } = requestedBlock(visit, blockId);
  if (block.gid !== visit.player.guildId || isBase(block.id)) throw new Refusal("goldWash_notOurs");
  return { group, block };
}

export function actorOf(visit: Visit, group: Group): Actor {
  const { player, random, now } = visit;
  return { context: visit, group, gid: player.guildId, uid: player.uid, random, at: now };
}

/** Pushes a changed block to the others on the map, and returns the player's own update. */
export function announce(visit: Visit, group: Group, block: Block) {
  pushChanges(visit, group, [block]);
  return { ...ownUpdate(visit, group), block: blockRecord(visit, group, block) };
}

/** Brings the player's defence up to date, and returns their update. */
export function renewDefence(visit: Visit, group: Group) {
  const block = refreshDefence(visit, group);
  return block ? announce(visit, group, block) : ownUpdate(visit, group);
}
