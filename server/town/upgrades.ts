/*
 * Raises a shop's output, capacity and renovations for gold or wood and grants prestige in return.
 * The three depend on each other: output stops at the end of its stage, a renovation needs that
 * end to be reached and opens the next stage, and capacity needs a certain output. Clients send
 * the level they started from, so a request that is sent twice does not pay twice. The changes run
 * inside `grow`, and the shop's record is made after them.
 */
import type { Handlers } from "../core/feature.ts";
import { byId, whole } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { charge, grant } from "../core/wallet.ts";
import { loweredBy } from "../games/cards/effects.ts";
import { grow } from "./growth.ts";
import { shopRecord } from "./shopRecord.ts";
import type { Island, Shop } from "./state.ts";
import { capacity, output, renovations } from "./tables/shops.ts";
import { capacityCost, hasStageEnded, outputCost, outputPrestige, shopPlan } from "./values.ts";
import { islandNamed } from "./visit.ts";

/**
 * The level at which the last stage ends, used as the upper bound for the levels in one request.
 */
const mostAtOnce = output.stages.at(-1)!;

function openShop(island: Island, buildId: string | undefined): Shop {
  const shop = byId(island.shops, buildId);
  if (!shop.isOpen) throw new Refusal("tips2");
  return shop;
}

/**
 * How many levels a request still asks for. It counts from the level that the client knows; any above that were applied
 * by a request whose reply was lost.
 */
export function levelsLeft(level: number, fromLvl: string | undefined, count: number): number {
  // At level 7, a request for 3 levels from 5 still asks for 1, as 5 + 3 - 7 = 1. A request for 1
  // level from 5 gives -1, which becomes 0.
  return Math.max(0, whole(fromLvl, 0, level) + count - level);
}

/** The client has applied the levels already. As many as the player can pay are confirmed; the reply says how many. */
function raiseOutput(visit: Visit, island: Island, shop: Shop, levels: number) {
  const plan = shopPlan(island, shop.id);
  let gold = 0;
  let prestige = 0;
  let raised = 0;
  // The stage is checked anew for each level, because `shop.output` rises within the loop. A
  // request that reaches past the stage is cut short, not refused.
  for (; raised < levels && !hasStageEnded(shop); raised++) {
    const cost = outputCost(plan, shop.output);
    // Keeps the sum within what the player holds, so the single charge below can be met. With 250
    // gold and costs of 100, 110 and 120, two levels are raised for 210.
    if (gold + cost > (visit.player.bag.gold ?? 0)) break;
    gold += cost;
    shop.output++;
    // Judged by the level just reached, whereas the cost was that of the level before it.
    prestige += outputPrestige(shop.output);
  }
  // Raising nothing is no error: the reply shows the unchanged level and the client corrects
  // itself.
  if (!raised) return;
  charge(visit, { gold });
  grant(visit, { prestige });
  visit.did("upgradeShop", raised);
}

function raiseCapacity(visit: Visit, island: Island, shop: Shop) {
  const next = shop.capacity + 1;
  if (next > capacity.max) throw new Refusal("ui_build20");
  // The output that the next capacity level requires; it is passed to the refusal for its text.
  const level = capacity.needs(next);
  if (shop.output < level) throw new Refusal("ui_build59", { 1: level });
  // Takes the current level, since `capacityCost` gives the price of the level after it.
  charge(visit, { gold: capacityCost(shopPlan(island, shop.id), shop.capacity) });
  shop.capacity = next;
  grant(visit, { prestige: capacity.prestige });
  visit.did("upgradeShop");
}

function renovate(visit: Visit, shop: Shop) {
  // The number of renovations done is also the index of the next one. After the last there is no
  // entry, and the request is refused.
  const renovation = renovations[shop.renovations];
  if (!renovation || !hasStageEnded(shop)) throw new Refusal("tips11");
  charge(visit, {
    wood: loweredBy(visit.player, "cheaperRenovation", renovation.wood),
  });
  // Also moves the shop to its next output stage, so `hasStageEnded` must be checked before this.
  shop.renovations++;
  grant(visit, { prestige: renovation.prestige });
  visit.did("extendShop");
  return grant(visit, renovation.gift);
}

/** Upgrading open shops. */
export const upgrades = {
  "/island/show-build": (visit, { islandId, buildId }) => {
    const island = islandNamed(visit, islandId);
    // Uses `byId` instead of `openShop`, so a shop that is not open yet can be looked at too.
    return shopRecord(visit, island, byId(island.shops, buildId));
  },

  "/island/upgrade-build": (visit, { islandId, buildId, type, fromLvl, upgradeLvl }) => {
    if (type !== "output" && type !== "capacity") throw new Refusal("tips16");
    const island = islandNamed(visit, islandId);
    const shop = openShop(island, buildId);
    return grow(visit, () => {
      if (type === "output") {
        raiseOutput(visit, island, shop, levelsLeft(shop.output, fromLvl, whole(upgradeLvl, 1, mostAtOnce)));
      } else if (levelsLeft(shop.capacity, fromLvl, 1)) raiseCapacity(visit, island, shop);
      return { build: shopRecord(visit, island, shop) };
    });
  },

  "/island/extend": (visit, { islandId, buildId, fromLvl }) => {
    const island = islandNamed(visit, islandId);
    const shop = openShop(island, buildId);
    return grow(visit, () => {
      // When the renovation was already applied, nothing is charged or given again and only the
      // record is sent.
      const granted = levelsLeft(shop.renovations, fromLvl, 1) ? renovate(visit, shop) : {};
      return { ...granted, build: shopRecord(visit, island, shop) };
    });
  },
} satisfies Handlers;
