/*
 * Offers a ladder of steps taken in order and a set of packs bought in any order, each once in a
 * run. Paid steps and packs are products whose terms name the run, free steps are claimed by a
 * call, and steps of both kinds meet in `takeStep`. What is taken is noted in the player's run,
 * from which the records are then built.
 */
import type { PaidBlock, Rewards } from "#core/data/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { asPreview, flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, sumRewards } from "../../core/wallet.ts";
import type { Product } from "../products.ts";
import { markTaken, runOf, secondsLeft, stepLeftovers, stepsBehind, taken } from "./runs.ts";
import { boostPacks, comeOnSteps } from "./tables.ts";

type Step = (typeof comeOnSteps)[number];

/**
 * Undefined when the time is over or every step is taken.
 */
const nextStep = (visit: Visit) =>
  secondsLeft(visit, "comeOnGift") > 0
    ? comeOnSteps.find(({ id }) => !taken(visit, "comeOnGift").includes(id))
    : undefined;

/**
 * While a step is still due, all steps are listed, the taken ones with `got` set. The dot shows
 * only when the next step is free.
 */
export function comeOnGift(visit: Visit): PaidBlock["comeOnGift"] {
  const next = nextStep(visit);
  if (!next) return null;
  return {
    endRemain: secondsLeft(visit, "comeOnGift"),
    dot: next.orderId ? 0 : 1,
    rewardsList: comeOnSteps.map((step) => ({ ...step, got: flagOf(taken(visit, "comeOnGift").includes(step.id)) })),
  };
}

/**
 * A step holds one kind of reward: type "diamond" with val 300 becomes { diamond: 300 }.
 */
const rewardsOf = ({ type, val }: Step): Rewards => ({ [type]: val });

/**
 * Marking comes first, so that the returned record already shows the following step. If the run is
 * over, marking fails and the free steps up to the next paid one are granted as well: a late step
 * 4 followed by a free 5 and a paid 6 brings 4 and 5.
 */
function takeStep(visit: Visit, step: Step, run: number) {
  const isInTime = markTaken(visit, "comeOnGift", { id: step.id, total: comeOnSteps.length, run });
  const steps = isInTime ? [step] : [step, ...stepsBehind(comeOnSteps, step)];
  return { ...grant(visit, sumRewards(steps.map(rewardsOf))), comeOnGift: comeOnGift(visit) };
}

/**
 * A bought pack stays in the list with `remainCnt` 0 until the run ends, either by time or with
 * the last pack.
 */
function boostCompetition(visit: Visit): PaidBlock["boostCompetition"] {
  const endRemain = secondsLeft(visit, "boostCompetition");
  const list = boostPacks.map(({ rewards, ...pack }) => ({
    ...pack,
    endRemain,
    rewardsPre: asPreview(rewards),
    remainCnt: taken(visit, "boostCompetition").includes(pack.id) ? 0 : 1,
  }));
  return endRemain > 0 ? { endRemain, list } : null;
}

const stepProduct = (step: Step): Product<number> => ({
  id: step.orderId,
  price: step.price,
  // Comparing objects works because `nextStep` returns an element of the same list that the
  // products are made from.
  isOnSale: (visit) => nextStep(visit) === step,
  terms: (visit) => runOf(visit, "comeOnGift"),
  deliver: (visit, run) => takeStep(visit, step, run),
});

const boostProduct = ({ id, orderId, price, rewards }: (typeof boostPacks)[number]): Product<number> => ({
  id: orderId,
  price,
  isOnSale: (visit) => secondsLeft(visit, "boostCompetition") > 0 && !taken(visit, "boostCompetition").includes(id),
  terms: (visit) => runOf(visit, "boostCompetition"),
  deliver: (visit, run) => {
    // The result is not needed, since a pack brings the same rewards in time or late. A late
    // delivery marks nothing in a newer run.
    markTaken(visit, "boostCompetition", { id, total: boostPacks.length, run });
    return { ...grant(visit, rewards), boostCompetition: boostCompetition(visit) };
  },
});

/** The come-on gift, whose steps are taken in order, and the boost packs, which are bought in any. */
export const giftSeries = {
  products: [...comeOnSteps.filter(({ orderId }) => orderId).map(stepProduct), ...boostPacks.map(boostProduct)],

  leftovers: [stepLeftovers("comeOnGift", comeOnSteps, rewardsOf)],

  login: (visit) => ({ paid: { comeOnGift: comeOnGift(visit), boostCompetition: boostCompetition(visit) } }),

  handlers: {
    "/paid/limit-gift/show-come-on-gift": (visit) => ({ comeOnGift: comeOnGift(visit) }),
    "/paid/limit-gift/show-boost-competition": (visit) => ({ boostCompetition: boostCompetition(visit) }),
    "/paid/limit-gift/got-come-on-gift-rewards": (visit, { id }) => {
      const step = byId(comeOnSteps, id);
      // This is checked before the time, so a repeated claim gets the same answer after the end.
      if (taken(visit, "comeOnGift").includes(step.id)) throw new Refusal("ui_pets203");
      if (!secondsLeft(visit, "comeOnGift")) throw new Refusal("pay_ended");
      // A free step behind an unpaid one is refused too: with step 1 taken and step 2 for sale,
      // `nextStep` is still 2 when step 3 is claimed.
      if (step.orderId || step !== nextStep(visit)) throw new Refusal("ui_shop104");
      return takeStep(visit, step, runOf(visit, "comeOnGift"));
    },
  },
} satisfies Feature;
