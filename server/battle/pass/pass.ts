import type { PassRecord } from "#battle/pass/wire.ts";
import { everyMonth, roundIdAt } from "../../core/calendar.ts";
import { Ladder, passRow } from "../../core/ladder.ts";
import { sendMail } from "../../core/mail.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
import { finalBox, passDiamonds, passLevels, passPoints, passProduct, unlockTypes } from "./tables.ts";
import { taskDots, taskLists } from "./tasks.ts";

export const pass = new Ladder("petFightPass", passLevels, {
  schedule: everyMonth,
  // A mail cannot hold a pet, so it brings a key for each box that was due.
  beyond: (visit, { score, isPaid }) => {
    const { cnt, max, limit } = boxesAt(visit, score);
    const due = isPaid ? Math.min(limit, Math.floor(cnt / max)) : 0;
    return sumRewards(Array(due).fill(finalBox.byMail));
  },
  onLeftovers: (visit, rewards) => sendMail(visit, { title: "mail11", content: "mail12", rewards }),
});

export const unlockTypeOf = ({ now }: Visit) => unlockTypes[Math.abs(roundIdAt(everyMonth, now)) % unlockTypes.length]!;

/** The points towards the next box, and how many boxes the season still allows. */
function boxesAt({ player: { league } }: Visit, score: number) {
  const beyond = score - passLevels.at(-1)!.need - league.boxesOpened * finalBox.points;
  return { cnt: Math.max(0, beyond), max: finalBox.points, limit: finalBox.perSeason - league.boxesOpened };
}

export const boxProgress = (visit: Visit) => boxesAt(visit, pass.show(visit).score);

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
