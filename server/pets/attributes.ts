import type { Rewards } from "#core/data/wire.ts";
import type { Attributes, Quality, RevealSteps } from "#pets/wire.ts";
import { natureAddConfig } from "../battle/fight/tables.ts";
import { clamp, sumOf } from "../core/numbers.ts";
import type { Genes, Pet, Pets } from "./state.ts";
import { type Grade, grades } from "./tables/grades.ts";
import { birth, levels, training } from "./tables/pets.ts";

/*
 * Talent, raised by pedigree and then by nature, gives the base attributes; their score gives the grade at birth.
 * Final attribute = base x (1 + level bonus + training bonus + little-pet bonus).
 */

const names = ["endurance", "astute", "intelligence"] as const;

export const eachAttribute = (value: (index: 0 | 1 | 2) => number): Attributes => [value(0), value(1), value(2)];
export const rounded = (value: number) => Math.round(value * 10_000) / 10_000;

export const scoreOf = (attributes: Attributes) => Math.floor(sumOf(attributes) ** 2);

/** Each attribute's share of the pet's battle power, which is (10 x their sum) squared. */
export const powerOf = (attributes: Attributes) =>
  eachAttribute((index) => rounded(100 * sumOf(attributes) * attributes[index]));

const withPedigree = ({ talent, pedigree }: Genes) =>
  eachAttribute((index) => rounded(talent[index] * birth.factor(pedigree)));

export function baseAttributes(genes: Genes): Attributes {
  const bred = withPedigree(genes);
  return eachAttribute((index) => rounded(bred[index] * (1 + (natureAddConfig[genes.nature]?.[names[index]] ?? 0))));
}

export function revealSteps(genes: Genes): RevealSteps {
  const withScore = (attributes: Attributes) => [...attributes, scoreOf(attributes)];
  // The reveal shows the first values as they come.
  const talent = eachAttribute((index) => Math.floor(10 * genes.talent[index]) / 10);
  return { firstProp: withScore(talent), secondProp: withScore(withPedigree(genes)) };
}

export const levelBonus = ({ level }: Pet) => rounded((level - 1) * levels.bonus);
export const trainingBonus = ({ trainings }: Pet) => rounded(trainings * training.bonus);

export function finalAttributes(pet: Pet, { followerBonus }: Pick<Pets, "followerBonus">): Attributes {
  const base = baseAttributes(pet);
  const own = 1 + levelBonus(pet) + trainingBonus(pet);
  return eachAttribute((index) => rounded(base[index] * (own + followerBonus[index])));
}

export const finalScore = (pet: Pet, owner: Pick<Pets, "followerBonus">) => scoreOf(finalAttributes(pet, owner));

/** Pets in the recycle bin do not count. */
export const totalScore = (pets: Pick<Pets, "adults" | "followerBonus">) =>
  sumOf(pets.adults.map((pet) => finalScore(pet, pets)));

export const speciesScore = ({ adults, followerBonus }: Pick<Pets, "adults" | "followerBonus">, species: number) =>
  totalScore({ adults: adults.filter((pet) => pet.species === species), followerBonus });

/** The index of a pet's grade in `grades`. */
export function rankOf(pet: Pet): number {
  const base = scoreOf(baseAttributes(pet));
  const born = grades.findLastIndex(({ quality, score }) => quality !== "UR" && score <= base);
  return Math.min(born + pet.trainings, grades.length - 1);
}

export const gradeOf = (pet: Pet): Grade => grades[rankOf(pet)]!;

/** Undefined at the highest grade. */
export const nextGradeOf = (pet: Pet): Grade | undefined => grades[rankOf(pet) + 1];

export const isAtLeast = (pet: Pet, least: Quality) =>
  rankOf(pet) >= grades.findIndex(({ quality }) => quality === least);

/** Turns the "petTag" of a grade's price or sale into the badge of a species. */
export const forSpecies = (goods: Rewards, species: number): Rewards =>
  Object.fromEntries(Object.entries(goods).map(([key, count]) => [key === "petTag" ? `petTag${species}` : key, count]));

/** Up to `wanted` levels: how many the grade allows, and the pet food that they cost. */
export function levelUp(pet: Pet, wanted: number) {
  const bet = clamp(wanted, 0, gradeOf(pet).topLevel - pet.level);
  return { bet, need: sumOf(Array.from({ length: bet }, (_, step) => levels.food(pet.level + step))) };
}
