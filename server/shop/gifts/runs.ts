import { hour, secondsTo } from "../../core/clock.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Visit } from "../../core/visit.ts";
import { dicePack, type Gift, gifts, piggyBank, restHours, type Series, series } from "./tables.ts";

interface Run {
  startsAt?: number;
  endsAt: number;
  deeds: number;
  /** The ids of the steps or packs that were taken. */
  taken?: number[];
  /** By supermarket box: the candidate picked for each slot. */
  picks?: Record<number, number[]>;
}

declare module "../../core/state.ts" {
  interface PlayerParts {
    /** The last run of each timed gift, and the deeds counted towards the next. */
    giftRuns: { [Name in AnyGift]?: Run };
    /** The dice in the piggy bank. */
    savedDice: number;
  }
}

export type AnyGift = Gift | Series | "dicePack";

const timings = { ...gifts, ...series, dicePack };

export const giftNames = Object.keys(gifts) as Gift[];

export const secondsLeft = ({ player, now }: Visit, gift: AnyGift) =>
  secondsTo(player.giftRuns[gift]?.endsAt ?? 0, now);

export function startGift({ player, now }: Visit, gift: AnyGift) {
  player.giftRuns[gift] = { startsAt: now, endsAt: now + timings[gift].hours * hour, deeds: 0 };
  if (gift === "piggyBank") player.savedDice = piggyBank.begin;
}

/** Names the gift's last run. An order keeps it, so that a late delivery does not count for a later run. */
export const runOf = ({ player }: Visit, gift: AnyGift) => player.giftRuns[gift]?.startsAt ?? 0;

/** The run that an order names, unless that has ended. */
const liveRun = (visit: Visit, gift: AnyGift, run: number) =>
  run === runOf(visit, gift) && secondsLeft(visit, gift) > 0 ? visit.player.giftRuns[gift] : undefined;

export function endGift(visit: Visit, gift: AnyGift, run: number) {
  const current = liveRun(visit, gift, run);
  if (current) current.endsAt = visit.now;
}

export const taken = ({ player }: Visit, gift: Series) => player.giftRuns[gift]?.taken ?? [];

/** Notes a step or pack of a run as taken; the last of `total` ends the gift. */
export function markTaken(visit: Visit, gift: Series, { id, total, run }: { id: number; total: number; run: number }) {
  const current = liveRun(visit, gift, run);
  if (!current) return;
  current.taken = [...new Set([...taken(visit, gift), id])];
  if (current.taken.length >= total) endGift(visit, gift, run);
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
    // The cool gift starts with a new day, when the client reads everything anyway.
    if (gift !== "coolGift") visit.push(gift === "dicePack" ? "limitGift2:unlock" : "limitGift3:unlock", gift);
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
