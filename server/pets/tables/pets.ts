import type { PetsState } from "#pets/wire.ts";

/** The breeds, in the order of their tabs. */
export const species = [
  { uuid: 10010, name: "ui_pets44" },
  { uuid: 10020, name: "ui_pets45" },
  { uuid: 10030, name: "ui_pets46" },
  { uuid: 10040, name: "ui_pets47" },
  { uuid: 10050, name: "ui_pets48" },
] as const;

export const natures = [1, 2, 3, 4];

export const roster = {
  /** Adults of one species on the first island, and how many more each further island allows. */
  perSpecies: 6,
  perIsland: 2,
};

export const bin = { slots: 10, firstSlotPrice: 50, slotPriceRise: 25 };

export const levels = {
  /** What each level above the first adds to all attributes. */
  bonus: 0.02,
  /** The pet food that leads from a level to the next. */
  food: (level: number) => 10 + 5 * level,
};

export const training = {
  /** What each step adds to all attributes. */
  bonus: 0.15,
  /** Pets of SSR or better that a species needs before one of it can become UR. */
  peersForUR: 3,
  /** Pets of SSR or better that open the training view. */
  unlockNeedSSR: 3,
};

export const longestName = 12;

/** The diamonds that a reset costs. */
export const resetPrice = 50;

export const birth = {
  /** The sum of a newborn's three talents. */
  talent: [7, 12],
  /** How far a single talent may lie above or below a third of that. */
  spread: 0.25,
  /** What a pedigree multiplies the talents by. */
  factor: (pedigree: number) => 1 + 1.2 * pedigree ** 2,
  /** The chance that parents of two species have a child of a third. */
  surprise: 0.1,
} as const;

/** Even the best parents' child is worth less on average than the food that raises it. */
export const childPedigreeConfig: PetsState["childPedigreeConfig"] = [
  { avgScore: 0, range: [0.1, 0.5] },
  { avgScore: 150, range: [0.1, 0.6] },
  { avgScore: 450, range: [0.15, 0.7] },
  { avgScore: 1200, range: [0.2, 0.75] },
  { avgScore: 3000, range: [0.2, 0.8] },
  { avgScore: 8000, range: [0.25, 0.85] },
];

/** The pets of townspeople, by their progress from 0 to 1. */
export const career = {
  count: (progress: number) => 6 + Math.floor(14 * progress),
  /** The base score of their first, second … pet. */
  baseScore: (index: number) => 30 + 31 * index,
  /** They are trained one after the other, so that the strengths of two people's teams lie close together. */
  trainings: (progress: number, index: number) => Math.floor(14 * progress ** 2.5 + (index % 6) / 6),
};
