/*
 * Carries out digs and fights on the blocks of a gold wash group and changes scores, slots, owners
 * and defenders in place. An attack brings the defender's team up to date, simulates the fight,
 * records it, and then either hands the block over or counts a win for the defender. A player who
 * defended is also paid coins and notified. Because nothing is checked or charged here, callers
 * must do both before they call.
 */
import type { FightReply, PetBattleTeam } from "#battle/fight/wire.ts";
import type { GoldWashDefenceRecord } from "#guild/goldWash/wire.ts";
import type { GoldType } from "#guild/goldWash/wireKinds.ts";
import { ChatType } from "#social/chat/wireKinds.ts";
import { mirrored, simulate } from "../../battle/fight/fight.ts";
import { minute, unixTime } from "../../core/clock.ts";
import { findPerson, headOf } from "../../core/directory.ts";
import type { Random } from "../../core/random.ts";
import { isTownsperson } from "../../core/townspeople.ts";
import type { Visit } from "../../core/visit.ts";
import { plotOf } from "./layout.ts";
import { pushDots, report } from "./news.ts";
import { type Block, type Context, type Defence, type Group, visitOf } from "./state.ts";
import { defending, finds, goldWorth } from "./tables/battle.ts";
import { fedTeam, ownsAll } from "./teams.ts";
import { contributionOf, defendedBy, postedTeam, sideOf } from "./territory.ts";

/* Digging and fighting, the same for players and townspeople. The callers check and charge. */

export interface Actor {
  context: Context;
  group: Group;
  gid: number;
  uid: number;
  random: Random;
  /**
   * The moment of the action in milliseconds. Rest times and records count from it, not from the
   * clock.
   */
  at: number;
  /** Posts nothing in the guilds' chats. */
  isQuiet?: boolean;
}

/**
 * Raises the guild's score and the member's own contribution by the same points, so that the two
 * stay in step.
 */
export function addScore(group: Group, gid: number, uid: number, points: number) {
  sideOf(group, gid).score += points;
  contributionOf(group, gid, uid).gold += points;
}

/** Digs a slot and returns the find. The developer's share comes on top of it. */
export function dig({ context, group, gid, random, at }: Actor, block: Block, slot: number) {
  const { weights, ownerPer, restMinutes } = plotOf(block.id).sand;
  // `weights` runs parallel to `finds`: the weight at an index belongs to the find at that index,
  // so both lists need the same order and length.
  const find = random.pickBy(finds, (one) => weights[finds.indexOf(one)]!);
  const points = Math.round(find.points * goldWorth(group.arena));
  // A slot holds the time at which it can be dug again, and 0 means that it is ready.
  block.slots[slot] = at + restMinutes * minute;
  const share = Math.ceil(points * ownerPer);
  // A townsperson's share counts at once. A player's waits in `ownerGold` until claimed, and is
  // added only while the developer is still in the guild that digs.
  if (isTownsperson(block.developer)) addScore(group, gid, block.developer, share);
  else if (block.developer) {
    const player = visitOf(context, block.developer)?.player;
    if (player?.guildId === gid) player.goldWash.ownerGold += share;
  }
  // Types count from 1 in the order of `finds`. The digger's own points are only returned here,
  // and crediting them is left to the caller.
  return { type: (finds.indexOf(find) + 1) as GoldType, name: find.name, points };
}

export const newDefence = (uid: number, team: PetBattleTeam): Defence => ({ uid, team, wins: 0 });

/** Brings the team on the player's block up to date with their pets and bones. Returns that block, if any. */
export function refreshDefence(visit: Visit, group: Group) {
  const { uid, goldWash } = visit.player;
  const block = defendedBy(group, uid);
  // When the player no longer owns every pet of the saved team, the block keeps the team it was
  // posted with.
  if (block && ownsAll(visit, goldWash.defenceTeam)) block.defence!.team = fedTeam(visit, goldWash.defenceTeam);
  return block;
}

