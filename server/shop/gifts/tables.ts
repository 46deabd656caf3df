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
  specialDiamond: { orderId: "purchase5304", price: 6, hours: 24, trigger: { deed: "spend:diamond", count: 5000 } },
  piggyBank: { orderId: "purchase5305", price: 12, hours: 48, trigger: { deed: "roll", count: 150 } },
} satisfies Record<string, GiftTerms>;

export type Gift = keyof typeof gifts;

export const petPacks = {
  petGift: { originalPrice: 60, rewards: { petBoxKey2: 5, petBoxKey3: 1, diamond: 120 } },
  petRollerGift: { originalPrice: 68, rewards: { petCoin: 12, diamond: 180 } },
  trainingPetGift: { originalPrice: 30, rewards: { petFood: 1000, petToy: 50, diamond: 60 } },
};

export const specialDiamonds = { rewardDiamond: 300, originalRewardDiamond: 60 };

/** In dice. A landing on an empty cell saves `perBet` for each die of the bet. */
export const piggyBank = { begin: 100, end: 400, perBet: 3 };

/** Gifts of several steps or packs. */
export const series = {
  comeOnGift: { hours: 24, trigger: { deed: "extendShop", count: 60 } },
  boostCompetition: { hours: 24, trigger: { deed: "attack", count: 60 } },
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
  { id: 3, orderId: "purchase5323", price: 68, originalPrice: 168, rewards: { energy: 1500, diamond: 680 } },
];
