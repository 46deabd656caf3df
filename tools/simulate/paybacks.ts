import { sumBy } from "../../server/core/numbers.ts";
import { lastingSpeed, rollWorth } from "../../server/town/income.ts";
import type { Town } from "../../server/town/state.ts";
import { planOf } from "../../server/town/values.ts";

/** What can be bought again and again for a higher income, as goals name it. */
export const upgradeKinds = {
  shopOutput: "level",
  shopCapacity: "staff",
  shopExtend: "renovation",
  buildPublic: "facility",
  visitorStream: "ships",
  visitorCapacity: "berths",
};

export interface Purchase {
  kind: string;
  islandId: number;
  /** How long it takes until its gain has paid for it. Wood counts as the gold of as many rolls. */
  hours: number;
}

export function hoursToPayBack(town: Town, costType: string, cost: number, gain: number): number {
  const roll = rollWorth(town);
  const gold = costType === "wood" ? (cost * roll.gold) / roll.wood : cost;
  return gold / gain / 60;
}

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** For each kind of upgrade, the median of the purchases on an island. */
export const paybacksOn = (island: number, purchases: Purchase[]) =>
  Object.keys(upgradeKinds).map((name) =>
    median(purchases.filter(({ kind, islandId }) => kind === name && islandId === island).map(({ hours }) => hours)),
  );

/** The minutes of income that the gold for the next shop takes. */
export function minutesToBuild(town: Town): number {
  const island = town.islands.at(-1)!;
  const { shops } = planOf(island);
  const { steps } = shops[island.shops.length] ?? shops.at(-1)!;
  const gold = sumBy(steps, ({ costType, costNum }) => (costType === "gold" ? costNum : 0));
  return gold / lastingSpeed(town);
}
