import type { Rewards } from "#core/data/wire.ts";
import texts from "#core/texts/islands.json";
import type { Decoration } from "#town/wire.ts";

/*
 * All prices of a shop derive from its worth: the cost of one building step. A dice roll earns a fraction of the next
 * shop's worth. `npm run simulate` shows how fast a new player progresses.
 */

/** The values of the very first shop. */
const first = { worth: 900, wood: 20, price: 6 };

/** The factors from each shop to the next, across all islands. */
const growth = { worth: 1.4, wood: 1.08, price: 1.3 };

/** By island: the town income that its second and its last shop require. The first can always be built. */
const needSpeeds: [from: number, to: number][] = [
  [30, 12_000],
  [20_000, 150_000],
  [200_000, 1_000_000],
  [1_200_000, 4_000_000],
  [6_000_000, 50_000_000],
  [70_000_000, 500_000_000],
];

/** What a roll earns, as a fraction of a step's price. It is given by island, so that later ones last longer. */
export const roll = { gold: [0.4, 0.4, 0.3, 0.21, 0.15, 0.12], wood: [0.1, 0.1, 0.1, 0.08, 0.065, 0.042] };

/** Prizes of a fixed amount of gold grow with the town once a roll earns more than this. */
export const fixedGoldUpTo = 12_000;

/** Costs as multiples of the worth, by kind: clearing, the shop itself, an ornament. */
const stepKinds: Record<number, { cost: number; prestige: number }> = {
  1: { cost: 0.6, prestige: 2 },
  2: { cost: 1.5, prestige: 4 },
  3: { cost: 1, prestige: 2 },
};

/** Every nth step costs wood instead of gold. */
const woodEvery = 4;

/** Some sites are occupied and must be freed first, for the wood of this many steps. */
const isHeld = (island: number, shop: number) => shop > 3 && (island + shop) % 2 === 1;
const ransom = 8;

/** The opening's reward: gold as a multiple of the worth, plus energy and diamonds. */
const opening = { worth: 3, energy: 10, diamond: 10 };

export const output = {
  /** The last level of each stage. A renovation leads to the next. */
  stages: [20, 50, 100],
  /** The next level's cost, as a multiple of the worth. */
  cost: (level: number) => 0.1 * level ** 1.5,
  /** How much of the first price a level adds. */
  rise: 0.04,
  /** Levels that bring prestige. */
  prestigeEvery: 5,
};

export const capacity = {
  max: 7,
  cost: (level: number) => 12 * 2 ** (level - 1),
  prestige: 2,
  /** How many visitors are served at once. */
  places: (level: number) => level + 1,
  /** The output level that a shop needs for this capacity level. */
  needs: (level: number) => [0, 5, 15, 30, 45, 60, 80][level - 1] ?? 0,
};

export const renovations = [
  { rise: 0.5, seconds: -4, wood: 12, prestige: 10, gift: { diamond: 5 } },
  { rise: 1, seconds: -4, wood: 60, prestige: 20, gift: { diamond: 10 } },
];

/** How long a visitor is served. */
export const serviceSeconds = 20;

export interface ShopPlan {
  id: number;
  name: string;
  steps: Decoration[];
  /** In gold and in wood. */
  worth: number;
  wood: number;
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
  name: string;
  shops: ShopPlan[];
}

/** Rounds an amount to two significant digits. */
export function neat(amount: number): number {
  const unit = 10 ** Math.max(0, Math.floor(Math.log10(amount)) - 1);
  return Math.round(amount / unit) * unit;
}

/** The numbers of shops and steps are derived from the text keys that exist for them. */
function countTexts(key: (number: number) => string): number {
  let count = 0;
  while (key(count + 1) in texts) count++;
  return count;
}

const sequence = (count: number) => Array.from({ length: count }, (_, index) => index);

/** `rank` counts the shops before it, over all islands. */
function planShop(island: number, count: number, id: number, rank: number): ShopPlan {
  const [from, to] = needSpeeds[island - 1]!;
  const worth = first.worth * growth.worth ** rank;
  const wood = first.wood * growth.wood ** rank;
  const clearings = rank === 0 ? 2 : 0;
  const name = (step: number) => `island${island}_build${id}_${step}`;
  const steps = sequence(countTexts(name)).map((index): Decoration => {
    const type = index < clearings ? 1 : index === clearings ? 2 : 3;
    const { cost, prestige } = stepKinds[type]!;
    const isWood = rank > 0 && index % woodEvery === woodEvery - 1;
    const costNum = neat(cost * (isWood ? wood : worth));
    return { id: index + 1, type, name: name(index + 1), costType: isWood ? "wood" : "gold", costNum, prestige };
  });
  return {
    id,
    name: `island${island}_shop${id}`,
    steps,
    worth: neat(worth),
    wood: neat(wood),
    price: neat(first.price * growth.price ** rank),
    needSpeed: id === 1 ? 0 : neat(from * (to / from) ** ((id - 2) / (count - 2))),
    needWood: isHeld(island, id) ? neat(ransom * wood) : 0,
    opening: { gold: neat(opening.worth * worth), energy: opening.energy, diamond: opening.diamond },
  };
}

export const islandPlans: IslandPlan[] = [];
let rank = 0;
for (const index of sequence(6)) {
  const island = index + 1;
  const count = countTexts((shop) => `island${island}_shop${shop}`);
  const shops = sequence(count).map((shop) => planShop(island, count, shop + 1, rank + shop));
  rank += count;
  islandPlans.push({ id: island, name: `island${island}_default1`, shops });
}
