import type { MergeProgress } from "#merge/wire.ts";
import { leftToday } from "../core/today.ts";
import type { Visit } from "../core/visit.ts";
import { readyOrders } from "./orders.ts";
import { byVideo } from "./tables/supplies.ts";
import { isEnergyFull } from "./upkeep.ts";

/** The names of the day's counters. */
export const counters = { video: "mergeEnergyVideo", diamonds: "mergeEnergyDiamonds", gift: "mergeFreeGift" };

export const hasFreeEnergy = (visit: Visit) => leftToday(visit, counters.video, byVideo.freePerDay) > 0;
export const hasFreeGift = (visit: Visit) => leftToday(visit, counters.gift, 1) > 0;

/** 1 while an order can be claimed, a box waits, or the energy panel has something for free; else 2 at full energy. */
export function mergeDotOf(visit: Visit): number {
  const { state } = visit.player.merge;
  const hasClaim =
    state.mergeRewardBoxes.length > 0 ||
    readyOrders(visit).length > 0 ||
    // Without sales there is no energy panel.
    (hasFreeEnergy(visit) && visit.world.sales.isOpen);
  if (hasClaim) return 1;
  return isEnergyFull(visit) ? 2 : 0;
}

export function progressOf(visit: Visit): MergeProgress {
  const { state, found, lastSeq } = visit.player.merge;
  const dots = { energyDot: Number(hasFreeEnergy(visit)), giftDot: Number(hasFreeGift(visit)) };
  return { ...state, ...dots, mergeUnlockAtlas: found, lastSeq };
}
