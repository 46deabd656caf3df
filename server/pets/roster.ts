import type { Rewards } from "#core/data/wire.ts";
import type { RecycleBinData, SoldPet } from "#pets/wire.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { finalScore, forSpecies, gradeOf } from "./attributes.ts";
import { adultRecord } from "./records.ts";
import type { Pet, Pets } from "./state.ts";
import { bin, roster } from "./tables/pets.ts";

/* The roster and the recycle bin, and the limits of both. */

export const speciesLimit = ({ player }: Visit) =>
  roster.perSpecies + roster.perIsland * Math.max(0, player.town.islands.length - 1);

const binLimit = (pets: Pets) => bin.slots + pets.binSlotsBought;
export const freeBinSlots = (pets: Pets) => Math.max(0, binLimit(pets) - pets.bin.length);
export const binSlotPrice = (pets: Pets) => bin.firstSlotPrice + bin.slotPriceRise * pets.binSlotsBought;

/** The highest score first; of equal ones, the older. */
export const bestFirst = (pets: Pick<Pets, "followerBonus">, list: Pet[]) =>
  [...list].sort((one, other) => finalScore(other, pets) - finalScore(one, pets) || one.id - other.id);

/** Whether something outside the roster counts on the pet: a pairing, a trip or a lineup. */
const isBusy = (pet: Pet) => pet.pairing !== null || pet.isOnTrip || pet.teams.length > 0;

/** The lowest-scoring pet that may be moved without asking the player. */
const weakest = (pets: Pets, list: Pet[]) =>
  bestFirst(pets, list).findLast((pet) => !pet.isLocked && !pet.shop && !isBusy(pet));

/** Marks the pets of a lineup, such as "league", which keeps them in the roster. Its former members are let go. */
export function setTeam(pets: Pets, team: string, ids: number[]) {
  for (const pet of pets.adults) {
    pet.teams = pet.teams.filter((name) => name !== team);
    if (ids.includes(pet.id)) pet.teams.push(team);
  }
}

function remove(pets: Pets, pet: Pet) {
  if (isBusy(pet)) throw new Refusal("ui_petBusy");
  pets.adults = pets.adults.filter(({ id }) => id !== pet.id);
  pets.bin = pets.bin.filter(({ id }) => id !== pet.id);
  pet.shop = null;
}

/** Lets a pet go for good, and takes back its prestige. Grants what the sale gives, and returns that. */
export function release(visit: Visit, pet: Pet) {
  const { pets, bag } = visit.player;
  const { prestige, sale } = gradeOf(pet);
  remove(pets, pet);
  bag.prestige = Math.max(0, (bag.prestige ?? 0) - prestige);
  return grant(visit, forSpecies(sale, pet.species));
}

/** Moves an adult into the bin at the player's wish; refuses when the bin is full or the pet is busy. */
export function putInBin(pets: Pets, pet: Pet) {
  if (!freeBinSlots(pets)) throw new Refusal("ui_petBinFull");
  remove(pets, pet);
  pets.bin.push(pet);
}

const sameSpecies = (pets: Pets, pet: Pet) => pets.adults.filter(({ species }) => species === pet.species);

/** Takes a pet back from the bin; refuses when its species is at the limit. */
export function restore(visit: Visit, pet: Pet) {
  const { pets } = visit.player;
  if (sameSpecies(pets, pet).length >= speciesLimit(visit)) throw new Refusal("ui_pets360");
  remove(pets, pet);
  pets.adults.push(pet);
}

export interface Departure {
  delAdult: SoldPet | null;
  /** What was granted for a released pet. */
  rewards: Rewards;
}

/**
 * Adds a new adult, with its prestige. Above the limit the weakest of its species goes into the bin, and a full bin
 * releases its weakest. That may be the newcomer itself, so both limits hold even when all others are protected.
 */
export function adopt(visit: Visit, pet: Pet): Departure {
  const { pets } = visit.player;
  pets.adults.push(pet);
  pets.gotCount++;
  grant(visit, { prestige: gradeOf(pet).prestige });
  visit.did("getPet");
  visit.did(`getPet:${gradeOf(pet).quality}`);
  const kin = sameSpecies(pets, pet);
  const surplus = kin.length > speciesLimit(visit) ? weakest(pets, kin) : undefined;
  if (!surplus) return { delAdult: null, rewards: {} };

  remove(pets, surplus);
  pets.bin.push(surplus);
  const released = pets.bin.length > binLimit(pets) ? weakest(pets, pets.bin) : undefined;
  const delAdult: SoldPet = { ...adultRecord(visit, released ?? surplus), sellType: released ? 2 : 1 };
  return { delAdult, rewards: released ? release(visit, released).rewards : {} };
}

export function binRecord(visit: Visit): RecycleBinData {
  const { pets } = visit.player;
  // The client marks the last one as the next to be sold, which a locked pet never is.
  const listed = bestFirst(pets, pets.bin).sort((one, other) => Number(other.isLocked) - Number(one.isLocked));
  return {
    trashCanList: listed.map((pet) => adultRecord(visit, pet)),
    trashCanLimit: binLimit(pets),
    unlockNeedDiamond: binSlotPrice(pets),
  };
}
