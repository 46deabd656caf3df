/*
 * Gathers the game's exchanges into one table of prices and gains, and shows what share of a price
 * comes back. Where chance decides, weighted outcomes are first merged into one expected reward,
 * which then serves as the gain. `worthOf` values both sides in diamonds for two sizes of town,
 * because a fixed amount of gold loses worth as a roll earns more. The averages and the table are
 * calculated once, when the module loads, so constants that the table uses must be set above it.
 */
import type { Rewards } from "#core/data/wire.ts";
import { boxCount, dropsByQuality } from "#games/slingshot/wire.ts";
import { extraWishes } from "#guild/goldWash/wireKinds.ts";
import { ticketOffers } from "../../server/battle/league/tables.ts";
import { bets, goods as peakGoods, roundCount } from "../../server/battle/peak/tables.ts";
import { trader } from "../../server/board/business/tables.ts";
import { sumBy } from "../../server/core/numbers.ts";
import { Random } from "../../server/core/random.ts";
import { sumRewards } from "../../server/core/wallet.ts";
import { exchangeList } from "../../server/daily/popularize/tables.ts";
import { odds, packs } from "../../server/games/cards/tables.ts";
import { boxContents as birdBoxes, exchanges, qualities } from "../../server/games/slingshot/tables.ts";
import { wishLevels, wishPrice, wishPrizes } from "../../server/guild/goldWash/tables/rewards.ts";
import { draws, prizes as guildPrizes } from "../../server/guild/shop/tables.ts";
import { byDiamonds } from "../../server/merge/tables/supplies.ts";
import { gradeOf } from "../../server/pets/attributes.ts";
import { type BoxType, boxContents, keyBoxes } from "../../server/pets/box/tables.ts";
import { breed, newPet } from "../../server/pets/breeding.ts";
import { business } from "../../server/pets/business/tables.ts";
import { upbringings } from "../../server/pets/nursery/tables.ts";
import { childPedigreeConfig, species } from "../../server/pets/tables/pets.ts";
import { wheelSlots } from "../../server/pets/wheel/tables.ts";
import { shopDiamondItemConfigs } from "../../server/shop/diamondItems.ts";
import { timber } from "../../server/town/cargoShip/tables.ts";
import { type Roll, worthOf } from "./worths.ts";

/** Goods for goods. Where chance decides, `gain` is the average. */
export interface Trade {
  name: string;
  /**
   * Keys are kinds of goods. `worthOf` counts a kind without a row as 0, so a price made of such
   * kinds alone would leave a division by zero in `yieldsOf`.
   */
  price: Rewards;
  gain: Rewards;
  /** Whether it can be made only so often a day or a week. */
  isLimited: boolean;
}

/**
 * The choice between this and `limited` decides which bounds the tests apply: yields from 1/3 to 1
 * at will, from 1/2 to 2.5 with a limit. A repeatable trade above 1 would be a source of endless
 * gain.
 */
const atWill = (name: string, price: Rewards, gain: Rewards): Trade => ({ name, price, gain, isLimited: false });
const limited = (name: string, price: Rewards, gain: Rewards): Trade => ({ name, price, gain, isLimited: true });

/**
 * Counts are not rounded, since the averages need fractions such as a quarter of a pet. The given
 * rewards stay unchanged.
 */
const times = (rewards: Rewards, factor: number): Rewards =>
  Object.fromEntries(Object.entries(rewards).map(([key, count]) => [key, count * factor]));

/**
 * Weights need not add up to 1 or 100, as each is divided by their sum. With weight 1 for 8 gold
 * and weight 3 for 4 wood, the average is 2 gold and 3 wood.
 */
function average(outcomes: { weight: number; rewards: Rewards }[]) {
  const total = outcomes.reduce((sum, { weight }) => sum + weight, 0);
  return sumRewards(outcomes.map(({ weight, rewards }) => times(rewards, weight / total)));
}

/**
 * The contents of a box are weights by grade. Each outcome is one pet, so the result reads as
 * chances: weights 3 and 1 give 0.75 and 0.25 of a pet.
 */
const petIn = (box: BoxType) =>
  average(Object.entries(boxContents[box]).map(([grade, weight]) => ({ weight, rewards: { [`pet${grade}`]: 1 } })));

/**
 * Averages twice: within a quality over its possible contents, then over the qualities. The inner
 * weights are divided by their own sum, so adding a collectible to one quality shifts the shares
 * inside it but not how often that quality comes up.
 */
const birdBox = average(
  qualities.map(({ quality, weight, goldRolls }) => ({
    weight,
    rewards: average([
      { weight: birdBoxes.goldWeight, rewards: { goldRolls } },
      ...dropsByQuality[quality]!.map((kind) => ({
        weight: birdBoxes.collectibleWeights[kind]!,
        rewards: { [`slingshot${kind}`]: 1 },
      })),
      ...birdBoxes.others,
    ]),
  })),
);

/**
 * Takes the last wish level. The place of a weight stands for a rarity, with index 0 for `rare` 1,
 * so the order of the weights matters.
 */
const bestWish = average(
  wishLevels.at(-1)!.weights.map((weight, index) => {
    // Prizes of the same rarity share its chance equally: among four, each gets a quarter of the
    // rarity's weight.
    const prizes = wishPrizes.filter(({ rare }) => rare === index + 1);
    return { weight, rewards: average(prizes.map(({ type, num }) => ({ weight: 1, rewards: { [type]: num } }))) };
  }),
);

