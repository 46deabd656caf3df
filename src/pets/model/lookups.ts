import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { pet } from "./state.ts";

/** A species tab; null stands for all species of the genus. */
export interface PetTitle {
  genus: number;
  species: number | null;
}

const speciesOf = (genus: number) => LoginData.petDetailsConfig[genus] ?? [];

export const getPetTitleList = (genus: number): PetTitle[] => [
  { genus, species: null },
  ...speciesOf(genus).map(({ uuid }) => ({ genus, species: uuid })),
];

/** Returns a text key, or "" for an unknown species. */
export const getPetSpeciesName = (genus: number, species: number) =>
  speciesOf(genus).find(({ uuid }) => uuid === species)?.name ?? "";

export const getPetNatureKey = (nature: number) => `ui_pets${24 + nature}` as TextKey;

/** The player's adults of the two highest grades. */
export const finePets = () => pet.Data.adultList.filter(({ quality }) => quality === "SSR" || quality === "UR");

/** The scores at which the grades N to SSR begin. */
export const getPetQualityConfig = (genus: number) =>
  (LoginData.petQualityConfig[genus] ?? []).map(({ score }) => score);

/** The prestige that a pet of a grade adds, which is the same for every genus. */
export const getPetQualityPrestige = (quality: string, qualityLvl: number) =>
  LoginData.petQualityConfigPrestige[`${quality}${qualityLvl}`]?.pre ?? 0;

const tripLevel = (group: number, lvl: number) =>
  pet.Data.outingConfig.find((row) => row.group === group && row.lvl === lvl);

export const getEgressGroupData = (group: number) => tripLevel(group, 1);
export const getEgressGroupMaxData = (group: number) => tripLevel(group, 5);

/** The first reward of the pet index that is not reached or not taken; the number of rows when there is none. */
export function getBookNextScoreIndex(rows: { score: number; got: boolean | number }[], score: number): number {
  const index = rows.findIndex((row) => row.score > score || !row.got);
  return index < 0 ? rows.length : index;
}
