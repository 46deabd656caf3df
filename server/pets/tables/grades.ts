import type { PlayerRecord, Rewards } from "#core/data/wire.ts";
import type { Quality } from "#pets/wire.ts";

/** In prices and rewards "petTag" stands for the badge of the pet's own species. */
export interface Grade {
  quality: Quality;
  plus: number;
  /** The base score from which a pet is born with it; UR is reached by training only. */
  score: number;
  /** The pedigrees of pets that are drawn with it. */
  pedigree: [low: number, high: number];
  prestige: number;
  topLevel: number;
  /** What it adds to a shop's income, and to the level of a trip. */
  goldAdd: number;
  exp: number;
  /** What the training from the grade below costs. */
  price: Rewards;
  /** What a release gives. */
  sale: Rewards;
}

// biome-ignore format: a table
export const bornGrades: Grade[] = [
  { quality: "N", plus: 0, score: 0, pedigree: [0.1, 0.4], prestige: 2, topLevel: 10, goldAdd: 0.05, exp: 10, price: {}, sale: { petFood: 20 } },
  { quality: "R", plus: 0, score: 100, pedigree: [0.3, 0.6], prestige: 5, topLevel: 20, goldAdd: 0.1, exp: 20, price: { petToy: 15, petTag: 1 }, sale: { petTag: 1 } },
  { quality: "S", plus: 0, score: 200, pedigree: [0.5, 0.75], prestige: 10, topLevel: 30, goldAdd: 0.15, exp: 40, price: { petToy: 30, petTag: 3 }, sale: { petTag: 2 } },
  { quality: "SR", plus: 0, score: 350, pedigree: [0.7, 0.9], prestige: 20, topLevel: 40, goldAdd: 0.25, exp: 70, price: { petToy: 50, petTag: 6, petMedicine: 2 }, sale: { petTag: 4 } },
  { quality: "SSR", plus: 0, score: 550, pedigree: [0.85, 1], prestige: 40, topLevel: 50, goldAdd: 0.4, exp: 110, price: { petToy: 80, petTag: 12, petMedicine: 5 }, sale: { petTag: 8 } },
];

const trained = Array.from(
  { length: 11 },
  (_, plus): Grade => ({
    quality: "UR",
    plus,
    score: 800 + 100 * plus,
    pedigree: [1, 1],
    prestige: 60 + 10 * plus,
    topLevel: 60 + 4 * plus,
    goldAdd: (60 + 4 * plus) / 100,
    exp: 160 + 10 * plus,
    price: { petToy: 120 + 20 * plus, petTag: 20 + 5 * plus, petMedicine: 10 + 3 * plus },
    sale: { petTag: 16 + 4 * plus },
  }),
);

/** From the lowest up; each training leads to the next. */
export const grades = [...bornGrades, ...trained];

export type BornQuality = Exclude<Quality, "UR">;

const byGrade = <T>(pick: (grade: Grade) => T) =>
  Object.fromEntries(grades.map((grade) => [`${grade.quality}${grade.plus}`, pick(grade)]));

export const petQualityConfig: PlayerRecord["petQualityConfig"] = {
  1: bornGrades.map(({ score, prestige }) => ({ score, pre: prestige })),
};
export const petQualityConfigPrestige = byGrade(({ prestige, score }) => ({ pre: prestige, score }));
export const sellRewards = byGrade(({ sale }) => sale);
