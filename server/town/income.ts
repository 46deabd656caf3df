import { minute } from "../core/clock.ts";
import { sumBy, sumOf } from "../core/numbers.ts";
import { staff } from "../shop/privileges/tables.ts";
import type { Island, Shop, Town } from "./state.ts";
import { away, tillMinutes } from "./tables/income.ts";
import { roll } from "./tables/shops.ts";
import { baseOf, bonusOf, buffBonus, planOf, shopPlan, withBonus } from "./values.ts";

/** The bonus of the running advert buffs, in percent. */
const buffsAt = ({ buffs }: Island, now: number) =>
  sumBy(buffs, ({ type, until }) => (until > now ? buffBonus[type] : 0));

/** A shop's base income and its lasting bonus at a moment. The town manager adds a place and some percent; goods double it. */
function ratesAt(island: Island, shop: Shop, at: number) {
  const skills = (island.managedUntil ?? 0) > at ? staff.manager.skills : { addPrice: 0, addBuildCapacity: 0 };
  const base = baseOf(shopPlan(island, shop.id), shop, skills.addBuildCapacity);
  const factor = (shop.goodsUntil ?? 0) > at ? 2 : 1;
  const bonus = bonusOf(island) + skills.addPrice + (island.staffBonus ?? 0) + (shop.goldPet?.percent ?? 0);
  return { base: base * factor, bonus };
}

export function shopSpeed(island: Island, shop: Shop, now: number): number {
  if (!shop.isOpen) return 0;
  const { base, bonus } = ratesAt(island, shop, now);
  return withBonus(base, bonus + buffsAt(island, now));
}

export const longestAwaySeconds = ({ extraAwayMinutes = 0, awayBonus }: Town) =>
  withBonus((away.maxMinutes + extraAwayMinutes) * 60, awayBonus?.time ?? 0);

export const islandSpeed = (island: Island, now: number) => sumBy(island.shops, (shop) => shopSpeed(island, shop, now));

/** What a change would add to an island's income per minute. */
export const gainOf = (island: Island, change: Partial<Island>, now: number) =>
  islandSpeed({ ...island, ...change }, now) - islandSpeed(island, now);

/** The town's income per minute. A fire does not lower it: it is what rankings and new shops go by. */
export const speedOf = ({ islands }: Town, now: number) => sumBy(islands, (island) => islandSpeed(island, now));

/** What a dice roll earns on average. */
export function rollWorth(town: Town) {
  const island = town.islands.at(-1)!;
  const { shops } = planOf(island);
  const next = shops[island.shops.filter(({ isOpen }) => isOpen).length] ?? shops.at(-1)!;
  const gold = next.worth * roll.worth + speedOf(town, Number.POSITIVE_INFINITY) * roll.minutes;
  return { gold: Math.round(gold), wood: roll.wood };
}

/** What a shop has earned between two moments. It is closed from a fire to the end of its repair. */
function earned(island: Island, shop: Shop, from: number, to: number): number {
  const opens = shop.harm ? shop.harm.fixedAt || to : from;
  const start = Math.max(from, opens);
  if (!shop.isOpen || start >= to) return 0;
  const change = [island.managedUntil ?? 0, shop.goodsUntil ?? 0].find((at) => start < at && at < to);
  if (change) return earned(island, shop, start, change) + earned(island, shop, change, to);
  const { base, bonus } = ratesAt(island, shop, start);
  const usual = withBonus(base, bonus);
  const more = island.buffs.map(({ type, until }) => {
    const time = Math.max(0, Math.min(until, to) - start);
    return (withBonus(base, bonus + buffBonus[type]) - usual) * time;
  });
  return (usual * (to - start) + sumOf(more)) / minute;
}

/** How much a shop's till can hold. */
export const tillLimit = (island: Island, shop: Shop, now: number) => shopSpeed(island, shop, now) * tillMinutes;

/**
 * Accrues the income up to now: into the tills while the player is online, otherwise into the offline income, up to its
 * limit. Must run before anything changes that the income depends on.
 */
export function countIncome(town: Town, now: number) {
  const from = Math.min(town.countedAt, now);
  const isAway = now - town.seenAt > away.minMinutes * minute;
  const left = isAway ? Math.max(from, town.seenAt) : now;
  // Only a payout resets the time, and there is no payout for less than a coin.
  if (town.away.gold < 1) town.away.seconds = 0;
  const goldBefore = town.away.gold;
  const limit = longestAwaySeconds(town) - town.away.seconds;
  const until = Math.min(now, left + limit * 1000);
  for (const island of town.islands) {
    for (const shop of island.shops) {
      const full = Math.max(shop.till, tillLimit(island, shop, from));
      shop.till = Math.min(full, shop.till + earned(island, shop, from, left));
      town.away.gold += earned(island, shop, left, until) * (1 + (town.awayBonus?.gold ?? 0) / 100);
    }
    endHarms(island, now);
    island.buffs = island.buffs.filter((buff) => buff.until > now);
  }
  if (town.away.gold > goldBefore) town.away.seconds += (until - left) / 1000;
  town.countedAt = now;
}

/** Clears the damage whose repair has ended. */
function endHarms({ shops, facilities }: Island, now: number) {
  for (const building of [...shops, ...facilities]) {
    if (building.harm?.fixedAt && building.harm.fixedAt <= now) building.harm = null;
  }
}
