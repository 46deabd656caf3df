import type { Rewards } from "#core/data/wire.ts";
import type { TextKey } from "../../core/texts.ts";

/**
 * The first purchase of each brings its diamonds twice, the largest the 20000 that the diamond shortage promises; later
 * ones bring `extra` on top.
 */
export const diamondPacks = [
  { id: "purchase1001", price: 6, cnt: 60, extra: 3 },
  { id: "purchase1002", price: 30, cnt: 300, extra: 30 },
  { id: "purchase1003", price: 68, cnt: 680, extra: 100 },
  { id: "purchase1004", price: 128, cnt: 1280, extra: 250 },
  { id: "purchase1005", price: 328, cnt: 3280, extra: 800 },
  { id: "purchase1006", price: 648, cnt: 10_000, extra: 1000 },
];

/** `more` is what `cnt` holds beyond the first pack's ten dice a yuan. */
export const energyPacks = [
  { id: "purchase2001", price: 6, cnt: 60, more: 0 },
  { id: "purchase2002", price: 18, cnt: 198, more: 0.1 },
  { id: "purchase2003", price: 30, cnt: 360, more: 0.2 },
  { id: "purchase2004", price: 68, cnt: 884, more: 0.3 },
  { id: "purchase2005", price: 128, cnt: 1792, more: 0.4 },
  { id: "purchase2006", price: 328, cnt: 4920, more: 0.5 },
];

export interface HotPack {
  id: string;
  name: TextKey;
  price: number;
  originalPrice: number;
  limit: number;
  limitType: "day" | "week";
  /** 1 orange, 2 green, 3 purple. */
  color: number;
  rewards: Rewards;
  /** The player takes one reward of each. Together with `rewards` there is room for three. */
  chooses: Rewards[];
}

/** The client knows the first four by their place: the daily one, dice, pets, building. */
export const hotPacks: HotPack[] = [
  {
    id: "purchase3001",
    name: "ui_shop169",
    price: 1,
    originalPrice: 9,
    limit: 1,
    limitType: "day",
    color: 1,
    rewards: { diamond: 30, energy: 30, wood: 100 },
    chooses: [],
  },
  {
    id: "purchase3002",
    name: "ui_shop170",
    price: 6,
    originalPrice: 18,
    limit: 2,
    limitType: "day",
    color: 2,
    rewards: { energy: 120, diamond: 30, doubleGoldCard: 1 },
    chooses: [],
  },
  {
    id: "purchase3003",
    name: "ui_shop171",
    price: 12,
    originalPrice: 30,
    limit: 2,
    limitType: "day",
    color: 3,
    rewards: { petFood: 600, petToy: 30, petBoxKey2: 1 },
    chooses: [],
  },
  {
    id: "purchase3004",
    name: "ui_shop172",
    price: 12,
    originalPrice: 30,
    limit: 2,
    limitType: "day",
    color: 1,
    rewards: { wood: 800, diamond: 100, videoCard: 3 },
    chooses: [],
  },
  {
    id: "purchase3005",
    name: "ui_shop173",
    price: 30,
    originalPrice: 68,
    limit: 3,
    limitType: "week",
    color: 2,
    rewards: { diamond: 300 },
    chooses: [
      { energy: 200, wood: 1000, petFood: 1000 },
      { videoCard: 10, doubleGoldCard: 3, wantedCard: 3, horn: 30, petCoin: 3 },
    ],
  },
  {
    id: "purchase3006",
    name: "ui_shop177",
    price: 68,
    originalPrice: 168,
    limit: 2,
    limitType: "week",
    color: 3,
    rewards: { diamond: 680 },
    chooses: [
      { petBoxKey3: 2, petBoxKey2: 6, petCoin: 10 },
      { petFood: 3000, petToy: 300 },
    ],
  },
];

/** The day's free reward is one of these. */
export const freeRewards = [
  { id: 1, type: "diamond", cnt: 5 },
  { id: 2, type: "energy", cnt: 5 },
  { id: 3, type: "wood", cnt: 30 },
];

export const wheel = {
  freeLimit: 1,
  videoLimit: 5,
  /** The chances add up to 1. The guide names dice, diamonds and card packs. */
  prizes: [
    { rewardType: "diamond", rewardVal: 100, pro: 0.01 },
    { rewardType: "energy", rewardVal: 5, pro: 0.25 },
    { rewardType: "wood", rewardVal: 30, pro: 0.3 },
    { rewardType: "diamond", rewardVal: 10, pro: 0.15 },
    { rewardType: "energy", rewardVal: 30, pro: 0.04 },
    { rewardType: "petFood", rewardVal: 50, pro: 0.15 },
    { rewardType: "wood", rewardVal: 150, pro: 0.05 },
    { rewardType: "redBag1", rewardVal: 1, pro: 0.05 },
  ],
};

/** By the yuan paid in all; at most four rewards each. After the last tier they begin again. */
export const rechargeTiers: { need: number; rewards: Rewards }[] = [
  { need: 6, rewards: { diamond: 30, energy: 20, wood: 100 } },
  { need: 30, rewards: { diamond: 80, energy: 50, wood: 300, videoCard: 3 } },
  { need: 98, rewards: { diamond: 200, energy: 100, petBoxKey2: 1, videoCard: 5 } },
  { need: 198, rewards: { diamond: 300, energy: 200, petBoxKey2: 3, doubleGoldCard: 3 } },
  { need: 498, rewards: { diamond: 800, energy: 400, petBoxKey3: 1, videoCard: 15 } },
  { need: 998, rewards: { diamond: 1500, energy: 800, petBoxKey3: 3, petCoin: 10 } },
];
