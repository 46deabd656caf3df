import { dayOf, secondsTo } from "./clock.ts";

/** Consecutive rounds, each beginning at local midnight. */
export interface Schedule<Phase extends string = string> {
  /** The length of a round. Rounds of whole weeks begin on a Monday. */
  days: number | "month";
  /** Offsets all rounds by this many days, so that two events can alternate. */
  shift?: number;
  /** When each phase begins, in hours after the round began: in rising order, the first at 0. */
  phases?: Record<Phase, number>;
}

export const everyDay: Schedule<never> = { days: 1 };
export const everyWeek: Schedule<never> = { days: 7 };
export const everyMonth: Schedule<never> = { days: "month" };

export interface Span {
  begins: number;
  ends: number;
}

export interface Round extends Span {
  /** Rises by one with every round. */
  id: number;
}

/** Round 0 begins on this day, a Monday and the first of a month. */
const origin = { year: 2024, day: dayOf(new Date(2024, 0, 1).getTime()) };

/** Counts by the wall clock, so that a phase keeps its hour when summer time begins or ends. */
function timeIn({ days, shift = 0 }: Schedule, id: number, hours: number): number {
  const [month, day] = days === "month" ? [id, 0] : [0, id * days];
  return new Date(origin.year, month, 1 + shift + day, 0, Math.round(hours * 60)).getTime();
}

export const roundOf = (schedule: Schedule, id: number): Round => ({
  id,
  begins: timeIn(schedule, id, 0),
  ends: timeIn(schedule, id + 1, 0),
});

export function roundIdAt({ days, shift = 0 }: Schedule, time: number): number {
  if (days !== "month") return Math.floor((dayOf(time) - origin.day - shift) / days);
  const date = new Date(time);
  date.setDate(date.getDate() - shift);
  return (date.getFullYear() - origin.year) * 12 + date.getMonth();
}

/** When a phase of a round begins and ends; the whole round when no phase is named. */
export function spanOf<Phase extends string>(schedule: Schedule<Phase>, id: number, phase?: NoInfer<Phase>): Span {
  const round = roundOf(schedule, id);
  if (phase === undefined) return round;
  const from = schedule.phases?.[phase];
  if (from === undefined) throw new Error(`The schedule has no phase "${phase}"`);
  const to = Object.values<number>(schedule.phases ?? {}).find((hours) => hours > from);
  return { begins: timeIn(schedule, id, from), ends: to === undefined ? round.ends : timeIn(schedule, id, to) };
}

/** The round that is running, and the seconds until it ends. */
export function roundAt(schedule: Schedule, now: number): Round & { secondsLeft: number } {
  const round = roundOf(schedule, roundIdAt(schedule, now));
  return { ...round, secondsLeft: secondsTo(round.ends, now) };
}

/** The phase that is running, and the seconds until it ends. */
export function phaseAt<Phase extends string>(schedule: Schedule<Phase>, now: number) {
  const round = roundIdAt(schedule, now);
  for (const phase of Object.keys(schedule.phases ?? {}) as Phase[]) {
    const { begins, ends } = spanOf(schedule, round, phase);
    if (now < ends) return { round, phase, begins, ends, secondsLeft: secondsTo(ends, now) };
  }
  throw new Error("The schedule has no phases");
}

/** The id under which progress is kept. Without a schedule there is one round for ever. */
export const currentRoundId = (schedule: Schedule | undefined, now: number) =>
  schedule ? roundIdAt(schedule, now) : 0;
