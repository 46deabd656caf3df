import type { Stage } from "#town/wire.ts";
import { sumBy } from "../core/numbers.ts";
import type { BuffType, Island, Shop } from "./state.ts";
import { facilities, harbour } from "./tables/services.ts";
import { capacity, islandPlans, neat, output, renovations, type ShopPlan, serviceSeconds } from "./tables/shops.ts";

/* A town's values at its levels, from the tables. Nothing here depends on time or on the player's holdings. */

type Levels = Pick<Shop, "output" | "capacity" | "renovations">;

export const planOf = ({ id }: Island) => islandPlans[id - 1]!;
export const shopPlan = (island: Island, id: number): ShopPlan => planOf(island).shops[id - 1]!;

export const openIn = ({ shops }: Island) => shops.filter(({ isOpen }) => isOpen);

/** What a visitor spends, for how many seconds they are served, and how many at once. */
export function serviceOf(plan: ShopPlan, { output: level, capacity: staff, renovations: done }: Levels) {
  const renovated = renovations.slice(0, done);
  const rise = (level - 1) * output.rise + sumBy(renovated, ({ rise }) => rise);
  return {
    // Quarters can be added and compared without a rounding error.
    price: Math.round(plan.price * (1 + rise) * 4) / 4,
    seconds: serviceSeconds + sumBy(renovated, ({ seconds }) => seconds),
    places: capacity.places(staff),
  };
}

export const servedPerMinute = ({ seconds, places }: { seconds: number; places: number }) => (60 / seconds) * places;

/** A shop's income per minute without bonuses. */
export function baseOf(plan: ShopPlan, levels: Levels, extraPlaces = 0): number {
  const { price, seconds, places } = serviceOf(plan, levels);
  return Math.round(price * servedPerMinute({ seconds, places: places + extraPlaces }));
}

/** What facilities and harbour add to all shops of their island, in percent. */
export const bonusOf = ({ facilities: built, dispatch, berths }: Island) =>
  sumBy(built, ({ level }) => facilities.bonus[level]!) + (dispatch + berths) * harbour.bonus;

/** The same for temporary buffs: an advert doubles the income, or halves the service time. */
export const buffBonus: Record<BuffType, number> = { output: 100, serverTime: 100 };

export const withBonus = (base: number, percent: number) => Math.round((base * (100 + percent)) / 100);

/** Where the stage of a level begins and ends. */
export function stageAt(ends: readonly number[], stage: number): Stage {
  return [ends[stage - 1] ?? 1, ends[stage]!, ends.at(-1)!];
}

export const outputStage = ({ renovations: done }: Levels) => stageAt(output.stages, done);

export const hasStageEnded = (levels: Levels) => levels.output >= outputStage(levels)[1];

/** The price of the level after this one. */
export const outputCost = ({ worth }: ShopPlan, level: number) => neat(worth * output.cost(level));
export const capacityCost = ({ worth }: ShopPlan, level: number) => neat(worth * capacity.cost(level));

export const outputPrestige = (level: number) => (level % output.prestigeEvery ? 0 : 1);
