import { wildTeam } from "../../server/battle/fight/teams.ts";
import type { Visit } from "../../server/core/visit.ts";
import { attack, newDefence } from "../../server/guild/goldWash/actions.ts";
import { ownGroup } from "../../server/guild/goldWash/groups.ts";
import { fedTeam } from "../../server/guild/goldWash/teams.ts";
import { blockOf } from "../../server/guild/goldWash/territory.ts";
import { findGuild, townspeopleIn } from "../../server/guild/guilds.ts";

/** Blocks near the veteran's base, and the one with six slots in the middle, as `arrangeMap` leaves them. */
export const blocks = { own: 9, free: 2, weak: 6, strong: 7, middle: 28 };

const firstTownsperson = (visit: Visit, gid: number) => townspeopleIn(findGuild(visit, gid)!)[0]!.uid;

/** Sets those blocks, and stops the townspeople for the rest of the day. */
export function arrangeMap(visit: Visit) {
  const group = ownGroup(visit);
  const [own, rival] = group.sides.map(({ gid }) => gid) as [number, number];
  const set = (id: number, gid: number, progress?: number) => {
    const block = blockOf(group, id);
    const developer = gid && firstTownsperson(visit, gid);
    const defence = progress === undefined ? null : newDefence(developer, wildTeam(id, progress));
    Object.assign(block, { gid, developer, defence, takenAt: 0, slots: block.slots.map(() => 0) });
  };
  set(blocks.own, own);
  set(blocks.middle, own);
  set(blocks.free, 0);
  set(blocks.weak, rival, 0);
  set(blocks.strong, rival, 1);
  group.playedUntil = visit.now + 14 * 3_600_000;
}

/** A rival attacks a block with a team of this progress. */
export function raid(visit: Visit, blockId: number, progress: number) {
  const group = ownGroup(visit);
  const { gid } = group.sides[1]!;
  const actor = { context: visit, group, gid, uid: firstTownsperson(visit, gid), random: visit.random, at: visit.now };
  attack(actor, blockOf(group, blockId), wildTeam(1, progress));
}

/** The veteran defends the middle and has held off an attack; one of its slots rests. */
export function defendMiddle(visit: Visit) {
  arrangeMap(visit);
  const block = blockOf(ownGroup(visit), blocks.middle);
  block.defence = newDefence(visit.player.uid, fedTeam(visit, visit.player.goldWash.defenceTeam));
  block.slots[1] = visit.now + 1_500_000;
  raid(visit, blocks.middle, 0);
}

/** The veteran has lost the middle at the second attack. */
export function loseMiddle(visit: Visit) {
  defendMiddle(visit);
  raid(visit, blocks.middle, 1);
}
