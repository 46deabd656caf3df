/*
 * Turns a pet's stored state into the records that the client gets, and works out what its next
 * training costs and brings. The full record of an adult joins the general record with the status
 * and adds levels, prices and bonuses; statusChanges sends the status alone. The functions compute
 * and do not change the pet.
 */
import type { PetAdultData, PetData, PetStatus } from "#pets/wire.ts";
import { secondsTo } from "../core/clock.ts";
import { flagOf } from "../core/replies.ts";
import { textOf } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import {
  baseAttributes,
  eachAttribute,
  finalAttributes,
  finalScore,
  forSpecies,
  gradeOf,
  isAtLeast,
  levelBonus,
  levelUp,
  nextGradeOf,
  powerOf,
  scoreOf,
  trainingBonus,
} from "./attributes.ts";
import { workplaceFields } from "./gold/workplaces.ts";
import { fightAttributes } from "./little/followers.ts";
import type { Pet, Pets } from "./state.ts";
import { resetPrice, species, training } from "./tables/pets.ts";

/* A pet as the client gets it. `visit` is its owner's. */

export function petRecord(visit: Visit, pet: Pet): PetData {
  const { pets, language } = visit.player;
  const [prop, prop1] = [finalAttributes(pet, pets), baseAttributes(pet)];
  // The pet's species must be in the table; its breed name stands in when the pet has no name of
  // its own.
  const breed = species.find(({ uuid }) => uuid === pet.species)!;
  return {
    id: pet.id,
    name: pet.name || textOf(breed.name, language),
    genus: 1,
    species: pet.species,
    nature: pet.nature,
    quality: gradeOf(pet).quality,
    prop,
    prop1,
    prop2: powerOf(prop),
    pedigree: pet.pedigree,
    score: scoreOf(prop),
    score1: scoreOf(prop1),
    ...workplaceFields(visit, pet),
  };
}

/**
 * The three places of `status` are pairing, rest and trip, and `remain` runs parallel to them,
 * with a countdown only for the rest. An engaged pet with 90 seconds of rest left gives [2, 1, 0]
 * and [90, 0, 0]. A pet offered to the whole world has a pairing but fid 0.
 */
function statusRecord({ pairing, restsUntil, isOnTrip, isInYard }: Pet, now: number): PetStatus {
  const rest = secondsTo(restsUntil, now);
  return {
    isShow: flagOf(isInYard),
    status: [pairing ? { offered: 1, engaged: 2 }[pairing.state] : 0, flagOf(rest), flagOf(isOnTrip)],
    remain: [rest, 0, 0],
    fid: pairing?.fid ?? 0,
  };
}

/** The part of a reply that tells the new status of some pets. */
export const statusChanges = ({ now }: Visit, changed: Pet[]) => ({
  changeAdultStatus: Object.fromEntries(changed.map((pet) => [pet.id, statusRecord(pet, now)])),
});

/** How many adults of a species are SSR or better. */
export const peersOf = ({ adults }: Pets, kind: number) =>
  adults.filter((pet) => pet.species === kind && isAtLeast(pet, "SSR")).length;

/** What a pet's next training costs; nothing at the highest grade. */
export const trainingPrice = (pet: Pet) => forSpecies(nextGradeOf(pet)?.price ?? {}, pet.species);

/** Whether the pet has a next grade, and its owner all that the step needs. */
export function canTrain({ player: { pets, bag } }: Visit, pet: Pet): boolean {
  const isPayable = Object.entries(trainingPrice(pet)).every(([key, count]) => (bag[key] ?? 0) >= count);
  // The price is empty at the highest grade, and every() is true of an empty list, so the next
  // grade is tested on its own. A pet outside the adults, such as one in the bin, cannot train.
  if (!isPayable || !nextGradeOf(pet) || !pets.adults.includes(pet)) return false;
  // The count includes the pet itself, which is an SSR adult of the species.
  return gradeOf(pet).quality !== "SSR" || peersOf(pets, pet.species) >= training.peersForUR;
}

function trainNext(pets: Pets, pet: Pet): PetAdultData["trainNext"] {
  const next = nextGradeOf(pet);
  // The highest grade keeps the shape of the tuple, with only the present bonus filled in.
  if (!next) return ["", 0, 0, 0, trainingBonus(pet), 0];
  // A copy with one more training gives the preview without touching the real pet. After two
  // trainings the bonus is 0.3, and the copy shows 0.45.
  const trained = { ...pet, trainings: pet.trainings + 1 };
  return [
    next.quality,
    next.plus,
    finalScore(trained, pets),
    next.topLevel,
    trainingBonus(pet),
    trainingBonus(trained),
  ];
}

export function adultRecord(visit: Visit, pet: Pet): PetAdultData {
  const { pets, language } = visit.player;
  // `exp` and `goldAdd` come from the grade, not from the pet's own state.
  const { quality, plus, topLevel, exp, goldAdd } = gradeOf(pet);
  const trained = trainingBonus(pet);
  return {
    ...petRecord(visit, pet),
    ...statusRecord(pet, visit.now),
    qualityLvl: plus,
    lvls: [pet.level, topLevel],
    upgradeLvlNeed: [levelUp(pet, 1), levelUp(pet, 10), levelUp(pet, topLevel)],
    upgradeQualityNeed: Object.entries(trainingPrice(pet)).map(([type, num]) => ({ type, num })),
    upgradeQualityBtnName: textOf(quality === "UR" ? "ui_pets258" : "ui_pets257", language),
    trainNext: trainNext(pets, pet),
    addProps: [eachAttribute(() => trained), [...pets.followerBonus], eachAttribute(() => levelBonus(pet))],
    baseProp: baseAttributes(pet),
    fightProp: fightAttributes(pet, pets),
    trainAdd: { endurance: trained, astute: trained, intelligence: trained },
    vals: [resetPrice],
    dot: flagOf(canTrain(visit, pet)),
    lock: flagOf(pet.isLocked),
    exp,
    goldAdd,
  };
}
