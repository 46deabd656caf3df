import type { BornQuality } from "./grades.ts";

/** Every breed and grade shows, and there are enough good huskies to train one to UR. */
export const veteranPets: [species: number, born: BornQuality, level: number, trainings?: number][] = [
  [10010, "SSR", 30, 1],
  [10010, "SSR", 25],
  [10010, "SSR", 20],
  [10020, "SSR", 20],
  [10030, "SSR", 15],
  [10040, "SSR", 15],
  [10050, "SR", 12],
  [10040, "SR", 10],
  [10020, "S", 8],
  [10030, "R", 5],
  [10050, "R", 1],
  [10040, "N", 1],
];

/** Badges of each species. */
export const veteranTags = 30;

export const veteranGoods = { petMedicine: 40, petBoxKey1: 12, petBoxKey2: 5, petBoxKey3: 2, colorStone: 320 };
