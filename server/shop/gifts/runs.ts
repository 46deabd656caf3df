import type { Rewards } from "#core/data/wire.ts";
import { hour, secondsTo } from "../../core/clock.ts";
import type { Deed } from "../../core/deeds.ts";
import type { Leftovers } from "../../core/leftovers.ts";
import type { Visit } from "../../core/visit.ts";
import { sumRewards } from "../../core/wallet.ts";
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

/** Notes a step or pack of a run as taken; the last of `total` ends the gift. Returns false when the run is over. */
export function markTaken(visit: Visit, gift: Series, { id, total, run }: { id: number; total: number; run: number }) {
  const current = liveRun(visit, gift, run);
  if (!current) return false;
  current.taken = [...new Set([...taken(visit, gift), id])];
  if (current.taken.length >= total) endGift(visit, gift, run);
  return true;
}

interface LadderStep {
  id: number;
  /** Empty for a free step. */
  orderId: string;
}

/** The free steps that a bought step has opened: all up to the next one with a price. */
export function stepsBehind<S extends LadderStep>(steps: readonly S[], bought: S): S[] {
  const behind = steps.slice(steps.indexOf(bought) + 1);
  const next = behind.findIndex(({ orderId }) => orderId);
  return next < 0 ? behind : behind.slice(0, next);
}

/** Free steps are part of what was paid for the step before them, so they outlast the offer. */
export const stepLeftovers = <S extends LadderStep>(
  gift: Series,
  steps: readonly S[],
  rewardsOf: (step: S) => Rewards,
): Leftovers => ({
  until: ({ player }) => player.giftRuns[gift]?.endsAt ?? 0,
  take: (visit) => {
    const got = taken(visit, gift);
    const bought = steps.findLast(({ id, orderId }) => orderId && got.includes(id));
    const due = bought ? stepsBehind(steps, bought).filter(({ id }) => !got.includes(id)) : [];
    for (const { id } of due) markTaken(visit, gift, { id, total: steps.length, run: runOf(visit, gift) });
    return sumRewards(due.map(rewardsOf));
  },
  letter: { title: "mail45", content: "mail_giftSteps" },
});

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
