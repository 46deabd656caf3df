import type { PaidBlock } from "#core/data/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import type { Product } from "../products.ts";
import { endGift, secondsLeft } from "./runs.ts";
import { boostPacks, comeOnSteps, type Series } from "./tables.ts";

type Step = (typeof comeOnSteps)[number];

const taken = ({ player }: Visit, gift: Series) => player.giftRuns[gift]?.taken ?? [];

/** Notes a step or pack as taken; the last of `total` ends the gift. */
function markTaken(visit: Visit, gift: Series, id: number, total: number) {
  const run = visit.player.giftRuns[gift];
  if (!run || secondsLeft(visit, gift) <= 0) return;
  run.taken = [...new Set([...taken(visit, gift), id])];
  if (run.taken.length >= total) endGift(visit, gift);
}

const nextStep = (visit: Visit) =>
  secondsLeft(visit, "comeOnGift") > 0
    ? comeOnSteps.find(({ id }) => !taken(visit, "comeOnGift").includes(id))
    : undefined;

function comeOnGift(visit: Visit): PaidBlock["comeOnGift"] {
  const next = nextStep(visit);
  if (!next) return null;
  return {
    endRemain: secondsLeft(visit, "comeOnGift"),
    dot: next.orderId ? 0 : 1,
    rewardsList: comeOnSteps.map((step) => ({ ...step, got: taken(visit, "comeOnGift").includes(step.id) ? 1 : 0 })),
  };
}

function takeStep(visit: Visit, { id, type, val }: Step) {
  markTaken(visit, "comeOnGift", id, comeOnSteps.length);
  return { ...grant(visit, { [type]: val }), comeOnGift: comeOnGift(visit) };
}

function boostCompetition(visit: Visit): PaidBlock["boostCompetition"] {
  const endRemain = secondsLeft(visit, "boostCompetition");
  const list = boostPacks.map(({ rewards, ...pack }) => ({
    ...pack,
    endRemain,
    rewardsPre: Object.entries(rewards).map(([type, cnt], index) => ({ id: index + 1, type, cnt })),
    remainCnt: taken(visit, "boostCompetition").includes(pack.id) ? 0 : 1,
  }));
  return endRemain > 0 ? { endRemain, list } : null;
}

const stepProduct = (step: Step): Product => ({
  id: step.orderId,
  price: step.price,
  isOnSale: (visit) => nextStep(visit) === step,
  deliver: (visit) => takeStep(visit, step),
});

const boostProduct = ({ id, orderId, price, rewards }: (typeof boostPacks)[number]): Product => ({
  id: orderId,
  price,
  isOnSale: (visit) => secondsLeft(visit, "boostCompetition") > 0 && !taken(visit, "boostCompetition").includes(id),
  deliver: (visit) => {
    markTaken(visit, "boostCompetition", id, boostPacks.length);
    return { ...grant(visit, rewards), boostCompetition: boostCompetition(visit) };
  },
});

/** The come-on gift, whose steps are taken in order, and the boost packs, which are bought in any. */
export const giftSeries = {
  products: [...comeOnSteps.filter(({ orderId }) => orderId).map(stepProduct), ...boostPacks.map(boostProduct)],

  login: (visit) => ({ paid: { comeOnGift: comeOnGift(visit), boostCompetition: boostCompetition(visit) } }),

  handlers: {
    "/paid/limit-gift/show-come-on-gift": (visit) => ({ comeOnGift: comeOnGift(visit) }),
    "/paid/limit-gift/show-boost-competition": (visit) => ({ boostCompetition: boostCompetition(visit) }),
    "/paid/limit-gift/got-come-on-gift-rewards": (visit, { id }) => {
      const step = byId(comeOnSteps, id);
      if (step.orderId || step !== nextStep(visit)) throw new Refusal("ui_shop104");
      return takeStep(visit, step);
    },
  },
} satisfies Feature;
