/*
 * Holds the wheel's prizes and the terms for invitations; the weights add up to 100, so each one
 * reads as a percentage.
 */
import type { Rewards } from "#core/data/wire.ts";
import type { BornQuality } from "../tables/grades.ts";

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

/**
 * Three guests a day at 2 coins each bring at most 6 coins a day.
 */
export const wheelInvites = { coins: 2, perDay: 3 };
