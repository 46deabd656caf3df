import type { Rewards } from "#core/data/wire.ts";
import type { Quality } from "#pets/wire.ts";
import type { TextKey } from "../../core/texts.ts";

export const vip = {
  dayRewards: { diamond: 30, mergeEnergy: 50, videoCard: 3 },
  /** What only the life card brings: more offline hours, and a multiple of advert rewards and friends' gifts. */
  offlineHour: 4,
  lifeFactor: 2,
  /** The month card is not sold to a player with more days left. */
  mostDaysAhead: 60,
  month: { id: "purchase4101", price: 30, oldPrice: 60, days: 30, rewards: { diamond: 300, energy: 100 } },
  life: { id: "purchase4102", price: 128, rewards: { diamond: 1280, energy: 500 } },
  /** The life card for a player who is a VIP already. */
  upgrade: { id: "purchase4103", price: 98 },
  /** Offered once, for some hours, after a number of adverts. */
  week: { id: "purchase4104", price: 6, days: 7, hours: 48, videos: 20 },
  /** The privileges that the offer panel lists. */
  showItems: [0, 1, 4],
};

export const hireDays = 7;

export const staff = {
  manager: { uuid: 1001, name: "ui_shop131", costNum: 300, skills: { addPrice: 20, addBuildCapacity: 1 } },
  diceMaster: { uuid: 1002, name: "ui_shop134", costNum: 300, skills: { addEnergyMax: 20, cutEnergyMinutes: 1 } },
  breeder: { uuid: 1003, name: "ui_shop137", costNum: 200, skills: { addPedigree: 5, addBoxChance: 10 } },
} as const;

export const skillTexts: Record<string, TextKey> = {
  addPrice: "ui_shop132",
  addBuildCapacity: "ui_shop133",
  addEnergyMax: "ui_shop135",
  cutEnergyMinutes: "ui_shop136",
  addPedigree: "ui_shop138",
  addBoxChance: "ui_shop139",
};

export interface Rung {
  id: number;
  need: number;
  rewards: Rewards;
}

const rungs = (...rows: [need: number, rewards: Rewards][]): Rung[] =>
  rows.map(([need, rewards], index) => ({ id: index + 1, need, rewards }));

export const prestigeFund = {
  orderId: "purchase4201",
  price: 68,
  rungs: rungs(
    [0, { diamond: 680 }],
    [300, { diamond: 200 }],
    [800, { diamond: 300 }],
    [1500, { diamond: 400 }],
    [2500, { diamond: 500 }],
    [3500, { diamond: 600 }],
    [4500, { diamond: 700 }],
    [5500, { diamond: 800 }],
    [6500, { diamond: 1000 }],
  ),
  /** Who bought it when it ended sooner keeps these. */
  formerNeeds: [0, 100, 200, 350, 500, 750, 1000, 1500, 2000],
};

/** A rung whose reward is a pet box gives the pet in it. */
export const petFund = {
  orderId: "purchase4202",
  price: 68,
  rungs: rungs(
    [0, { petBox3: 1 }],
    [20, { petFood: 500, diamond: 100 }],
    [50, { petToy: 50, petCoin: 5, diamond: 150 }],
    [100, { petBox3: 1 }],
    [180, { petBoxKey2: 5, diamond: 200 }],
    [300, { petFood: 2000, petCoin: 10, diamond: 300 }],
    [500, { petBoxKey3: 3, diamond: 500 }],
    [800, { petBox3: 1 }],
  ),
};

export const petFundScores: Record<Quality, number> = { N: 1, R: 2, S: 5, SR: 11, SSR: 30, UR: 50 };
