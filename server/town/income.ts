import { minute } from "../core/clock.ts";
import { sumBy } from "../core/numbers.ts";
import { staff } from "../shop/privileges/tables.ts";
import type { Harm, Island, Shop, Town } from "./state.ts";
import { away, tillMinutes } from "./tables/income.ts";
import { roll } from "./tables/shops.ts";
import { baseOf, bonusOf, buffBonus, openIn, planOf, shopPlan, withBonus } from "./values.ts";

/** How many times the income is multiplied by the running advert buffs. */
export const buffsAt = ({ buffs }: Pick<Island, "buffs">, at: number) =>
  buffs.reduce((factor, { type, until }) => (until > at ? factor * (1 + buffBonus[type] / 100) : factor), 1);

/** What a hired town manager brings to every shop of an island. */
export const managerAt = ({ managedUntil = 0 }: Island, at: number) =>
  managedUntil > at ? staff.manager.skills : { addPrice: 0, addBuildCapacity: 0 };

/**
 * A shop's base income at a moment, and what raises it, in percent. The town manager adds a place and some percent; goods
 * and buffs multiply the whole. `petWorth` is what a pet with a bonus of 100 % would bring.
 */
export function ratesAt(island: Island, shop: Shop, at: number) {
  const skills = managerAt(island, at);
  const base = baseOf(shopPlan(island, shop.id), shop, skills.addBuildCapacity);
  const goods = (shop.goodsUntil ?? 0) > at ? 2 : 1;
  const [pet, manager] = [shop.goldPet?.percent ?? 0, skills.addPrice];
  const lasting = bonusOf(island) + (island.staffBonus ?? 0) + pet + manager;
  const times = buffsAt(island, at) * goods;
  const total = (100 + lasting) * times - 100;
  return { base, pet, manager, other: total - pet - manager, total, petWorth: base * times };
}

export function shopSpeed(island: Island, shop: Shop, now: number): number {
  if (!shop.isOpen) return 0;
  const { base, total } = ratesAt(island, shop, now);
  return withBonus(base, total);
}

export const longestAwaySeconds = ({ extraAwayMinutes = 0, awayBonus }: Town) =>
  withBonus((away.maxMinutes + extraAwayMinutes) * 60, awayBonus?.time ?? 0);

export const islandSpeed = (island: Island, now: number) => sumBy(island.shops, (shop) => shopSpeed(island, shop, now));

/** What a change would add to an island's income per minute. */
export const gainOf = (island: Island, change: Partial<Island>, now: number) =>
  islandSpeed({ ...island, ...change }, now) - islandSpeed(island, now);

/** The town's income per minute. A fire does not lower it: it is what rankings and new shops go by. */
export const speedOf = ({ islands }: Town, now: number) => sumBy(islands, (island) => islandSpeed(island, now));

/** The same without what runs out: adverts, goods and the town manager. */
export const lastingSpeed = (town: Town) => speedOf(town, Number.POSITIVE_INFINITY);

/** What a dice roll earns on average. */
export function rollWorth(town: Town) {
  const island = town.islands.at(-1)!;
  const { shops } = planOf(island);
  const next = shops[openIn(island).length] ?? shops.at(-1)!;
  const gold = next.worth * roll.worth + lastingSpeed(town) * roll.minutes;
  return { gold: Math.round(gold), wood: roll.wood };
}

const harmEnd = ({ fixedAt, endsAt = 0 }: Harm) => fixedAt || endsAt;

/** What a shop has earned between two moments. It is closed from a fire to its end. */
function earned(island: Island, shop: Shop, from: number, to: number): number {
  const opens = shop.harm ? harmEnd(shop.harm) : from;
  const start = Math.max(from, opens);
  if (!shop.isOpen || start >= to) return 0;
  const ends = [island.managedUntil ?? 0, shop.goodsUntil ?? 0, ...island.buffs.map(({ until }) => until)];
  const change = ends.find((at) => start < at && at < to);
  if (change) return earned(island, shop, start, change) + earned(island, shop, change, to);
  return (shopSpeed(island, shop, start) * (to - start)) / minute;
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
  if (town.away.gold < 1) Object.assign(town.away, { seconds: 0, absence: 0, burnt: {} });
  const goldBefore = town.away.gold;
  const limit = longestAwaySeconds(town) - town.away.seconds;
  const until = Math.min(now, left + limit * 1000);
  const burnt = (town.away.burnt ??= {});
  const share = 1 + (town.awayBonus?.gold ?? 0) / 100;
  for (const island of town.islands) {
    for (const shop of island.shops) {
      const full = Math.max(shop.till, tillLimit(island, shop, from));
      shop.till = Math.min(full, shop.till + earned(island, shop, from, left));
      const gold = earned(island, shop, left, until) * share;
      town.away.gold += gold;
      const missed = shop.harm ? earned(island, { ...shop, harm: null }, left, until) * share - gold : 0;
      const { name } = shopPlan(island, shop.id);
      if (missed > 0) burnt[name] = (burnt[name] ?? 0) + missed;
    }
    endHarms(island, now);
    island.buffs = island.buffs.filter((buff) => buff.until > now);
  }
  if (town.away.gold > goldBefore) town.away.seconds += (until - left) / 1000;
  town.away.absence = (town.away.absence ?? town.away.seconds) + (now - left) / 1000;
  town.countedAt = now;
}

/** Clears the damage that is over. */
function endHarms({ shops, facilities }: Island, now: number) {
  for (const building of [...shops, ...facilities]) {
    if (building.harm && harmEnd(building.harm) <= now) building.harm = null;
  }
}
