import type { Rewards } from "#core/data/wire.ts";
import type { Quality } from "#pets/wire.ts";
import type { TextKey } from "../../core/texts.ts";
import type { BornQuality } from "./grades.ts";

/** A slot gives goods, or a pet of a grade. */
export const wheelSlots: { id: number; weight: number; rewards?: Rewards; pet?: BornQuality }[] = [
  { id: 1, weight: 22, rewards: { petFood: 100 } },
  { id: 2, weight: 18, pet: "R" },
  { id: 3, weight: 18, rewards: { petToy: 10 } },
  { id: 4, weight: 14, pet: "S" },
  { id: 5, weight: 12, rewards: { petMedicine: 2 } },
  { id: 6, weight: 6, pet: "SR" },
  { id: 7, weight: 8, rewards: { petBoxKey2: 1 } },
  { id: 8, weight: 2, pet: "SSR" },
];

export const wheelInvites = { coins: 2, perDay: 3 };

export const trips = {
  party: 5,
  speedUpSecond: 600,
  speedUpDiamond: 2,
  /** By level: the party's experience, the share of the place's rewards, and the chance of the special box. */
  levels: [
    { exp: 10, share: 1, special: 0 },
    { exp: 60, share: 1.25, special: 0 },
    { exp: 130, share: 1.5, special: 0.05 },
    { exp: 220, share: 1.75, special: 0.1 },
    { exp: 340, share: 2, special: 0.15 },
  ],
  /** What the special box holds: one of these. */
  box: [{ petCoin: 1 }, { petCoin: 1 }, { petMedicine: 2 }] as Rewards[],
};

/** `effort` multiplies the experience that the levels need; `unlock` counts the pets obtained. */
export const places: {
  group: number;
  name: TextKey;
  unlock: number;
  effort: number;
  minutes: number;
  finds: Rewards;
}[] = [
  { group: 1, name: "ui_petPlace1", unlock: 1, effort: 1, minutes: 30, finds: { petFood: 25, petToy: 1 } },
  { group: 2, name: "ui_petPlace2", unlock: 6, effort: 1.2, minutes: 60, finds: { petFood: 35, wood: 15 } },
  { group: 3, name: "ui_petPlace3", unlock: 12, effort: 1.5, minutes: 120, finds: { petFood: 45, petToy: 2 } },
  { group: 4, name: "ui_petPlace4", unlock: 25, effort: 2, minutes: 240, finds: { petFood: 60, petMedicine: 1 } },
];

export const photos = {
  wall: 12,
  album: 30,
  luckyAdd: 20,
  score: { N: 10, R: 20, S: 50, SR: 110, SSR: 300, UR: 500 } satisfies Record<Quality, number>,
  /** The track shows this many gifts, and moves on when they are claimed. */
  giftsPerLevel: 4,
};

export const photoGifts: { id: number; need: number; free: Rewards }[] = [
  { id: 1, need: 30, free: { petFood: 150 } },
  { id: 2, need: 80, free: { petToy: 8 } },
  { id: 3, need: 140, free: { petBoxKey1: 1 } },
  { id: 4, need: 220, free: { petCoin: 1, petFood: 300 } },
  { id: 5, need: 340, free: { petToy: 20 } },
  { id: 6, need: 480, free: { petMedicine: 3 } },
  { id: 7, need: 640, free: { petBoxKey2: 1 } },
  { id: 8, need: 840, free: { petCoin: 2, diamond: 30 } },
  { id: 9, need: 1200, free: { petFood: 1500 } },
  { id: 10, need: 1600, free: { petMedicine: 8 } },
  { id: 11, need: 2100, free: { petCoin: 3 } },
  { id: 12, need: 2700, free: { petBoxKey3: 1, diamond: 100 } },
];
