import type { Rewards } from "#core/data/wire.ts";
import type { Deed } from "../../core/deeds.ts";

export interface GiftTerms {
  orderId: string;
  price: number;
  hours: number;
  /** The gift starts when the player has done `deed` this often. Deeds count again `restHours` after its end. */
  trigger: { deed: Deed; count: number };
}

export const restHours = 48;

export const gifts = {
  petGift: { orderId: "purchase5301", price: 12, hours: 12, trigger: { deed: "openPetBox", count: 30 } },
  petRollerGift: { orderId: "purchase5302", price: 18, hours: 12, trigger: { deed: "petWheel", count: 30 } },
  trainingPetGift: { orderId: "purchase5303", price: 6, hours: 12, trigger: { deed: "raisePet", count: 40 } },
  specialDiamond: { orderId: "purchase5304", price: 6, hours: 24, trigger: { deed: "spend:diamond", count: 1500 } },
  piggyBank: { orderId: "purchase5305", price: 12, hours: 48, trigger: { deed: "roll", count: 150 } },
} satisfies Record<string, GiftTerms>;

export type Gift = keyof typeof gifts;

export const petPacks = {
  petGift: { originalPrice: 60, rewards: { petBoxKey2: 5, petBoxKey3: 1, diamond: 120 } },
  petRollerGift: { originalPrice: 68, rewards: { petCoin: 12, diamond: 180 } },
  trainingPetGift: { originalPrice: 30, rewards: { petFood: 1000, petToy: 50, diamond: 60 } },
};

export const specialDiamonds = { rewardDiamond: 300, originalRewardDiamond: 60 };

/** In dice; what it costs buys `begin` elsewhere. A landing on an empty cell saves `perBet` for each die of the bet. */
export const piggyBank = { begin: 120, end: 480, perBet: 3 };

/** Gifts of several steps or packs. */
export const series = {
  comeOnGift: { hours: 24, trigger: { deed: "extendShop", count: 30 } },
  boostCompetition: { hours: 24, trigger: { deed: "attack", count: 60 } },
  supermarket: { hours: 48, trigger: { deed: "dailyTask", count: 40 } },
  coolGift: { hours: 120, trigger: { deed: "login", count: 4 } },
} satisfies Record<string, Pick<GiftTerms, "hours" | "trigger">>;

export type Series = keyof typeof series;

/** A step without a product is free. */
export const comeOnSteps = [
  { id: 1, type: "energy", val: 10, orderId: "", price: 0 },
  { id: 2, type: "diamond", val: 10, orderId: "", price: 0 },
  { id: 3, type: "energy", val: 120, orderId: "purchase5311", price: 6 },
  { id: 4, type: "diamond", val: 300, orderId: "purchase5312", price: 18 },
  { id: 5, type: "energy", val: 100, orderId: "", price: 0 },
  { id: 6, type: "petBoxKey3", val: 1, orderId: "", price: 0 },
];

export const boostPacks = [
  { id: 1, orderId: "purchase5321", price: 6, originalPrice: 30, rewards: { energy: 120, diamond: 60 } },
  { id: 2, orderId: "purchase5322", price: 18, originalPrice: 60, rewards: { energy: 380, diamond: 180 } },
  { id: 3, orderId: "purchase5323", price: 68, originalPrice: 170, rewards: { energy: 1500, diamond: 680 } },
];

/** Bought once; each day's rewards can be claimed a day after those before. The last day opens a pet box. */
export const newGift = {
  id: "purchase5331",
  price: 6,
  days: [{ diamond: 120, energy: 100, wood: 200 }, { energy: 150 }] as Rewards[],
  lastDayBox: "petBox3",
} as const;

/** On sale for `saleDays` after it was first seen. */
export const sevenGift = {
  orderId: "purchase5332",
  price: 18,
  saleDays: 7,
  days: [
    { diamond: 180 },
    { energy: 100 },
    { wood: 500 },
    { energy: 150 },
    { petBoxKey2: 2 },
    { energy: 200 },
    { diamond: 400 },
  ] as Rewards[],
};

export const dicePack = {
  id: "purchase5341",
  price: 6,
  hours: 6,
  trigger: { deed: "spend:energy", count: 1500 },
  rewards: { energy: 200, diamond: 20 },
} as const;

export const parkGift = { id: "purchase5342", money: 12, rewards: { parkParts: 200, parkExpelCard: 5, diamond: 120 } };

/** The theme changes from week to week. */
export const coolGift = { prestigeLimit: 100, themes: 8 };

/** A step without a product is free. */
export const coolSteps: { id: number; orderId: string; price: number; rewards: Rewards }[] = [
  { id: 1, orderId: "", price: 0, rewards: { energy: 10, wood: 50 } },
  { id: 2, orderId: "purchase5351", price: 6, rewards: { diamond: 60, energy: 80, wood: 200 } },
  { id: 3, orderId: "", price: 0, rewards: { energy: 30, doubleGoldCard: 1 } },
  { id: 4, orderId: "", price: 0, rewards: { diamond: 20, petFood: 200 } },
  { id: 5, orderId: "purchase5352", price: 18, rewards: { diamond: 180, energy: 260, petBoxKey2: 1 } },
  { id: 6, orderId: "", price: 0, rewards: { energy: 80, videoCard: 2 } },
  { id: 7, orderId: "purchase5353", price: 30, rewards: { diamond: 300, energy: 450, petBoxKey2: 3 } },
  { id: 8, orderId: "", price: 0, rewards: { diamond: 100, energy: 150, petBoxKey3: 1 } },
];

/** What a slot of a supermarket box can hold, for a box of size 1. */
const shelves = {
  precious: { quality: 2, goods: { diamond: 60, energy: 80, petBoxKey2: 1 } },
  town: { quality: 1, goods: { energy: 40, wood: 200, doubleGoldCard: 1, videoCard: 2 } },
  pets: { quality: 1, goods: { petFood: 300, petToy: 20, petCoin: 2, petBoxKey1: 2 } },
};

const { precious, town, pets } = shelves;

export const marketBoxes = [
  { id: 1, orderId: "purchase5361", price: 6, originalPrice: 20, size: 1, slots: [precious, town] },
  { id: 2, orderId: "purchase5362", price: 30, originalPrice: 100, size: 4, slots: [precious, town, pets] },
  { id: 3, orderId: "purchase5363", price: 68, originalPrice: 340, size: 7, slots: [precious, precious, town, pets] },
];
