/*
 * Builds the record of a shop that the client shows: levels, prices, income, till, harm and
 * building steps. Most numbers about the future come from copies of the shop with one field
 * changed, passed to the same income and service functions as the real one, so the shop itself is
 * never altered here. Lists such as lvls, costNum, costType and addSpeeds share one order: output,
 * capacity, renovation. Other code picks entries by that index, so the lists must be changed
 * together.
 */
import type { IslandBuild } from "#core/data/wire.ts";
import type { Decoration, OutputStep } from "#town/wire.ts";
import { secondsTo } from "../core/clock.ts";
import { flagOf } from "../core/replies.ts";
import type { Visit } from "../core/visit.ts";
import { loweredBy } from "../games/cards/effects.ts";
import { goalWith } from "../guide/goals/feature.ts";
import { managerAt, ratesAt, shopSpeed, speedOf, tillLimit } from "./income.ts";
import type { Harm, Island, Shop } from "./state.ts";
import { tillStep } from "./tables/income.ts";
import { capacity, output, renovations, type ShopPlan } from "./tables/shops.ts";
import { repairMinutes } from "./tables/trouble.ts";
import { capacityCost, hasStageEnded, outputCost, outputPrestige, outputStage, serviceOf, shopPlan } from "./values.ts";

/** How many of the coming levels the client may apply by itself, before it has to ask. */
const stepsAhead = 20;

/** The number of ornaments on offer at once. */
const choices = 3;

const shopType = 1;

/** What can be done next: clearings and the building in their order, then some ornaments at once. */
export function nextSteps({ steps }: ShopPlan, { steps: done }: Shop): Decoration[] {
  const left = steps.filter(({ id }) => !done.includes(id));
  // Only the first step left is tested: if its type is 3, up to three steps are returned,
  // otherwise just that one. When all are done the list is empty.
  return left.slice(0, left[0]?.type === 3 ? choices : 1);
}

export const harmFields = (harm: Harm | null, now: number) => ({
  status: harm?.status ?? 0,
  fixGold: harm?.fixGold ?? 0,
  repairTime: secondsTo(harm?.fixedAt ?? 0, now),
  attackPlayer: harm?.by ?? null,
});

/** Every coming level of the stage, up to the first that the player cannot pay. */
function outputSteps(visit: Visit, island: Island, shop: Shop): OutputStep[] {
  const { player, now } = visit;
  const plan = shopPlan(island, shop.id);
  const stage = outputStage(shop);
  const townSpeed = speedOf(player.town, now);
  const firstSpeed = shopSpeed(island, shop, now);
  const steps: OutputStep[] = [];
  let gold = player.bag.gold ?? 0;
  let before = firstSpeed;
  // The gold is tested before a step is added, so the first one that is too dear still gets in,
  // with a negative balance: 100 gold and costs of 60 and 70 give 40, then -30, and the loop ends.
  // At the last level of the stage the list is empty.
  for (let step = 1; step <= stepsAhead && shop.output + step <= stage[1] && gold >= 0; step++) {
    const then = { ...shop, output: shop.output + step };
    const next = { ...shop, output: then.output + 1 };
    // The cost is looked up by the level being left, as in costNum of shopRecord, hence the minus
    // one.
    const cost = outputCost(plan, then.output - 1);
    const speed = shopSpeed(island, then, now);
    const { price } = serviceOf(plan, then);
    gold -= cost;
    // The client gets a bare tuple, so the order of the entries is their meaning. The town's speed
    // swaps this shop's old share for the new one: 1000 in all, with the shop rising from 100 to
    // 130, gives 1030.
    steps.push([
      step,
      cost,
      ratesAt(island, then, now).base,
      coinsPerStep(speed),
      flagOf(then.output === stage[1]),
      townSpeed + speed - firstSpeed,
      price,
      serviceOf(plan, next).price - price,
      gold,
      ...stage,
      goalWith(visit, island.id, then),
      outputPrestige(then.output),
      speed - before,
    ]);
    // The last entry of a step is its gain over the step before it, not over the shop's present
    // speed.
    before = speed;
  }
  return steps;
}

/**
 * Speed is per minute and tillStep is in seconds: with a speed of 120, a tillStep of 5 would give
 * 10 coins.
 */
const coinsPerStep = (speed: number) => (speed * tillStep) / 60;

