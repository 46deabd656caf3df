/*
 * Works out the tournament's phase from the clock and the beginning of the latest edition; the
 * phase itself is not stored. Rounds count from 0 through all the stages, and stageOf turns such a
 * number into a stage and a level. Callers rely on `told` to decide which results they may show.
 */
import { roundIdAt, spanOf } from "../../core/calendar.ts";
import { minute, secondsTo } from "../../core/clock.ts";
import { sumBy } from "../../core/numbers.ts";
import type { Scene } from "../../core/turn.ts";
import { editionMinutes, minutes, roundCount, schedules, stages } from "./tables.ts";

const roundLength = (minutes.betting + minutes.result) * minute;

export const status = { waiting: 1, preparing: 2, betting: 3, result: 4 } as const;

export const editionEnd = (begins: number) => begins + editionMinutes * minute;

const roundStart = (begins: number, round: number) => begins + minutes.preparing * minute + round * roundLength;

/** When the bets of a round close and its results are published. */
export const resultTime = (begins: number, round: number) => roundStart(begins, round) + minutes.betting * minute;

/** When the first edition after a moment begins. */
export function nextEdition(after: number): number {
  // This week's beginning may have passed, as it has after Sunday's edition, so next week's is a
  // candidate too.
  const starts = schedules.flatMap((schedule) =>
    [0, 1].map((ahead) => spanOf(schedule, roundIdAt(schedule, after) + ahead, "preparing").begins),
  );
  return Math.min(...starts.filter((begins) => begins > after));
}

/** Where the latest edition stands. `told` counts the rounds whose results are known. */
export function peakPhase({ world, now }: Scene) {
  const { begins } = world.peak;
  const until = (phase: number, ends: number, round: number, told: number) => ({
    status: phase,
    remain: secondsTo(ends, now),
    round,
    told,
  });
  // Before the first edition `begins` is 0, which counts as long over. Waiting gives the last
  // round with all 12 told, so the old results stay visible.
  if (now >= editionEnd(begins) || now < begins) {
    return until(status.waiting, nextEdition(now), roundCount - 1, roundCount);
  }
  if (now < roundStart(begins, 0)) return until(status.preparing, roundStart(begins, 0), 0, 0);
  // Minute 8 gives (8 - 4) / 3, so round 1, with 1 round told. Its bets close at minute 9, and
  // from then on 2 are told.
  const round = Math.floor((now - roundStart(begins, 0)) / roundLength);
  return now < resultTime(begins, round)
    ? until(status.betting, resultTime(begins, round), round, round)
    : until(status.result, roundStart(begins, round + 1), round, round + 1);
}

export const firstRoundOf = (stage: number) => sumBy(stages.slice(0, stage), ({ rounds }) => rounds);

/** A round's stage, and its number within that. */
export function stageOf(round: number) {
  // The stages start at rounds 0, 6 and 9, so round 7 is level 2 of the second stage.
  const index = stages.findLastIndex((_, stage) => firstRoundOf(stage) <= round);
  return { ...stages[index]!, level: round - firstRoundOf(index) + 1 };
}
