import type { Rewards } from "#core/data/wire.ts";
import type { PetBoxConfig } from "#pets/box/wire.ts";
import type { BornQuality } from "./grades.ts";

/** The weights of the grades in each box, by the box's reward key. */
export const boxContents = {
  petBox1: { N: 60, R: 32, S: 8 },
  petBox2: { R: 50, S: 38, SR: 12 },
  petBox3: { S: 45, SR: 43, SSR: 12 },
  petBox4: { SR: 70, SSR: 30 },
  petBox5: { SSR: 1 },
} satisfies Record<string, Partial<Record<BornQuality, number>>>;

export type BoxType = keyof typeof boxContents;
export type Box = PetBoxConfig & { type: BoxType };

/** The first one can also be opened free or for a video, a few times a day. */
export const keyBoxes: Box[] = [
  { id: 1, type: "petBox1", costType: "petBoxKey1", costNum: 1, colorStone: 1 },
  { id: 2, type: "petBox2", costType: "petBoxKey2", costNum: 1, colorStone: 4 },
  { id: 3, type: "petBox3", costType: "petBoxKey3", costNum: 1, colorStone: 10 },
];

export const stoneBoxes: Box[] = [
  { id: 4, type: "petBox4", costType: "colorStone", costNum: 100, colorStone: 0 },
  { id: 5, type: "petBox5", costType: "colorStone", costNum: 300, colorStone: 0 },
];

export const opensPerDay = { free: 1, video: 3 };

/** The amounts of colour stones for which the client has a flight. */
export const stoneFlights = [1, 4, 10, 40];

export const business = {
  /** The chance that the merchant comes when a child grows up. He comes once a day at most. */
  chance: 0.4,
  hours: 4,
  /** Each offer is one of these boxes, at one of its prices. */
  offers: [
    { box: "petBox1", prices: [{ petFood: 120 }, { petToy: 10 }, { diamond: 20 }] },
    { box: "petBox2", prices: [{ petFood: 220, petToy: 10 }, { diamond: 60 }, { wood: 100, petFood: 300 }] },
    { box: "petBox3", prices: [{ diamond: 180 }, { petFood: 550, diamond: 80 }, { petToy: 50, diamond: 80 }] },
  ] as { box: BoxType; prices: Rewards[] }[],
};

export const boost = {
  needed: 3,
  most: 5,
  /** The pedigree without supporters, and what each of them adds. */
  pedigree: 0.3,
  share: { player: 0.05, newPlayer: 0.14 },
  /** A supporter below this prestige counts as a new player. */
  newBelowPrestige: 30,
  /** Minutes between two townspeople who come to help, until there are enough. */
  townspersonMinutes: 10,
};
