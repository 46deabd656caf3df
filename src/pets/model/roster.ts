import { LoginData } from "#core/state/LoginData.ts";
import { toPercent } from "#core/utils/numbers.ts";
import { deepClone } from "#core/utils/StaticFunc.ts";
import type { PetAdultData } from "../wire.ts";
import { pet } from "./state.ts";

/** A copy of an adult, with the marks that lists put on it. */
export interface ListedPet extends PetAdultData {
  index?: number;
  /** Chosen in a picker. */
  isCheck?: boolean;
  /** Shown from the recycle bin. */
  isRecycle?: boolean;
}

/** The free or locked place that ends a roster list. */
export interface PetSlot {
  genus: number | null;
  species: null;
  lockIsland?: boolean;
}

export type RosterEntry = ListedPet | PetSlot;

export const isPet = (entry: RosterEntry): entry is ListedPet => Boolean(entry.species);

type Id = number | string | null | undefined;

/** Returns the stored record, not a copy. */
export const getPetDataById = (id: Id) => pet.Data.adultList.find((adult) => String(adult.id) === String(id));

/** Returns the stored record, not a copy. */
export const getPetChildDataByIdx = (idx: number) => pet.Data.childList.find((child) => child.idx === idx);

/** Copies of all adults; those with the given ids are checked. */
const getPetAdultList = (...ids: Id[]): ListedPet[] =>
  deepClone(pet.Data.adultList).map((adult) => ({ ...adult, isCheck: ids.map(String).includes(String(adult.id)) }));

export const getPetAdultNatureList = (nature?: number | null, ...ids: Id[]) =>
  getPetAdultList(...ids).filter((adult) => !nature || adult.nature === nature);

export const getPetAdultShowList = () => getPetAdultList().filter(({ isShow }) => isShow);

type Filter = number | null;

/** The adults of a genus and species (null is any). `hasSlot` adds a free or a locked slot, where there is one. */
export function getPetAdultGenusList(genus: Filter, species: Filter, hasSlot?: false, ...ids: Id[]): ListedPet[];
export function getPetAdultGenusList(genus: Filter, species: Filter, hasSlot: boolean, ...ids: Id[]): RosterEntry[];
export function getPetAdultGenusList(genus: Filter, species: Filter, hasSlot = false, ...ids: Id[]): RosterEntry[] {
  const adults = getPetAdultList(...ids)
    .filter((adult) => (!genus || adult.genus === genus) && (!species || adult.species === species))
    .map((adult, index) => ({ ...adult, index }));
  if (!hasSlot) return adults;
  if (adults.length < getPetMaxCnt(genus, species)) return [...adults, { genus, species: null }];
  return pet.Data.petLimitDes ? [...adults, { genus, species: null, lockIsland: true }] : adults;
}

/** How many adults of a genus and species the roster holds. */
export function getPetMaxCnt(genus?: Filter, species?: Filter): number {
  const { petDetailsConfig } = LoginData;
  const ofGenus = genus ? petDetailsConfig[genus] : undefined;
  const kinds = ofGenus ? (species ? 1 : ofGenus.length) : Object.values(petDetailsConfig).flat().length;
  return kinds * pet.Data.samePetLimit;
}

/** The pets that a shop can get, best first. When all shops have one, free pets worse than all of those are left out. */
export function getPetSelectList(hasSetAllGoldPet: number) {
  const sorted = getPetAdultList().sort((one, other) => other.goldAdd - one.goldAdd);
  const bindArray = sorted.filter(({ bindBuild }) => bindBuild !== "");
  const least = (hasSetAllGoldPet > 0 ? bindArray.at(-1)?.goldAdd : undefined) ?? 0;
  return { freeArray: sorted.filter(({ bindBuild, goldAdd }) => bindBuild === "" && goldAdd >= least), bindArray };
}

/** Whether the pet has a level to gain and the player has the food for it. */
export const canLevelUp = ({ upgradeLvlNeed: [{ bet, need }] }: PetAdultData) =>
  bet > 0 && need <= (LoginData.petProp[0] ?? 0);

export const getCanUpPetNum = () => pet.Data.adultList.filter(canLevelUp).length;

/** A pedigree in whole percent, rounded down. */
export const formatPedigree = (pedigree: number) => `${Math.floor(toPercent(pedigree))}%`;

/** The pedigrees that a child of two adults can get: "56%-100%". */
export function getPedigreeString(idA?: Id, idB?: Id): string {
  const [one, other] = [getPetDataById(idA), getPetDataById(idB)];
  if (!one || !other) return "?-?";
  const rows = pet.Data.childPedigreeConfig;
  const row = rows.findLast(({ avgScore }) => (one.score + other.score) / 2 >= avgScore) ?? rows[0];
  return row?.range.map(formatPedigree).join("-") ?? "?-?";
}
