import type { Day3MemberRecord } from "#board/race/wire.ts";
import type { Day3, Rewards } from "#core/data/wire.ts";
import { dayLength, secondsTo } from "../../core/clock.ts";
import { allTownspeople, findPerson, headOf, nearest, personOf } from "../../core/directory.ts";
import { clamp } from "../../core/numbers.ts";
import { prizeFor } from "../../core/ranking.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { worthOf } from "../worth.ts";
import { race, rankPrizes, stars, tiers } from "./tables.ts";

interface Rival {
  uid: number;
  finalStars: number;
  /** Below 1 they score early, above 1 late, so that they overtake each other. */
  lateness: number;
}

/** Each player has a race of their own, against townspeople. */
export interface Race {
  /** 0 from the claim of the rank reward until the next race. */
  endsAt: number;
  /** All stars of this race, which decide the rank. */
  total: number;
  /** The tiers claimed so far, and the stars that they have not used up. */
  tier: number;
  star: number;
  rivals: Rival[];
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    day3: Race;
  }
}

const duration = race.days * dayLength;

export const noRace = (): Race => ({ endsAt: 0, total: 0, tier: 0, star: 0, rivals: [] });

export function tierAt(visit: Visit, index: number): { need: number; rewards: Rewards } {
  const { need, rewards = {}, goldRolls } = tiers[Math.min(index, tiers.length - 1)]!;
  return { need, rewards: goldRolls ? { ...rewards, gold: worthOf(visit, "gold", goldRolls) } : rewards };
}

export function startRace(visit: Visit) {
  const { player, random, now } = visit;
  const rivals = nearest(visit, ({ prestige }) => prestige, race.rivals, allTownspeople(visit)).map(({ uid }) => ({
    uid,
    finalStars: Math.ceil(race.bestRival * random.next() ** 2),
    lateness: 0.4 + random.next(),
  }));
  player.day3 = { ...noRace(), endsAt: now + duration, rivals };
}

/** Counts an outcome on the board, times the bet, while the race runs. */
export function earnStars({ player, now }: Visit, outcome: keyof typeof stars) {
  if (now >= player.day3.endsAt) return;
  const earned = stars[outcome] * player.board.bet;
  player.day3.star += earned;
  player.day3.total += earned;
}

/** Best first. The player wins a tie, unless they have no stars. */
function standings({ player: { uid, day3 }, now }: Visit) {
  const elapsed = clamp(1 - (day3.endsAt - now) / duration, 0, 1);
  const own = { uid, star: day3.total };
  const rivals = day3.rivals.map((one) => ({
    uid: one.uid,
    star: Math.floor(one.finalStars * elapsed ** one.lateness),
  }));
  return (own.star ? [own, ...rivals] : [...rivals, own]).sort((a, b) => b.star - a.star);
}

const prizeOf = (rank: number) => prizeFor(rankPrizes, rank)?.rewards ?? {};

/** The tiers that were reached but never claimed. */
function leftovers(visit: Visit): Rewards[] {
  let { tier, star } = visit.player.day3;
  const reached: Rewards[] = [];
  for (; star >= tierAt(visit, tier).need; tier++) {
    reached.push(tierAt(visit, tier).rewards);
    star -= tierAt(visit, tier).need;
  }
  return reached;
}

export function raceRecord(visit: Visit): Day3 {
  const { day3, uid } = visit.player;
  const { need, rewards } = tierAt(visit, day3.tier);
  const rank = standings(visit).findIndex((one) => one.uid === uid) + 1;
  const endRemain = secondsTo(day3.endsAt, visit.now);
  const rankRewards = day3.endsAt && !endRemain ? sumRewards([prizeOf(rank), ...leftovers(visit)]) : null;
  return { confId: day3.tier + 1, rewards, needStar: need, star: day3.star, endRemain, rank, rankRewards };
}

export const raceMembers = (visit: Visit): Day3MemberRecord[] =>
  standings(visit).flatMap(({ uid, star }, index) => {
    const person = uid === visit.player.uid ? personOf(visit) : findPerson(visit, uid);
    return person ? { ...headOf(person), star, rank: index + 1, rewards: prizeOf(index + 1) } : [];
  });
