/*
 * Offers boxes whose contents are chosen before the purchase, while a supermarket run lasts. The
 * choices are stored in the run under the box's id; slotsOf joins them with the goods on offer,
 * and both the reply and the order's terms are read from its result. A purchase therefore needs a
 * choice in every slot first. Delivery marks the box as taken and grants what the terms hold.
 */
import type { PaidBlock, Rewards } from "#core/data/wire.ts";
import type { MarketSlot } from "#shop/gifts/wire.ts";
import type { Feature } from "../../core/feature.ts";
import { byId, json } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { grant, sumRewards } from "../../core/wallet.ts";
import type { Product } from "../products.ts";
import { markTaken, runOf, secondsLeft, taken } from "./runs.ts";
import { marketBoxes } from "./tables.ts";

type Box = (typeof marketBoxes)[number];

/**
 * A box sells once in a run, and the record shows this as a remainCnt of 1 or 0.
 */
const isOnSale = (visit: Visit, { id }: Box) =>
  secondsLeft(visit, "supermarket") > 0 && !taken(visit, "supermarket").includes(id);

const slotsOf = ({ player }: Visit, box: Box): MarketSlot[] =>
  box.slots.map(({ quality, goods }, index) => {
    // Slot 2 offers the ids 201, 202 and so on, in the key order of goods. Reordering those keys
    // would change what a stored choice means. Counts grow with the box: 60 diamonds at size 4
    // become 240.
    const id = index + 1;
    return {
      id,
      quality,
      chooseId: player.giftRuns.supermarket?.picks?.[box.id]?.[index] ?? 0,
      rewardsPre: Object.entries(goods).map(([type, cnt], place) => ({
        id: id * 100 + place + 1,
        type,
        cnt: cnt * box.size,
      })),
    };
  });

function record(visit: Visit): PaidBlock["supermarket"] {
  const endRemain = secondsLeft(visit, "supermarket");
  if (!endRemain) return null;
  const list = marketBoxes.map((box) => {
    const { id, orderId, price, originalPrice } = box;
    return { id, orderId, price, originalPrice, remainCnt: flagOf(isOnSale(visit, box)), items: slotsOf(visit, box) };
  });
  return { endRemain, list };
}

/**
 * An open slot has chooseId 0, which matches no reward, so the order is refused.
 */
function pickedReward({ chooseId, rewardsPre }: MarketSlot): Rewards {
  const pick = rewardsPre.find(({ id }) => id === chooseId);
  if (!pick) throw new Refusal("gift_pickFirst");
  return { [pick.type]: pick.cnt };
}

const product = (box: Box): Product<{ run: number; rewards: Rewards }> => ({
  id: box.orderId,
  price: box.price,
  isOnSale: (visit) => isOnSale(visit, box),
  // The rewards are fixed when the order is placed, so later choices don't alter a paid one. Box 3
  // has two precious slots that may hold the same type, hence the sum.
  terms: (visit) => ({ run: runOf(visit, "supermarket"), rewards: sumRewards(slotsOf(visit, box).map(pickedReward)) }),
  deliver: (visit, { run, rewards }) => {
    markTaken(visit, "supermarket", { id: box.id, total: marketBoxes.length, run });
    return { ...grant(visit, rewards), supermarket: record(visit) };
  },
});

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;

/** Three boxes whose contents the player picks, slot by slot. */
export const supermarket = {
  products: marketBoxes.map(product),

  login: (visit) => ({ paid: { supermarket: record(visit) } }),

  handlers: {
    "/paid/limit-gift/show-supermarket": (visit) => ({ supermarket: record(visit) }),
    "/paid/limit-gift/choose-supermarket-reward": (visit, { itemId, chooseIds }) => {
      const box = byId(marketBoxes, itemId);
      const chosen = json(chooseIds, isObject);
      const run = visit.player.giftRuns.supermarket;
      if (!run || !isOnSale(visit, box)) throw new Refusal("pay_ended");
      const picks = slotsOf(visit, box).map(({ id, rewardsPre }) => {
        const pick = rewardsPre.find((candidate) => candidate.id === chosen[id]);
        // An explicit 0 leaves the slot open; a missing or unknown id is refused.
        if (!pick && chosen[id] !== 0) throw new Refusal("tips16");
        return pick?.id ?? 0;
      });
      // Written after all slots have passed, so a refusal keeps the old choices. Those of other
      // boxes are carried over.
      run.picks = { ...run.picks, [box.id]: picks };
      return { supermarket: record(visit) };
    },
  },
} satisfies Feature;
