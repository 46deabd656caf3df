/*
 * Keeps a player's prestige race and derives its standings from a few stored times and the clock.
 * No timer runs: `statusOf` compares those times with the visit's, and rivals advance evenly
 * towards a finishing time that was drawn when the player joined. `joinRace` replaces the old
 * race, `collect` moves the player forward while the race runs, and `raceRecord` sums it all up
 * for the client.
 */
import { dayLength, hour, minute, secondsTo } from "../../core/clock.ts";
import { allTownspeople, nearest } from "../../core/directory.ts";
import { clamp } from "../../core/numbers.ts";
import type { Visit } from "../../core/visit.ts";
import { prestigeOf } from "../../core/wallet.ts";
import { prizes, rules } from "./tables.ts";

/**
 * These numbers go to the client in `raceRecord`, so they must not be renumbered here alone.
 */
export const status = {
  closed: 1,
  unlockable: 2,
  needsPrestige: 3,
  open: 4,
  waiting: 5,
  started: 6,
  entered: 7,
  finished: 8,
  failed: 9,
  resting: 10,
} as const;

interface Race {
  begins: number;
  need: number;
  collected: number;
  finishedAt: number | null;
  /**
   * `finishesAt` may lie up to 36 hours after the start, beyond the race's 24, so some rivals may
   * never arrive.
   */
  rivals: { uid: number; finishesAt: number }[];
  /** By uid: where the racers stood when the player last watched; null before the first look. */
  seen: Record<number, number> | null;
  /** The player has claimed the prize or given up. The race is kept for befriending its rivals. */
  isLeft: boolean;
}

export interface Comparison {
  isUnlocked: boolean;
  /** The prestige from which the player may race. */
  startPrestige: number;
  nextShowPrestige: number;
  race: Race | null;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    comparison: Comparison;
  }
}

const endOf = (race: Race) => race.begins + rules.hours * hour;

export function statusOf(visit: Visit): number {
  const { isUnlocked, startPrestige, nextShowPrestige, race } = visit.player.comparison;
  const prestige = prestigeOf(visit);
  if (!isUnlocked) return prestige < rules.unlockPrestige ? status.closed : status.unlockable;
  // A race that was left counts like none: only the prestige decides when the next one opens.
  if (!race || race.isLeft) {
    if (prestige < startPrestige) return status.needsPrestige;
    return prestige < nextShowPrestige ? status.resting : status.open;
  }
  // Comes before the check of the end, so a race finished in time stays finished however late the
  // prize is claimed.
  if (race.finishedAt !== null) return status.finished;
  if (visit.now >= endOf(race)) return status.failed;
  if (visit.now < race.begins) return status.waiting;
  return race.seen ? status.entered : status.started;
}

export const isRacing = (visit: Visit) => [status.started, status.entered].some((one) => one === statusOf(visit));

/** The prestige to collect: no more than the player's pace since their last race lets them, as a finished town gains little. */
function needOf(visit: Visit) {
  const { race, nextShowPrestige } = visit.player.comparison;
  const prestige = prestigeOf(visit);
  const most = rules.need(prestige);
  if (!race) return most;
  // `nextShowPrestige` without the pause is the level noted when the last race was left. What came
  // on top of it, plus what that race collected, is the gain since its start.
  const gained = race.collected + prestige - (nextShowPrestige - rules.pause);
  // The span counts as at least a minute, so the division never meets zero or a negative time.
  const perDay = (gained * dayLength) / Math.max(minute, visit.now - race.begins);
  // Rounded down to tens: a pace of 120 a day gives 90. At 20 a day it would be 10, which is
  // raised to 20.
  return clamp(10 * Math.floor((rules.shareOfDay * perDay) / 10), rules.leastNeed, most);
}

export function joinRace(visit: Visit, begins = visit.now + rules.waitSeconds * 1000) {
  // The 15 townspeople closest in prestige are the pool from which four rivals are drawn, so the
  // field varies from race to race.
  const close = nearest(visit, ({ prestige = 0 }) => prestige, 3 * prizes.length, allTownspeople(visit));
  const [least, most] = rules.rivalHours;
  const rivals = visit.random
    .shuffle(close)
    .slice(0, prizes.length - 1)
    .map(({ uid }) => ({ uid, finishesAt: begins + visit.random.whole(least * hour, most * hour) }));
  // Must come before the new race is stored, as `needOf` reads the start and the collected
  // prestige of the old one.
  const need = needOf(visit);
  visit.player.comparison.race = { begins, need, collected: 0, finishedAt: null, rivals, seen: null, isLeft: false };
}

export function collect(visit: Visit, prestige: number) {
  const { race } = visit.player.comparison;
  // Prestige gained before the start, after the end or after the finish does not count.
  if (!race || !isRacing(visit)) return;
  // The cap lets the next line test for equality: 190 of 200 and a gain of 30 make 200, not 220.
  race.collected = Math.min(race.need, race.collected + prestige);
  if (race.collected === race.need) race.finishedAt = visit.now;
}

/** The player and the rivals, lane by lane. The race stands still once it is over for the player. */
export function racersOf(visit: Visit) {
  const { uid, comparison } = visit.player;
  const { race } = comparison;
  if (!race) return [];
  const at = race.finishedAt ?? Math.min(visit.now, endOf(race));
  const rivals = race.rivals.map(({ uid, finishesAt }) => {
    // With 200 to collect and a finish 10 hours after the start, a rival stands at 100 after 5
    // hours. Before the start the share would be negative and is held at 0.
    const share = clamp((at - race.begins) / (finishesAt - race.begins), 0, 1);
    return { uid, finishesAt, now: Math.floor(race.need * share) };
  });
  // The player's time for breaking ties is the moment of the standings: a rival who has already
  // arrived ranks ahead of a player who finishes later, while at the start, with everybody at 0,
  // the player leads.
  const lanes = [{ uid, finishesAt: at, now: race.collected }, ...rivals];
  // Sorts a copy, because callers rely on the player being in lane 0.
  const order = [...lanes].sort((a, b) => b.now - a.now || a.finishesAt - b.finishesAt);
  return lanes.map((lane) => ({
    uid: lane.uid,
    now: lane.now,
    last: race.seen?.[lane.uid] ?? 0,
    rank: order.indexOf(lane) + 1,
  }));
}

export function raceRecord(visit: Visit) {
  const { race, startPrestige, nextShowPrestige } = visit.player.comparison;
  const now = statusOf(visit);
  // Once the race is left, its times and its goal are no longer shown, and `needOf` gives the goal
  // of the next one.
  const running = race && !race.isLeft ? race : null;
  const hasNews = now === status.open || now === status.started || now === status.finished;
  return {
    selectionNew: {
      status: now,
      unlockPrestige: rules.unlockPrestige,
      startPrestige,
      needPrestige: running?.need ?? needOf(visit),
      nextShowPrestige,
      startRemain: running ? secondsTo(running.begins, visit.now) : 0,
      endRemain: running ? secondsTo(endOf(running), visit.now) : 0,
      rank: racersOf(visit)[0]?.rank ?? 0,
      hasGuide: !race && now === status.open ? (1 as const) : (0 as const),
    },
    selectionNewDot: hasNews ? (1 as const) : (0 as const),
  };
}
