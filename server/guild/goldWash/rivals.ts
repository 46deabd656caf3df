import { wildTeam } from "../../battle/fight/teams.ts";
import { everyWeek, roundOf } from "../../core/calendar.ts";
import { dayLength, minute } from "../../core/clock.ts";
import { findPerson } from "../../core/directory.ts";
import { isTownspersonOnline, noteDeed } from "../../core/presence.ts";
import { fixedRandom, townsperson } from "../../core/townspeople.ts";
import { findGuild, townspeopleIn } from "../guilds.ts";
import { type Actor, addScore, attack, dig, newDefence } from "./actions.ts";
import { pushChanges, requestDefence } from "./news.ts";
import { isOpenAt } from "./schedule.ts";
import type { Block, Context, Group } from "./state.ts";
import { defenceCalls, rivals } from "./tables/battle.ts";
import { attackObstacle, defendedBy, isSettled } from "./territory.ts";

/* What townspeople do on the map. Each move returns the block that it has changed. None loads their state. */

const teamOf = ({ context, uid }: Actor) => wildTeam(uid, townsperson(context, uid)!.progress);

function digSomewhere(actor: Actor): Block | undefined {
  const { group, gid, uid, random, at } = actor;
  const isFree = (readyAt: number) => readyAt <= at;
  const blocks = group.blocks.filter((one) => one.gid === gid && isSettled(one, at) && one.slots.some(isFree));
  if (blocks.length === 0) return;
  const block = random.pick(blocks);
  addScore(group, gid, uid, dig(actor, block, block.slots.findIndex(isFree)).points);
  return block;
}

function attackSomewhere(actor: Actor): Block | undefined {
  const { context, group, gid, uid, random, at } = actor;
  const targets = group.blocks.filter((block) => !attackObstacle(group, block, gid, at));
  if (targets.length === 0) return;
  const block = random.pickBy(targets, (target) => (target.gid ? 1 : rivals.freeBlockWeight));
  noteDeed(context, uid, at);
  attack(actor, block, teamOf(actor));
  return block;
}

/**
 * Townspeople guard only what they have taken themselves, or what a player has asked them to guard. That leaves the other
 * posts to players.
 */
function defend(actor: Actor, isTheirs: (block: Block) => boolean | undefined): Block | undefined {
  const { context, group, gid, uid, at } = actor;
  if (defendedBy(group, uid)) return;
  const block = group.blocks.find((one) => one.gid === gid && !one.defence && isTheirs(one));
  if (!block) return;
  noteDeed(context, uid, at);
  Object.assign(block, { defence: newDefence(uid, teamOf(actor)), isCalled: false });
  return block;
}

/** Asks the guild's players to guard a block that has no defender. It changes no block. */
function askForDefender({ context, group, gid, uid, random, at }: Actor) {
  const block = group.blocks.find((one) => one.gid === gid && one.developer === uid && !one.defence);
  if (!block) return;
  const request = { from: findPerson(context, uid)!, block, at, msg: random.pick(defenceCalls) };
  requestDefence(context, group, gid, request);
}

function playStep(context: Context, group: Group, at: number, isQuiet: boolean): Block[] {
  const random = fixedRandom(group.id, `goldWash${at}`);
  return group.sides.flatMap(({ gid }) => {
    const guild = findGuild(context, gid);
    return (guild ? townspeopleIn(guild) : []).flatMap(({ uid }) => {
      const actor = { context, group, gid, uid, random, at, isQuiet };
      if (random.chance(rivals.attackChance)) return attackSomewhere(actor) ?? [];
      if (random.chance(rivals.digChance)) return digSomewhere(actor) ?? [];
      // A random source of its own, so that the moves are the same whether or not they are reported.
      const voice = fixedRandom(uid, `goldWashCall${at}`);
      if (!isQuiet && isTownspersonOnline(uid, at) && voice.chance(rivals.askChance))
        askForDefender({ ...actor, random: voice });
      const own = random.chance(rivals.defendChance) && defend(actor, ({ developer }) => developer === uid);
      return own || (voice.chance(rivals.followChance) && defend(actor, ({ isCalled }) => isCalled)) || [];
    });
  });
}

/** Plays the steps that are due, up to `until` or the end of the group's week. Old ones are not reported in chats. */
export function playUntil(context: Context, group: Group, until: number, reportsFrom = context.now - dayLength / 2) {
  const step = rivals.minutes * minute;
  const end = Math.min(until, roundOf(everyWeek, group.round).ends);
  const changed = new Set<Block>();
  while (group.playedUntil + step <= end) {
    const at = (group.playedUntil += step);
    if (isOpenAt(at)) for (const block of playStep(context, group, at, at < reportsFrom)) changed.add(block);
  }
  if (changed.size > 0) pushChanges(context, group, [...changed]);
}
