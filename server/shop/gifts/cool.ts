/*
 * Shows a ladder of steps to the client and hands them out, free ones through a call and paid ones
 * as products. `nextStep` decides which step is due, and both ways end in `take`, which notes the
 * step in the player's run, grants the rewards and returns the new record.
 */
import type { PaidBlock } from "#core/data/wire.ts";
import { everyWeek, roundIdAt } from "../../core/calendar.ts";
import type { Feature } from "../../core/feature.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, prestigeOf, sumRewards } from "../../core/wallet.ts";
import type { Product } from "../products.ts";
import { markTaken, runOf, secondsLeft, stepLeftovers, stepsBehind, taken } from "./runs.ts";
import { coolGift, coolSteps } from "./tables.ts";

type Step = (typeof coolSteps)[number];

/** Taken steps leave the ladder until it is this short. */
const shortestLadder = 3;

/**
 * Undefined when the time is over, the prestige is too low or no step is left.
 */
function nextStep(visit: Visit) {
  const isOpen = secondsLeft(visit, "coolGift") > 0 && prestigeOf(visit) >= coolGift.prestigeLimit;
  return isOpen ? coolSteps.find(({ id }) => !taken(visit, "coolGift").includes(id)) : undefined;
}

/**
 * The theme follows the week in which the run started, so it does not change in the middle of a
 * run. Without a run the current week counts.
 */
function record(visit: Visit): PaidBlock["coolGift"] {
  const next = nextStep(visit);
  const got = taken(visit, "coolGift");
  const startsAt = runOf(visit, "coolGift");
  // The number of taken steps is the cut, which works because they are taken in order. Of 8 steps,
  // 2 taken leave 6; from 5 taken on, the last 3 stay.
  const steps = startsAt ? coolSteps.slice(Math.min(got.length, coolSteps.length - shortestLadder)) : [];
  return {
    prestigeLimit: coolGift.prestigeLimit,
    dot: flagOf(next && !next.orderId),
    theme: (roundIdAt(everyWeek, startsAt || visit.now) % coolGift.themes) + 1,
    endRemain: secondsLeft(visit, "coolGift"),
    list: steps.map((step) => ({
      costType: step.orderId ? "rmb" : "free",
      costNum: step.price,
      orderId: step.orderId,
      canBuy: flagOf(step === next),
      isGot: flagOf(got.includes(step.id)),
      rewards: step.rewards,
    })),
  };
}

/**
 * After the end the free steps behind a paid one can no longer be claimed, so a late delivery
 * brings them along.
 */
function take(visit: Visit, step: Step, run: number) {
  const isInTime = markTaken(visit, "coolGift", { id: step.id, total: coolSteps.length, run });
  const steps = isInTime ? [step] : [step, ...stepsBehind(coolSteps, step)];
  return { ...grant(visit, sumRewards(steps.map(({ rewards }) => rewards))), coolGift: record(visit) };
}

const product = (step: Step): Product<number> => ({
  id: step.orderId,
  price: step.price,
  isOnSale: (visit) => nextStep(visit) === step,
  terms: (visit) => runOf(visit, "coolGift"),
  deliver: (visit, run) => take(visit, step, run),
});

/** A ladder of free and paid steps that are taken in order. */
export const coolLadder = {
  products: coolSteps.filter(({ orderId }) => orderId).map(product),

  leftovers: [stepLeftovers("coolGift", coolSteps, ({ rewards }) => rewards)],

  login: (visit) => ({ paid: { coolGift: record(visit) } }),

  handlers: {
    "/paid/cool-gift/show": (visit) => ({ coolGift: record(visit) }),
    "/paid/cool-gift/got": (visit) => {
      // `take` does not check the price, so a paid step has to be refused here.
      const step = nextStep(visit);
      if (!step) throw new Refusal("pay_ended");
      if (step.orderId) throw new Refusal("ui_shop104");
      return take(visit, step, runOf(visit, "coolGift"));
    },
  },
} satisfies Feature;
