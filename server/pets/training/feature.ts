/*
 * Runs the lists of adults that can rise from SSR to UR or from one UR grade to the next, and the
 * requests that train them. A request goes through `step`, which checks the grade the player saw,
 * leaves conditions, price and change to `train`, and then rebuilds the lists from the changed
 * state. Lists, dots and the check on incoming goods share `candidates`, so they agree on which
 * pets count.
 */
import { PetDot, type PetTrainEntry, type Quality } from "#pets/wire.ts";
import type { Feature, Handlers } from "../../core/feature.ts";
import { byId } from "../../core/params.ts";
import { Refusal } from "../../core/refusal.ts";
import { flagOf } from "../../core/replies.ts";
import type { Visit } from "../../core/visit.ts";
import { finalAttributes, finalScore, gradeOf, isAtLeast, nextGradeOf } from "../attributes.ts";
import { petDots } from "../dots.ts";
import { adultRecord, canTrain, peersOf, trainingPrice } from "../records.ts";
import { bestFirst } from "../roster.ts";
import type { Pet } from "../state.ts";
import { training as rules } from "../tables/pets.ts";
import { train } from "./train.ts";

declare module "../../core/state.ts" {
  interface PlayerParts {
    petTraining: { isUnlocked: boolean };
  }
}

/** The train tab makes URs of SSRs, and the advanced tab raises URs. */
const candidates = ({ player: { pets } }: Visit, quality: Quality) =>
  pets.adults.filter((pet) => gradeOf(pet).quality === quality && nextGradeOf(pet));

/**
 * Counts just the candidates that `canTrain` accepts now; the others still appear in the lists.
 */
export const readyCount = (visit: Visit, quality: Quality) =>
  candidates(visit, quality).filter((pet) => canTrain(visit, pet)).length;

const trainingDot = (visit: Visit) => readyCount(visit, "SSR") + readyCount(visit, "UR");

export const trainingLock = ({ player }: Visit) => ({
  unlockTrain: flagOf(player.petTraining.isUnlocked),
  unlockTrainNeedSSR: rules.unlockNeedSSR,
  canTrainLimit: rules.peersForUR,
});

function entryOf(visit: Visit, pet: Pet): PetTrainEntry {
  const { pets } = visit.player;
  const { id, dot, name, genus, species, nature, pedigree, quality, qualityLvl, score, prop, upgradeQualityNeed } =
    adultRecord(visit, pet);
  // The assertion holds because entries are built from `candidates` alone, which drops pets
  // without a next grade.
  const next = nextGradeOf(pet)!;
  // A copy with one more training lets the same score and attribute functions work out the
  // preview, while the pet itself stays as it is.
  const trained = { ...pet, trainings: pet.trainings + 1 };
  return {
    id,
    dot,
    name,
    genus,
    species,
    nature,
    pedigree,
    quality,
    qualityLvl,
    score,
    prop,
    nextQuality: next.quality,
    nextQualityLvl: next.plus,
    nextScore: finalScore(trained, pets),
    nextProp: finalAttributes(trained, pets),
    canTrainCnt: peersOf(pets, species),
    need: upgradeQualityNeed,
  };
}

function lists(visit: Visit) {
  const listOf = (quality: Quality) =>
    bestFirst(visit.player.pets, candidates(visit, quality)).map((pet) => entryOf(visit, pet));
  return {
    trainDot: readyCount(visit, "SSR"),
    advancedDot: readyCount(visit, "UR"),
    trainList: listOf("SSR"),
    advancedList: listOf("UR"),
  };
}

/** Refuses a pet that is no longer of the grade from which the request wants to train it: the next step costs more. */
function step(visit: Visit, pet: Pet, from: string | undefined) {
  const { quality, plus } = gradeOf(pet);
  // After an SSR pet has become UR, a repeated request that still says "SSR0" stops here, before
  // `train` can charge the higher price. A request without `from` skips the check.
  if (from !== undefined && from !== `${quality}${plus}`) throw new Refusal("price_changed");
  const result = train(visit, pet);
  // Its shop earns more by now too.
  visit.did("grow");
  // `trainList` is taken out so that it goes back only as a map, while the advanced list stays in
  // `rest` and goes back in both forms. Numeric keys are iterated in ascending order, so the maps
  // lose the best-first order of the lists.
  const { trainList, ...rest } = lists(visit);
  const mapOf = (list: PetTrainEntry[]) => Object.fromEntries(list.map((entry) => [entry.id, entry]));
  return { ...result, ...rest, trainListMap: mapOf(trainList), advancedListMap: mapOf(rest.advancedList) };
}

const handlers = {
  "/pet/train/unlock": ({ player }) => {
    // Only the roster counts, not the bin, and URs count along with SSRs. The flag is stored, so a
    // later release of these pets does not close the view again.
    const good = player.pets.adults.filter((pet) => isAtLeast(pet, "SSR")).length;
    if (good < rules.unlockNeedSSR) throw new Refusal("ui_pets286", { 1: rules.unlockNeedSSR });
    player.petTraining.isUnlocked = true;
    return {};
  },

  "/pet/train/show": (visit) => ({ ...lists(visit), ...trainingLock(visit) }),

  /** The pet's details send it too, for any grade. */
  "/pet/train/train": (visit, { id, from }) => step(visit, byId(visit.player.pets.adults, id), from),

  "/pet/train/advanced": (visit, { id, from }) => step(visit, byId(candidates(visit, "UR"), id), from),
} satisfies Handlers;

/** The yard's list of pets that can be trained. */
export const petTraining = {
  player: { petTraining: () => ({ isUnlocked: false }) },

  veteran: ({ player }) => {
    player.petTraining.isUnlocked = true;
  },

  petDots: { [PetDot.training]: trainingDot },

  /** Lights the dot when a reward brings what a pet's training lacked. */
  deed: (visit, deed, count) => {
    if (!deed.startsWith("gain:pet")) return;
    const key = deed.slice("gain:".length);
    // The bag is taken to hold the gain already, so subtracting it gives the earlier amount. With
    // a price of 120, a gain of 10 that leads to 125 counts, since 115 was too little; one that
    // leads to 135 does not, since 125 was enough before. A key that the price lacks counts as 0
    // and so never lights the dot.
    const before = (visit.player.bag[key] ?? 0) - count;
    const isMet = (pet: Pet) => (trainingPrice(pet)[key] ?? 0) > before && canTrain(visit, pet);
    if ([...candidates(visit, "SSR"), ...candidates(visit, "UR")].some(isMet)) visit.push("pet:dot", petDots(visit));
  },

  handlers,
} satisfies Feature;
