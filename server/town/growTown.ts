import { clamp, sumBy } from "../core/numbers.ts";
import type { Visit } from "../core/visit.ts";
import { prestigeOf } from "./heyday.ts";
import { countIncome, speedOf } from "./income.ts";
import { type Island, newIsland, newShop, newTown, type Shop, type Town } from "./state.ts";
import { typicalGrowth } from "./tables/progress.ts";
import { facilities, facilityPlans, harbour } from "./tables/services.ts";
import { capacity, islandPlans, output, type ShopPlan } from "./tables/shops.ts";
import { planOf } from "./values.ts";

const shopsBefore = (islandId: number) => sumBy(islandPlans.slice(0, islandId - 1), ({ shops }) => shops.length);

/** The first shop's age when the last one has reached its last level. */
const fullAge = shopsBefore(islandPlans.length + 1) - 1 + typicalGrowth.facilityDoneAt;

/** The progress at which a town has just opened a shop. */
export const progressAtShop = (islandId: number, shopId: number) =>
  (shopsBefore(islandId) + shopId - 1 + (typicalGrowth.opensAt + 1) / 2) / fullAge;

/** Interpolates a whole number between `first` and `last`; `share` runs from 0 to 1. */
const levelAt = (share: number, first: number, last: number) => first + Math.floor(clamp(share, 0, 1) * (last - first));

function growShop(shop: Shop, plan: ShopPlan, age: number) {
  const { opensAt, shopDoneAt } = typicalGrowth;
  const steps = plan.steps.slice(0, levelAt(age / opensAt, 0, plan.steps.length));
  shop.steps = [...new Set([...shop.steps, ...steps.map(({ id }) => id)])];
  if (age < opensAt) return;
  shop.isOpen = true;
  shop.output = Math.max(shop.output, levelAt((age - opensAt) / (shopDoneAt - opensAt), 1, output.stages.at(-1)!));
  shop.renovations = Math.max(shop.renovations, output.stages.filter((end) => end < shop.output).length);
  while (shop.capacity < capacity.max && capacity.needs(shop.capacity + 1) <= shop.output) shop.capacity++;
}

function growIsland(island: Island, age: number) {
  const { facilityDoneAt, harbourDoneAt } = typicalGrowth;
  for (const [index, plan] of planOf(island).shops.entries()) {
    if (age >= index) growShop((island.shops[index] ??= newShop(plan.id)), plan, age - index);
  }
  for (const { id, needBuild } of facilityPlans.filter(({ needBuild }) => age >= needBuild)) {
    const level = levelAt((age - needBuild) / (facilityDoneAt - 1), 0, facilities.maxLevel);
    const built = island.facilities.find((facility) => facility.id === id);
    if (built) built.level = Math.max(built.level, level);
    else island.facilities.push({ id, level, harm: null });
  }
  const level = levelAt(age / harbourDoneAt, 1, harbour.stages.at(-1)!);
  island.dispatch = Math.max(island.dispatch, level);
  island.berths = Math.max(island.berths, level);
}

function growIslands(town: Town, progress: number, now: number) {
  for (const [index, { id }] of islandPlans.entries()) {
    const age = progress * fullAge - shopsBefore(id);
    if (age >= 0) growIsland((town.islands[index] ??= newIsland(id, now)), age);
  }
  town.islandId = town.islands.length;
}

const townPrestige = ({ islands }: Town) => sumBy(islands, prestigeOf);

/**
 * Builds a town up to a progress between 0 (a new mayor) and 1 (all islands finished), free of charge, and adds the
 * prestige that this work brings. Nothing is torn down, damage stays, and no deeds are reported.
 */
export function growTown({ player: { town, bag }, now }: Visit, progress: number) {
  countIncome(town, now);
  const before = townPrestige(town);
  growIslands(town, progress, now);
  bag.prestige = (bag.prestige ?? 0) + townPrestige(town) - before;
}

/** What a new town shows after `growTown`. */
export function townFiguresAt(progress: number) {
  const town = newTown({ now: 0 });
  growIslands(town, progress, 0);
  return { prestige: townPrestige(town), island: town.islands.length, speed: speedOf(town, 0) };
}