/** Fights for a block, and takes it on a win. A block without a defender falls without a fight. */
export function attack(actor: Actor, block: Block, myTeam: PetBattleTeam): FightReply {
  const { context, group, random } = actor;
  const { defence } = block;
  if (!defence) {
    take(actor, block);
    // An empty post leaves no fight record and pays no coins. The reply shows an enemy with uid 0
    // and no pets.
    return { success: 1, history: [], myTeam, enemyTeam: { ...myTeam, score: 0, list: [] }, enemyPlayer: { uid: 0 } };
  }
  const defender = isTownsperson(defence.uid) ? null : visitOf(context, defence.uid);
  // Must come before `postedTeam` reads the block, or the defender would fight with an outdated
  // team.
  if (defender) refreshDefence(defender, group);
  const enemyTeam = postedTeam(group, block, defence).team;
  const enemyPlayer = headOf(findPerson(context, defence.uid)!);
  const fight = { ...simulate(random, myTeam, enemyTeam), myTeam, enemyTeam, enemyPlayer };
  remember(actor, block, fight);
  if (fight.success) take(actor, block);
  else holdOff(actor, block, defence);
  if (defender) {
    const { goldWash } = defender.player;
    goldWash.defenceCoins += fight.success ? defending.coinsAtLoss : defending.coinsPerWin;
    // `take` has already cleared `block.defence`, but the local `defence` still holds the wins of
    // the lost post.
    if (fight.success) goldWash.lostDefence = { blockId: block.id, wins: defence.wins };
    pushDots(defender, group);
  }
  return fight;
}

function take({ context, group, gid, uid, at, isQuiet }: Actor, block: Block) {
  // Read before the assignment overwrites it, as the loser's report needs it. A value of 0 means
  // that nobody held the block, which sets `wasFree`.
  const loser = block.gid;
  // Every slot becomes ready, so the new owner does not inherit the rest times of the old one.
  const slots = block.slots.map(() => 0);
  Object.assign(block, { gid, developer: uid, takenAt: at, wasFree: !loser, defence: null, isCalled: false, slots });
  contributionOf(group, gid, uid).taken++;
  if (isQuiet) return;
  const from = findPerson(context, uid)!;
  report(context, group, gid, {
    type: ChatType.ChatGuildMsgGoldWashFightSuccess,
    from,
    block,
    at,
    params: (blockName) => [from.name, blockName, block.id],
  });
  report(context, group, loser, {
    type: ChatType.ChatGuildMsgGoldWashDefenseFailed,
    from,
    block,
    at,
    params: (blockName) => [blockName, block.id, from.name],
  });
}

/** Keeps a fight with the block, as its defender saw it. */
function remember({ context, uid, at }: Actor, block: Block, fight: FightReply) {
  // Everything is turned to the defender's side: the history is mirrored, and a successful attack
  // becomes `win: 0`.
  const record: GoldWashDefenceRecord = {
    player: headOf(findPerson(context, uid)!),
    at: unixTime(at),
    history: mirrored(fight.history),
    defenseTeam: { ...fight.enemyTeam, player: fight.enemyPlayer },
    attackTeam: fight.myTeam,
    win: fight.success ? 0 : 1,
  };
  // The newest fight comes first, and the oldest falls off once `recordsKept` is passed. Taking
  // the block does not clear the list.
  block.fights = [record, ...(block.fights ?? [])].slice(0, defending.recordsKept);
}

function holdOff({ context, group, at, isQuiet }: Actor, block: Block, defence: Defence) {
  // Raised before the report, so the message includes this fight: after two earlier wins it says
  // 3.
  defence.wins++;
  contributionOf(group, block.gid, defence.uid).held++;
  if (isQuiet) return;
  const from = findPerson(context, defence.uid)!;
  report(context, group, block.gid, {
    type: ChatType.ChatGuildMsgGoldWashDefenseSuccess,
    from,
    block,
    at,
    params: () => [from.name, defence.wins],
  });
}
