/*
 * Holds the sizes, scores and gifts of the weekly photo wall.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { Quality } from "#pets/wire.ts";

/**
 * A full wall of SSR photos makes 12 * 300 = 3600 points, more than the last gift needs.
 */
export const photos = {
  wall: 12,
  album: 30,
  luckyAdd: 20,
  score: { N: 10, R: 20, S: 50, SR: 110, SSR: 300, UR: 500 } satisfies Record<Quality, number>,
  /** The track shows this many gifts, and moves on when they are claimed. */
  giftsPerLevel: 4,
};

/**
 * `need` is a running total, not a step, and must rise from row to row. Twelve rows make three
 * pages of giftsPerLevel.
 */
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
