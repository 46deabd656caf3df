import { type Round, roundIdAt, roundOf, type Schedule, spanOf } from "./calendar.ts";
import { minute } from "./clock.ts";
import type { Feature } from "./feature.ts";
import { keepMailsSince } from "./mail.ts";
import { absence } from "./presence.ts";
import type { Turn } from "./turn.ts";
import type { Visit } from "./visit.ts";

/** A job that runs once for every round of a schedule, even if nobody is online. One that throws is left out. */
export interface Settlement {
  schedule: Schedule;
  /** The phase at whose end it runs; by default the end of the round. */
  after?: string;
  world?: (turn: Turn, round: Round) => void;
  /** Runs in each player's next turn, after `world`. */
  player?: (visit: Visit, round: Round) => void;
}

/** A world job that runs every `minutes`. `at` is when it was due. */
export interface Tick {
  minutes: number;
  /** How many missed ticks are run after downtime or a jump of the clock; 1 by default. */
  atMost?: number;
  run: (turn: Turn, at: number) => void;
}

declare module "./state.ts" {
  interface WorldParts {
    /** The game's time goes on from `settledUntil`, whatever the machine's date is at the next start. */
    calendar: { foundedAt: number; settledUntil: number };
  }
  interface PlayerParts {
    settledUntil: number;
    /** When the player was last online, to the minute, and when their latest absence began. */
    presence: { seenAt: number; leftAt: number };
  }
}

/** Of a longer gap, only the round that was running and this many of the latest are settled. */
const roundsAtMost = 100;

const range = (first: number, last: number) =>
  Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index);

const byTime = (a: { at: number }, b: { at: number }) => a.at - b.at;

/** The settlements that fall due after `from`, up to and including `to`. */
function settlementsBetween(features: readonly Feature[], side: "world" | "player", from: number, to: number) {
  const settlements = features.flatMap((feature) => feature.settlements ?? []).filter((one) => one[side]);
  return settlements.flatMap((settlement) => {
    const { schedule, after } = settlement;
    const dueAt = (id: number) => spanOf(schedule, id, after).ends;
    const running = roundIdAt(schedule, from);
    const first = dueAt(running) > from ? running : running + 1;
    const last = roundIdAt(schedule, to);
    return [first, ...range(Math.max(first + 1, last - roundsAtMost), last)]
      .filter((id) => dueAt(id) <= to)
      .map((id) => ({ at: dueAt(id), settlement, round: roundOf(schedule, id) }));
  });
}

function ticksBetween(features: readonly Feature[], from: number, to: number) {
  const ticks = features.flatMap((feature) => feature.ticks ?? []);
  return ticks.flatMap(({ minutes, atMost = 1, run }) => {
    const period = minutes * minute;
    const last = Math.floor(to / period);
    const first = Math.max(Math.floor(from / period), last - atMost) + 1;
    return range(first, last).map((count) => ({ at: count * period, run }));
  });
}

/** A settlement or tick that has fallen due. */
export interface WorldJob {
  at: number;
  run: (turn: Turn) => void;
}

/** Oldest first; at the same moment, a round ends before anything new happens. */
export function dueJobs({ features, now, world: { calendar } }: Turn): WorldJob[] {
  const from = calendar.settledUntil;
  if (now <= from) return [];
  const ticks = ticksBetween(features, from, now).map(({ at, run }) => ({ at, run: (turn: Turn) => run(turn, at) }));
  const settlements = settlementsBetween(features, "world", from, now).map(({ at, settlement, round }) => ({
    at,
    run: (turn: Turn) => settlement.world?.(turn, round),
  }));
  return [...settlements, ...ticks].sort(byTime);
}

export function runJobs(turn: Turn, jobs: readonly WorldJob[]) {
  for (const { at, run } of jobs) {
    turn.beginJob(at);
    run(turn);
  }
}

export function markSettled({ now, world: { calendar } }: Turn) {
  calendar.settledUntil = Math.max(calendar.settledUntil, now);
}

/** Runs a player's settlements that have fallen due, as far as the world has been settled. */
export function settleRounds(visit: Visit) {
  const { player, features, now } = visit;
  const due = settlementsBetween(features, "player", player.settledUntil, now).sort(byTime);
  for (const { at, settlement, round } of due) {
    if (at > visit.world.calendar.settledUntil) return;
    player.settledUntil = at;
    settlement.player?.(visit, round);
  }
}

/** Records that the player is online, and counts the minutes. After an absence, runs the duties that have `whileAway`. */
export function arrive(visit: Visit) {
  const { player, features, random, now } = visit;
  const { seenAt } = player.presence;
  const gap = now - seenAt;
  if (Math.abs(gap) >= minute) player.presence.seenAt = now;
  if (gap >= minute) visit.did("passMinute", Math.round(gap / minute));
  if (gap < absence) {
    if (gap >= minute) visit.did("playMinute", Math.round(gap / minute));
    return;
  }
  player.presence.leftAt = seenAt;
  keepMailsSince(visit, seenAt);
  const duties = features.flatMap((feature) => Object.values(feature.duties ?? {}));
  const missed = duties.flatMap(({ minutes, whileAway, run }) => {
    if (!whileAway) return [];
    const count = Math.min(whileAway, Math.floor(gap / (minutes * minute) + random.next()));
    return range(1, count).map(() => ({ at: random.whole(seenAt, now), run }));
  });
  for (const { at, run } of missed.sort(byTime)) {
    const sent = visit.pushes.length;
    run(visit, at);
    for (const push of visit.pushes.slice(sent)) push.at = at;
  }
}
