import type { Rewards } from "#core/data/wire.ts";

/*
 * The one table by which the prizes and prices of all features are compared. The unit is a diamond. A thing is worth what it
 * leads to, and never more than its price in the shop.
 */

const worths: Record<string, number> = {
  diamond: 1,
  energy: 2,
  /** The gold and the wood that one roll earns, which grow with the town. */
  goldRolls: 0.5,
  woodRolls: 0.5,
  /** A minute of the town's income. */
  goldMinutes: 0.6,
  doubleGoldCard: 3,
  videoCard: 5,
  wantedCard: 10,
  horn: 4,
  vipDay: 50,
  fruit: 1,
  jigsaw: 10,
  nbJigsaw: 20,
  card: 8,
  redBag1: 40,
  slingshot1: 5,
  slingshot2: 5,
  slingshot3: 26,
  slingshot4: 69,
  slingshotStone: 6,
  slingshotCard: 20,
  mergeEnergy: 0.2,
  heart: 0.2,
  parkGas: 2,
  parkParts: 0.5,
  parkExpelCard: 10,
  petFood: 0.18,
  petToy: 2,
  petMedicine: 10,
  petCoin: 50,
  petTicket: 1,
  petPeakCoin: 0.025,
  /** A pet, by its grade. */
  petN: 10,
  petR: 25,
  petS: 60,
  petSR: 160,
  petSSR: 600,
  petBoxKey1: 20,
  petBoxKey2: 60,
  petBoxKey3: 180,
  guildCoin: 0.025,
  guildOctopusSpirit: 2.5,
  goldWashShovel: 5,
  goldWashFlag: 8,
  goldWashBone: 2,
  goldWashGold: 0.1,
  popularizeCoin: 1,
};

/** The gold and the wood of one roll. */
export type Roll = Record<"gold" | "wood", number>;

/** Numbered things, such as `jigsaw7` and `card201`, count as one kind. */
export const kindOf = (key: string) =>
  key.replace(/^(jigsaw|card|fruit|slingshot|petTag|littlePet|avatarFrame|mergeBox)\d+$/, "$1");

/** What has no row, such as prestige or a frame, is worth nothing here. */
export function worthOf(rewards: Rewards, roll: Roll): number {
  const each = (key: string) =>
    key === "gold" || key === "wood" ? worths[`${key}Rolls`]! / roll[key] : (worths[key] ?? worths[kindOf(key)] ?? 0);
  return Object.entries(rewards).reduce((sum, [key, count]) => sum + count * each(key), 0);
}
