import type { Rewards } from "#core/data/wire.ts";
import texts from "#core/texts/islands.json";
import type { Decoration } from "#town/wire.ts";
import type { TextKey } from "../../core/texts.ts";

/*
 * Upgrades, facilities and the harbour cost multiples of a shop's worth, which grows little faster than its income, so that
 * they pay on every island. How long an island lasts is decided by its building steps. `npm run simulate` shows both.
 */

/** The values of the very first shop. */
const first = { worth: 900, price: 6 };

/** The factors from each shop to the next, across all islands. */
const growth = { worth: 1.32, price: 1.3 };

/** By island: the gold for a building step, from its first shop to its last. */
const stepPrices = [
  [900, 1800, 150_000, 3_000_000],
  [4_500_000, 22_000_000],
  [36_000_000, 240_000_000],
  [350_000_000, 2_100_000_000],
  [3_000_000_000, 55_000_000_000],
  [180_000_000_000, 800_000_000_000],
];

/** The steps of a new island's first shop begin cheaply, as multiples of the price, so that who arrives can build at once. */
const arrival = { from: 0.2, to: 1.8 };

/**
 * By island: a shop may be begun when a step costs this many minutes of income. The shops before it must be able to earn
 * that without pets. The first of an island can always be built.
 */
const stepMinutes = [100, 100, 100, 100, 100, 300];

/**
 * What a roll earns: some minutes of the town's income on top of a share of the next shop's worth, and always the same wood.
 * Renovations and occupied sites cost the same wood on every island, so prizes of wood keep their worth.
 */
export const roll = { minutes: 0.4, worth: 0.4, wood: 2 };

/** Costs as multiples of a step's price, by kind: clearing, the shop itself, an ornament. */
const stepKinds: Record<number, { cost: number; prestige: number }> = {
  1: { cost: 0.6, prestige: 2 },
  2: { cost: 1.5, prestige: 4 },
  3: { cost: 1, prestige: 2 },
};

/** Every nth step costs wood instead of gold. By island; dearer on the later ones, or wood would pile up there. */
const woodStep = { every: 4, prices: [20, 40, 110, 170, 240, 350] };

/** Some sites are occupied and must be freed first, for this much wood. */
const isHeld = (island: number, shop: number) => shop > 3 && (island + shop) % 2 === 1;
const ransom = 200;

/** The opening's reward: the gold of some steps, plus energy and diamonds. */
const opening = { steps: 3, energy: 10, diamond: 10 };

export const output = {
  /** The last level of each stage. A renovation leads to the next. */
  stages: [20, 50, 100],
  /** The next level's cost, as a multiple of the worth. */
  cost: (level: number) => 0.0055 * level ** 2.3,
  /** How much of the first price a level adds. */
  rise: 0.08,
  /** Levels that bring prestige. */
  prestigeEvery: 5,
};

export const capacity = {
  max: 7,
  cost: (level: number) => 12 * 3.6 ** (level - 1),
  prestige: 2,
  /** How many visitors are served at once. */
  places: (level: number) => level + 1,
  /** The output level that a shop needs for this capacity level. */
  needs: (level: number) => [0, 5, 15, 30, 45, 60, 80][level - 1] ?? 0,
};

export const renovations = [
  { rise: 1.25, seconds: -4, wood: 250, prestige: 10, gift: { diamond: 5 } },
  { rise: 2.5, seconds: -4, wood: 700, prestige: 20, gift: { diamond: 10 } },
];

/** How long a visitor is served. */
export const serviceSeconds = 20;

export interface ShopPlan {
  id: number;
  name: TextKey;
  steps: Decoration[];
  /** What the prices of its upgrades are multiples of. */
  worth: number;
  /** What a visitor spends at first. */
  price: number;
  /** The town income required to build it. */
  needSpeed: number;
  /** The wood that frees its site; 0 when it is not occupied. */
  needWood: number;
  opening: Rewards;
}

export interface IslandPlan {
  id: number;
  name: TextKey;
  shops: ShopPlan[];
}

/** Rounds an amount to two significant digits. */
export function neat(amount: number): number {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(amount)) - 1);
  return Math.round(amount / unit) * unit;
}

/** The value at a place from 0 to 1 on a line through these points, which rises by factors. */
function along(points: readonly number[], place: number): number {
  const at = place * (points.length - 1);
  const [from, to] = [points[Math.floor(at)]!, points[Math.ceil(at)]!];
  return from * (to / from) ** (at % 1);
}

/** The numbers of shops and steps are derived from the text keys that exist for them. */
function countTexts(key: (number: number) => string): number {
  let count = 0;
  while (key(count + 1) in texts) count++;
  return count;
}

const sequence = (count: number) => Array.from({ length: count }, (_, index) => index);

/** The building steps of a shop, which cost about `price` each. */
function planSteps(island: number, id: number, price: number): Decoration[] {
  const isFirst = island === 1 && id === 1;
  const clearings = isFirst ? 2 : 0;
  const name = (step: number) => `island${island}_build${id}_${step}` as TextKey;
  const count = countTexts(name);
  const arrivalFactor = (index: number) => arrival.from + ((arrival.to - arrival.from) * index) / (count - 1);
  return sequence(count).map((index) => {
    const type = index < clearings ? 1 : index === clearings ? 2 : 3;
    const { cost, prestige } = stepKinds[type]!;
    const isWood = !isFirst && (index + 1) % woodStep.every === 0;
    const gold = island > 1 && id === 1 ? price * arrivalFactor(index) : price;
    const costNum = neat(cost * (isWood ? woodStep.prices[island - 1]! : gold));
    return { id: index + 1, type, name: name(index + 1), costType: isWood ? "wood" : "gold", costNum, prestige };
  });
}

/** `rank` counts the shops before it, over all islands. */
function planShop(island: number, count: number, id: number, rank: number): ShopPlan {
  const worth = first.worth * growth.worth ** rank;
  const step = neat(along(stepPrices[island - 1]!, (id - 1) / (count - 1)));
  return {
    id,
    name: `island${island}_shop${id}` as TextKey,
    steps: planSteps(island, id, step),
    worth: neat(worth),
    price: neat(first.price * growth.price ** rank),
    needSpeed: id === 1 ? 0 : neat(step / stepMinutes[island - 1]!),
    needWood: isHeld(island, id) ? ransom : 0,
    opening: { gold: neat(opening.steps * step), energy: opening.energy, diamond: opening.diamond },
  };
}

export const islandPlans: IslandPlan[] = [];
let rank = 0;
for (const index of sequence(6)) {
  const island = index + 1;
  const count = countTexts((shop) => `island${island}_shop${shop}`);
  const shops = sequence(count).map((shop) => planShop(island, count, shop + 1, rank + shop));
  rank += count;
  islandPlans.push({ id: island, name: `island${island}_default1` as TextKey, shops });
}
