/*
 * Keeps the player's row of waiting orders full, finds the ones the board can serve, and counts
 * those that are finished. The upkeep tops up the row through fillOrders, and a replayed batch
 * compares the ready orders before and after its moves to decide on the hint. Two counters in the
 * merge state drive it: orders made gives ids and discounts, orders done sets difficulty and
 * chests.
 */
import { chestType, isMovable, itemOf, servingKeys } from "#merge/rules/items.ts";
import type { MergeItem, MergeOrder } from "#merge/rules/types.ts";
import { sumBy } from "../core/numbers.ts";
import { asList } from "../core/replies.ts";
import type { Visit } from "../core/visit.ts";
import { scaledPrize } from "../town/prizes.ts";
import { tradeOf } from "./producers.ts";
import { orders } from "./tables/board.ts";
import { salePrices, trades } from "./tables/chains.ts";

/** Customers ask only for goods that the player can make. */
function drawNeeds({ player: { merge }, random }: Visit): MergeItem[] {
  // Bagged producers count as well as those on the board; other items and empty bag slots drop out
  // because tradeOf finds no trade for them.
  const owned = [...Object.values(merge.state.board).filter(isMovable), ...merge.state.bags.list];
  // The first chain is put in regardless, so the pool is not empty even for a player without a
  // producer.
  const types = [trades[0]!.goods, ...owned.flatMap((item) => tradeOf(item)?.goods ?? [])];
  // After 17 finished orders this is 3 + 2 = 5; from 40 on it stays at 8, the length of a goods
  // chain.
  const highest = Math.min(salePrices.length, orders.highestLvl + Math.floor(merge.ordersDone / orders.ordersPerLevel));
  // The Set gives each chain an equal chance, however many of its producers the player owns.
  const draw = () => ({ type: random.pick([...new Set(types)]), lvl: random.whole(orders.lowestLvl, highest) });
  return random.chance(orders.twoNeedsChance) ? [draw(), draw()] : [draw()];
}

function newOrder(visit: Visit): MergeOrder {
  const id = ++visit.player.merge.ordersMade;
  const needs = id === 1 ? orders.first.map(itemOf) : drawNeeds(visit);
  // Each level doubles the worth, as two items merge into one: a level 3 need counts 4, so 4
  // hearts and 1200 gold before scaling. It is taken from the full needs, which is why a
  // discounted order pays the same. Drawn needs start at level 2, so the discount leaves at least
  // level 1.
  const worth = sumBy(needs, ({ lvl }) => 2 ** (lvl - 1));
  const isDiscounted = id % orders.discountEvery === 0;
  return {
    id,
    uuid: id,
    need: isDiscounted ? needs.map(({ type, lvl }) => ({ type, lvl: lvl - 1 })) : needs,
    rewardsList: asList(scaledPrize(visit, { heart: orders.pay.heart * worth, gold: orders.pay.gold * worth })),
    discount: isDiscounted ? orders.discount : 0,
    icon: (id % orders.customers) + 1,
  };
}

export function fillOrders(visit: Visit) {
  const waiting = visit.player.merge.state.orders;
  while (waiting.length < orders.atOnce) waiting.push(newOrder(visit));
}

/** The ids of the orders that the board can serve. */
export const readyOrders = ({ player: { merge } }: Visit) =>
  merge.state.orders.filter((order) => servingKeys(merge.state, order).every(Boolean)).map(({ id }) => id);

/** Whether a beginner is to be shown an order that has become ready. */
export const needsOrderHint = (visit: Visit, readyBefore: number[]) =>
  visit.player.merge.ordersDone < orders.hinted && readyOrders(visit).some((id) => !readyBefore.includes(id));

export function countOrder(visit: Visit) {
  const { merge } = visit.player;
  visit.did("mergeOrder");
  // This count also feeds the highest level in drawNeeds, so it must rise once for each finished
  // order.
  if (++merge.ordersDone % orders.chestEvery === 0)
    merge.state.mergeRewardBoxes.push({ type: chestType, lvl: visit.random.pick(orders.chestLevels) });
}
