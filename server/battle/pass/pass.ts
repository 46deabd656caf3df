/*
 * Holds the monthly ladder of the season pass and derives from it what the final boxes, the reply
 * and the season's end need. The ladder keeps the score and the league state keeps the opened
 * boxes; boxProgress joins the two, and both the reply and the leftover mail build on it. When a
 * day or month ends, the points of finished but unclaimed tasks still go into the score.
 */
import type { PassRecord } from "#battle/pass/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import { everyDay, everyMonth, roundIdAt } from "../../core/calendar.ts";
import { Ladder, passRow } from "../../core/ladder.ts";
import type { Leftovers } from "../../core/leftovers.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { finalBox, passDiamonds, passLevels, passPoints, passProduct, unlockTypes } from "./tables.ts";
import { claimTasks, taskDots, taskLists } from "./tasks.ts";

export const pass = new Ladder("petFightPass", passLevels, { schedule: everyMonth });

/**
 * Neighbouring months alternate between the two types. The absolute value matters because a
 * negative remainder would index outside the array.
 */
export const unlockTypeOf = ({ now }: Visit) => unlockTypes[Math.abs(roundIdAt(everyMonth, now)) % unlockTypes.length]!;

/** The points towards the next box, and how many boxes the season still allows. */
export function boxProgress(visit: Visit) {
  const { boxesOpened } = visit.player.league;
  const beyond = pass.show(visit).score - passLevels.at(-1)!.need - boxesOpened * finalBox.points;
  return { cnt: Math.max(0, beyond), max: finalBox.points, limit: finalBox.perSeason - boxesOpened };
}

/** A mail cannot hold a pet, so it brings a key for each box that was due. */
function takeBoxes(visit: Visit): Rewards[] {
  const { cnt, max, limit } = boxProgress(visit);
  const due = pass.show(visit).isPaid ? Math.min(limit, Math.floor(cnt / max)) : 0;
  // Counted as opened, these boxes are not due again on a second call.
  visit.player.league.boxesOpened += due;
  return Array(due).fill(finalBox.byMail);
}

export const passLeftovers: Leftovers[] = [
  {
    until: everyDay,
    // The points go straight into the score, so there is nothing to hand out.
    take: (visit) => {
      pass.add(visit, claimTasks(visit, "daily"));
      return {};
    },
  },
  {
    until: everyMonth,
    take: (visit) => {
      // The task points must go in first, since they can complete a level or a box that the next
      // line then pays.
      pass.add(visit, claimTasks(visit, "season"));
      return sumRewards([pass.claimAll(visit), ...takeBoxes(visit)]);
    },
    letter: { title: "mail11", content: "mail12" },
  },
];

export function passRecord(visit: Visit): PassRecord {
  const { score, isPaid, hasReady, rows } = pass.show(visit);
  const box = boxProgress(visit);
  const unlockType = unlockTypeOf(visit);
  return {
    battlePassDot: flagOf(hasReady || (isPaid && box.limit > 0 && box.cnt >= box.max)),
    battlePassTaskDot: taskDots(visit),
    battlePassNew: {
      totalScore: score,
      hasBuy: flagOf(isPaid),
      unlockType,
      orderId: passProduct.id,
      price: unlockType === "rmb" ? passProduct.price : passDiamonds,
      configScores: [passPoints.win, passPoints.loss, passPoints.unlock],
      rewards: rows.map(passRow),
      final: { ...box, rewards: finalBox.ranges.map(({ type, least, most }) => ({ [type]: [least, most] })) },
      ...taskLists(visit),
    },
  };
}