/**
 * A slot without `rewards` gives one pet of the grade it names.
 */
const petWheel = average(
  wheelSlots.map(({ weight, rewards, pet }) => ({ weight, rewards: rewards ?? { [`pet${pet}`]: 1 } })),
);
/**
 * The table multiplies this by 1 + 1 / `doubleLimit` for the price of one draw: a limit of 10
 * would count as 1.1 draws.
 */
const guildDraw = average(guildPrizes.map(({ pro, key, count }) => ({ weight: pro, rewards: { [key]: count } })));
/** The average child of two parents with this score. */
function childOf(score: number) {
  // The fixed seed draws the same litter at every start, so the yields, and the tests on them, do
  // not waver between runs.
  const random = new Random(1);
  const parent = { species: species[0].uuid, score };
  // A sample replaces a calculation of the chances. Each child counts for 1/2000, so 500 children
  // of grade R add 0.25 `petR`.
  const litter = Array.from({ length: 2000 }, () => newPet({ lastId: 0 }, breed(random, parent, parent)));
  return average(litter.map((pet) => ({ weight: 1, rewards: { [`pet${gradeOf(pet).quality}`]: 1 } })));
}

/** Feeding all at once spares the toy. */
const upbringing = { petFood: sumBy(upbringings.usual, (care) => (care.costType === "petFood" ? care.costNum : 0)) };

/**
 * Amounts are left out: 5 `petFood` and 1 `petToy` read "petFood and petToy". Two offers of the
 * same box that differ in amounts alone therefore get the same name.
 */
const names = (rewards: Rewards) => Object.keys(rewards).join(" and ");

/** Every exchange, shop and wheel at its best price. The two rename cards only tell the client a fee. */
export const trades: Trade[] = [
  ...shopDiamondItemConfigs
    .filter(({ type }) => !/renameCard/i.test(type))
    .map(({ type, num, money, money10Bet, numAdd10Bet }) =>
      atWill(`shop: ${type}`, { diamond: money10Bet }, { [type]: (num * money10Bet) / money + Number(numAdd10Bet) }),
    ),
  ...packs.flatMap(({ draws, price }) =>
    price
      ? atWill(
          `${draws} cards`,
          { diamond: price },
          times({ card: 1 - odds.gold / 100, goldRolls: (odds.gold / 100) * odds.goldRolls }, draws),
        )
      : [],
  ),
  atWill("slingshot: an island", { slingshotStone: boxCount, slingshotCard: 1 }, times(birdBox, boxCount)),
  ...exchanges.map(({ id, needs, rewards }) =>
    atWill(`slingshot: set ${id}`, Object.fromEntries(needs.map((kind) => [`slingshot${kind}`, 1])), rewards),
  ),
  atWill("pet wheel", { petCoin: 1 }, petWheel),
  ...keyBoxes.map(({ type, costType, costNum }) => atWill(type, { [costType]: costNum }, petIn(type))),
  ...business.offers.flatMap(({ box, prices }) =>
    prices.map((price) => atWill(`merchant: ${box} for ${names(price)}`, price, petIn(box))),
  ),
  ...childPedigreeConfig.map(({ avgScore }) => atWill(`breeding from ${avgScore}`, upbringing, childOf(avgScore))),
  atWill("wish wall", { diamond: 10 * wishPrice }, times(bestWish, 10 + extraWishes)),
  limited("guild draw", { guildCoin: draws.cost }, times(guildDraw, 1 + 1 / draws.doubleLimit)),
  ...trader.goods.map(({ id, price, rewards, goldMinutes = 0, woodRolls = 0 }) =>
    limited(`trader: ${id}`, times(price, Math.min(...trader.priceShares)), { ...rewards, goldMinutes, woodRolls }),
  ),
  limited("cargo ship: wood", { goldRolls: timber.goldRolls }, { woodRolls: timber.woodRolls }),
  limited("league tickets", { diamond: ticketOffers.diamond.cost }, { petTicket: ticketOffers.diamond.ticket }),
  limited("merge energy", { diamond: byDiamonds.diamonds }, { mergeEnergy: byDiamonds.mergeEnergy }),
  ...peakGoods.map(({ type, val, cost }) => limited(`peak: ${type}`, { petPeakCoin: cost }, { [type]: val })),
  ...exchangeList.map(({ type, val, need }) => limited(`campaign: ${type}`, { popularizeCoin: need }, { [type]: val })),
];

/** The coins of a player who wins every bet of a peak tournament at the highest stake. */
export function bestPeakCoins() {
  let coins = bets.least;
  // The stake is never more than the coins in hand or the limit, and a win adds the stake times
  // `won` less the stake itself. With 100 coins, a limit of 50 and a `won` of 3, a round would add
  // 50 × 2 and leave 200.
  for (let round = 0; round < roundCount; round++) coins += Math.min(coins, bets.limit) * (bets.won - 1);
  return coins;
}

/** A fixed amount of gold is worth more on the first island than on the third. */
export const towns: Roll[] = [
  { gold: 2000, wood: 2 },
  { gold: 150_000, wood: 2 },
];

/** The gain's worth over the price's, in a small and in a large town. */
export const yieldsOf = ({ price, gain }: Trade) => towns.map((roll) => worthOf(gain, roll) / worthOf(price, roll));
