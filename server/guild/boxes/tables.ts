import type { Rewards } from "#core/data/wire.ts";
import type { Deed } from "../../core/deeds.ts";
import type { TextKey } from "../../core/texts.ts";

export const boxRules = {
  most: 500,
  /** A box from a member is a present, which ends with its count-down. */
  hours: 24,
  /** The task race's box waits until the next race begins. */
  raceHours: 48,
  /** A card that is left in a box of the whole guild comes by mail to those who were there in so many days. */
  mailDays: 7,
};

/** What a card can hide, before the box's `worth` multiplies it. The guild's chat tells of a rare one. */
export const cardPrizes: { key: string; count: number; weight: number; isRare?: boolean }[] = [
  { key: "guildCoin", count: 10, weight: 40 },
  { key: "guildCoin", count: 25, weight: 20 },
  { key: "energy", count: 1, weight: 25 },
  { key: "diamond", count: 1, weight: 11 },
  { key: "diamond", count: 4, weight: 4, isRare: true },
];

export const cardRewards = ({ key, count }: (typeof cardPrizes)[number], worth: number): Rewards => ({
  [key]: count * worth,
});

const kind = (
  type: number,
  name: TextKey,
  des: TextKey,
  icon: string,
  worth: number,
  hours: number = boxRules.hours,
) => ({ type, name, des, icon, worth, hours });

export const boxKinds = {
  race1: kind(1, "guildGift1", "guildGift19", "guild_box_race1", 12, boxRules.raceHours),
  race2: kind(2, "guildGift2", "guildGift19", "guild_box_race2", 8, boxRules.raceHours),
  race3: kind(3, "guildGift3", "guildGift19", "guild_box_race3", 5, boxRules.raceHours),
  boss1: kind(4, "guildGift4", "guildGift18", "guild_box_boss1", 2),
  boss2: kind(5, "guildGift5", "guildGift18", "guild_box_boss2", 3),
  boss3: kind(6, "guildGift6", "guildGift18", "guild_box_boss3", 5),
  pet: kind(7, "guildGift7", "guildGift17", "guild_box_pet", 2),
  island: kind(8, "guildGift8", "guildGift16", "guild_box_island", 2),
  diamond1: kind(9, "guildGift9", "guildGift15", "guild_box_diamond1", 1),
  diamond2: kind(10, "guildGift10", "guildGift15", "guild_box_diamond2", 2),
  diamond3: kind(11, "guildGift11", "guildGift15", "guild_box_diamond3", 3),
  diamond4: kind(12, "guildGift12", "guildGift15", "guild_box_diamond4", 5),
  diamond5: kind(13, "guildGift13", "guildGift15", "guild_box_diamond5", 8),
  diamond6: kind(14, "guildGift14", "guildGift15", "guild_box_diamond6", 12),
  task1: kind(15, "guild85", "guild_taskBoxAbout", "guild_giftBox_1_0", 2),
  task2: kind(16, "guild86", "guild_taskBoxAbout", "guild_giftBox_2_0", 3),
  task3: kind(17, "guild87", "guild_taskBoxAbout", "guild_giftBox_3_0", 5),
};

export type BoxKind = keyof typeof boxKinds;

/** By the place in the task race. */
export const raceBoxes: BoxKind[] = ["race1", "race2", "race3"];

export const deedBoxes: Partial<Record<Deed, BoxKind>> = { unlockIsland: "island", "getPet:SSR": "pet" };

/** By the least price of a purchase, in yuan. */
export const purchaseBoxes: { from: number; kind: BoxKind }[] = [
  { from: 6, kind: "diamond1" },
  { from: 30, kind: "diamond2" },
  { from: 68, kind: "diamond3" },
  { from: 128, kind: "diamond4" },
  { from: 328, kind: "diamond5" },
  { from: 648, kind: "diamond6" },
];

/** What townspeople do in one tick: the chance that one of them earns a box, and that a box has a card turned. */
export const townBoxes = {
  minutes: 10,
  atMost: 72,
  earnChance: 0.015,
  turnChance: 0.2,
  kinds: ["island", "pet", "diamond1", "diamond2"] satisfies BoxKind[],
};
