import { secondsTo } from "../../core/clock.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Visit } from "../../core/visit.ts";
import { type Gift, gifts, piggyBank, restHours, type Series, series } from "./tables.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The last run of each timed gift, and the deeds counted towards the next. */
    giftRuns: { [Name in AnyGift]?: { endsAt: number; deeds: number; taken?: number[] } };
    /** The dice in the piggy bank. */
    savedDice: number;
  }
}

export type AnyGift = Gift | Series;

const timings = { ...gifts, ...series };

const hour = 3_600_000;

export const giftNames = Object.keys(gifts) as Gift[];

export const secondsLeft = ({ player, now }: Visit, gift: AnyGift) =>
  secondsTo(player.giftRuns[gift]?.endsAt ?? 0, now);

export function startGift({ player, now }: Visit, gift: AnyGift) {
  player.giftRuns[gift] = { endsAt: now + timings[gift].hours * hour, deeds: 0 };
  if (gift === "piggyBank") player.savedDice = piggyBank.begin;
}

export function endGift({ player, now }: Visit, gift: AnyGift) {
  player.giftRuns[gift] = { endsAt: now, deeds: 0 };
}

/** Starts and announces the gifts that this deed has earned. */
export function countTowardsGifts(visit: Visit, deed: Deed, count: number) {
  for (const gift of Object.keys(timings) as AnyGift[]) {
    const { trigger } = timings[gift];
    if (trigger.deed !== deed || !visit.world.sales.isOpen) continue;
    const run = visit.player.giftRuns[gift] ?? { endsAt: 0, deeds: 0 };
    if (visit.now < run.endsAt + restHours * hour) continue;
    run.deeds += count;
    visit.player.giftRuns[gift] = run;
    if (run.deeds < trigger.count) continue;
    startGift(visit, gift);
    visit.push("limitGift3:unlock", gift);
  }
}

/** What every gift's record has; null while the gift does not run. */
export function runningGift(visit: Visit, gift: Gift) {
  const { orderId, price } = gifts[gift];
  const endRemain = secondsLeft(visit, gift);
  return endRemain > 0 ? { orderId, price, endRemain } : null;
}

export function piggyBankRecord(visit: Visit) {
  const gift = runningGift(visit, "piggyBank");
  return gift && { ...gift, begin: piggyBank.begin, end: piggyBank.end, now: visit.player.savedDice };
}

export function feedPiggyBank(visit: Visit, bet: number) {
  if (secondsLeft(visit, "piggyBank") <= 0) return;
  visit.player.savedDice = Math.min(piggyBank.end, visit.player.savedDice + bet * piggyBank.perBet);
}
