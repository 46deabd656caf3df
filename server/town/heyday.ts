/*
 * Describes a fully built island and adds up the prestige that an island's buildings have brought.
 * Used together they give the most an island can yield, and `growTown` takes the difference of two
 * sums as its reward. The sum must therefore match what the building actions grant step by step.
 */
import { sumOf } from "../core/numbers.ts";
import { type Island, newIsland, newShop } from "./state.ts";
import { facilities, facilityPlans, harbour } from "./tables/services.ts";
import { capacity, output, renovations } from "./tables/shops.ts";
import { planOf, shopPlan } from "./values.ts";

/** An island on which nothing is left to do. */
export function finishedIsland(id: number): Island {
  // Supplies the fields that the finished state does not override.
  const island = newIsland(id, 0);
  const last = harbour.stages.at(-1)!;
  return {
    ...island,
    shops: planOf(island).shops.map((plan) => ({
      ...newShop(plan.id),
      steps: plan.steps.map((step) => step.id),
      isOpen: true,
      output: output.stages.at(-1)!,
      capacity: capacity.max,
      renovations: renovations.length,
    })),
    facilities: facilityPlans.map(({ id }) => ({ id, level: facilities.maxLevel, harm: null })),
    dispatch: last,
    berths: last,
  };
}

/** What the player has won by all that was built on an island. */
export function prestigeOf(island: Island): number {
  const shops = island.shops.map((shop) => {
    // Only the steps already done count, so a shop still under construction adds its part.
    const steps = shopPlan(island, shop.id).steps.filter(({ id }) => shop.steps.includes(id));
    return (
      sumOf(steps.map(({ prestige }) => prestige)) +
      Math.floor(shop.output / output.prestigeEvery) +
      (shop.capacity - 1) * capacity.prestige +
      sumOf(renovations.slice(0, shop.renovations).map(({ prestige }) => prestige))
    );
  });
  // Building counts once, and each level above 0 adds an upgrade.
  const built = island.facilities.map(({ level }) => facilities.build.prestige + level * facilities.upgrade.prestige);
  // Both tracks count from 1, so levels 4 and 3 stand for 5 upgrades.
  return sumOf(shops) + sumOf(built) + (island.dispatch + island.berths - 2) * harbour.prestige;
}
