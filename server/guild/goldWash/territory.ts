/*
 * Answers questions about who holds what on a group's map: whether a block can be attacked or has
 * settled, who defends it and how strong its defence is there. Most answers are worked out from
 * the group on each call. Only the lookup of a contribution may change the group.
 */
import type { PetBattleTeam } from "#battle/fight/wire.ts";
import type { TextKey } from "../../core/texts.ts";
import { isBase, plotOf } from "./layout.ts";
import type { Block, Defence, Group } from "./state.ts";
import { capture, defending } from "./tables/battle.ts";
import { scaled } from "./teams.ts";

/**
 * Relies on the blocks lying in the order of their ids, from 1 and without gaps.
 */
export const blockOf = (group: Group, id: number) => group.blocks[id - 1]!;

export const sideOf = (group: Group, gid: number) => group.sides.find((side) => side.gid === gid)!;

/** Best first; of equal scores, the earlier seat. */
export const rankedSides = (group: Group) => [...group.sides].sort((a, b) => b.score - a.score);

/**
 * Creates the entry when it is missing. Settlement takes an entry as proof of having taken part,
 * so call this only for members who did something.
 */
export const contributionOf = (group: Group, gid: number, uid: number) =>
  (sideOf(group, gid).contributions[uid] ??= { gold: 0, taken: 0, held: 0 });

export const defendedBy = (group: Group, uid: number) => group.blocks.find(({ defence }) => defence?.uid === uid);

const neighbours = (group: Group, { id }: Block) => plotOf(id).near.map((near) => blockOf(group, near));

/** Only a block that was fought for is protected. */
export const protectedUntil = ({ takenAt, wasFree }: Block) =>
  takenAt + (wasFree ? 0 : capture.protectionSeconds * 1000);

export const occupiedUntil = ({ takenAt }: Block) => takenAt + capture.occupationSeconds * 1000;

/**
 * A block taken from nobody skips protection but still has to wait out the 120 seconds of
 * occupation.
 */
export const isSettled = (block: Block, time: number) => time >= Math.max(protectedUntil(block), occupiedUntil(block));

/** Why a guild cannot attack a block; null when it can. */
export function attackObstacle(group: Group, block: Block, gid: number, time: number): TextKey | null {
  if (block.gid === gid) return "goldWash_oursAlready";
  if (isBase(block.id) || time < protectedUntil(block)) return "guildGoldWash129";
  // An attack needs a block of the guild's own next to the target, so territory grows only from
  // its edges.
  return neighbours(group, block).some((near) => near.gid === gid) ? null : "guildGoldWash08";
}

function isLinkedToBase(group: Group, block: Block) {
  const reached = new Set([block]);
  // A set also visits what is added during the loop, so this walks outwards through the guild's
  // connected blocks. Blocks already reached are not added again, which ends the walk.
  for (const one of reached) {
    if (isBase(one.id)) return true;
    for (const near of neighbours(group, one)) if (near.gid === block.gid) reached.add(near);
  }
  return false;
}

/** A block's defence as strong as its place lets it be, with the note that says why it is weaker. */
export function postedTeam(group: Group, block: Block, { team }: Defence): { team: PetBattleTeam; note?: TextKey } {
  // The loss applies to all three attributes, and the score falls with the square: a loss of 0.2
  // leaves about 64 percent, 0.1 about 81.
  const weakened = (loss: number, note: TextKey) => ({ team: scaled(team, [-loss, -loss, -loss]), note });
  // Being cut off is tested first and returns, so the two losses never add up.
  if (!isLinkedToBase(group, block)) return weakened(defending.cutOff, "goldWash_cutOff");
  const isExposed = neighbours(group, block).some(({ id, gid }) => isBase(id) && gid !== block.gid);
  return isExposed ? weakened(defending.nearEnemyBase, "goldWash_nearEnemyBase") : { team };
}