/** How long the till goes on filling. */
function secondsToFull(island: Island, shop: Shop, now: number): number {
  const speed = shopSpeed(island, shop, now);
  // A harmed shop reports 0, and so does one without income, which would otherwise divide by zero.
  if (shop.harm || !speed) return 0;
  // With a limit of 1000, 400 in the till and a speed of 120, the 600 still missing come in at 2 a
  // second, so it takes 300 seconds. A till above its limit gives 0 rather than a negative time.
  return Math.floor(Math.max(0, tillLimit(island, shop, now) - shop.till) / (speed / 60));
}

export function shopRecord(visit: Visit, island: Island, shop: Shop): IslandBuild {
  const { now } = visit;
  const plan = shopPlan(island, shop.id);
  const { price, seconds, places } = serviceOf(plan, shop);
  const { addBuildCapacity } = managerAt(island, now);
  // Undefined once every renovation is done; its cost, prestige and gain are then 0, and canExtend
  // is not set.
  const renovation = renovations[shop.renovations];
  const renovated = serviceOf(plan, { ...shop, renovations: shop.renovations + 1 });
  // At the highest level the cost and the gain of the next one are sent as 0, and its price stays
  // the present one.
  const isLastLevel = shop.output === output.stages.at(-1);
  const speed = shopSpeed(island, shop, now);
  const { base, pet, manager, other, petWorth } = ratesAt(island, shop, now);
  // Compares the whole income of the shop before and after one change, so the gain includes
  // whatever shopSpeed applies on top of the level.
  const gain = (change: Partial<Shop>) => shopSpeed(island, { ...shop, ...change }, now) - speed;
  // Looks at every island, not just this one. Closed shops do not count against it, so a town
  // without an open shop passes too.
  const hasAllPets = visit.player.town.islands.every(({ shops }) => shops.every((one) => !one.isOpen || one.goldPet));
  return {
    id: shop.id,
    islandId: island.id,
    type: shopType,
    finish: shop.isOpen,
    name: plan.name,
    lvls: [shop.output, shop.capacity, shop.renovations],
    costNum: [
      isLastLevel ? 0 : outputCost(plan, shop.output),
      shop.capacity === capacity.max ? 0 : capacityCost(plan, shop.capacity),
      renovation ? loweredBy(visit.player, "cheaperRenovation", renovation.wood) : 0,
    ],
    costType: ["gold", "gold", "wood"],
    vals: [price, seconds, places + addBuildCapacity],
    nextVals: [
      serviceOf(plan, { ...shop, output: shop.output + (isLastLevel ? 0 : 1) }).price,
      seconds,
      capacity.places(Math.min(shop.capacity + 1, capacity.max)) + addBuildCapacity,
      capacity.needs(shop.capacity + 1),
    ],
    extendVals: [renovated.price - price, renovated.seconds - seconds],
    stages: [outputStage(shop), [1, capacity.max, capacity.max]],
    addPrestige: [outputPrestige(shop.output + 1), capacity.prestige, renovation?.prestige ?? 0],
    addSpeeds: [
      isLastLevel ? 0 : gain({ output: shop.output + 1 }),
      shop.capacity === capacity.max ? 0 : gain({ capacity: shop.capacity + 1 }),
      renovation ? gain({ renovations: shop.renovations + 1 }) : 0,
    ],
    canExtend: flagOf(renovation && hasStageEnded(shop)),
    extendConf: output.stages.slice(0, renovations.length),
    speedVals: [base, 0, ...[pet, manager, other].map((percent) => percent / 100)],
    petVals: [
      0,
      pet / 100,
      shop.goldPet?.id ?? 0,
      Math.floor(shop.till),
      coinsPerStep(speed),
      tillStep,
      secondsToFull(island, shop, now),
    ],
    buildSpeed: speed,
    petWorth,
    hasSetAllGoldPet: flagOf(hasAllPets),
    next: shop.isOpen ? outputSteps(visit, island, shop) : [],
    confDecorateCnt: plan.steps.length,
    decorate: plan.steps.filter(({ id }) => shop.steps.includes(id)),
    nextDecorate: nextSteps(plan, shop),
    rubbishes: shop.rubbishes,
    confRepairTime: repairMinutes * 60,
    ...harmFields(shop.harm, now),
  };
}

/**
 * Keeps the order of island.shops and includes shops that are not open yet; callers tell them
 * apart by `finish`.
 */
export const shopRecords = (visit: Visit, island: Island) =>
  island.shops.map((shop) => shopRecord(visit, island, shop));
