/*
 * A player's pets start here, with an empty roster and one first puppy, and the pet data is linked
 * to the rest of the game. Profiles get a total score and one score per species, each with a way
 * to compute it from a player and a typical value for a townsperson. Login sends the roster
 * together with the species and quality tables.
 */
import type { ProfileFields } from "../core/directory.ts";
import type { Feature } from "../core/feature.ts";
import type { Birth } from "../core/state.ts";
import { fixedRandom } from "../core/townspeople.ts";
import { speciesScore, totalScore } from "./attributes.ts";
import { genesOfQuality } from "./breeding.ts";
import { growPets, typicalScore, typicalSpeciesScores } from "./career.ts";
import { home } from "./home.ts";
import { addChild } from "./nursery/beds.ts";
import { firstPuppy } from "./nursery/tables.ts";
import { rosterFields } from "./replies.ts";
import type { Pets } from "./state.ts";
import { petQualityConfig, petQualityConfigPrestige } from "./tables/grades.ts";
import { species } from "./tables/pets.ts";
import { veteran } from "./veteran.ts";

declare module "../core/directory.ts" {
  // The keys are built from the species table, so uuid 10010 gives `petScore10010`.
  interface Profile extends Record<`petScore${(typeof species)[number]["uuid"]}`, number> {
    petScore: number;
  }
}

const speciesField = (uuid: number): ProfileFields["petScore"] => ({
  of: ({ player }) => speciesScore(player.pets, uuid),
  // A species missing from the typical scores counts as 0.
  typical: (who) => typicalSpeciesScores(who)[uuid] ?? 0,
});

function firstPets({ uid, now }: Birth): Pets {
  const pets: Pets = {
    lastId: 0,
    adults: [],
    children: [],
    bin: [],
    binSlotsBought: 0,
    gotCount: 0,
    followers: { owned: {}, team: [], draws: 0 },
    followerBonus: [0, 0, 0],
    post: { petId: 0, msg: "", nextAt: 0 },
  };
  // The puppy's genes are drawn from a generator made from the uid and a label, not from the
  // visit's own random source. The child goes in last because `addChild` works on the finished
  // `pets` object.
  addChild(pets, genesOfQuality(fixedRandom(uid, "first puppy"), firstPuppy.quality, firstPuppy), now, "first");
  return pets;
}

/** The pets themselves: what a player has, and what the pet home tells. */
export const pets = {
  player: { pets: firstPets },

  profile: {
    petScore: { of: ({ player }) => totalScore(player.pets), typical: typicalScore },
    petScore10010: speciesField(10010),
    petScore10020: speciesField(10020),
    petScore10030: speciesField(10030),
    petScore10040: speciesField(10040),
    petScore10050: speciesField(10050),
  },

  townsperson: ({ player }, { uid, progress }) => growPets(player.pets, uid, progress),

  veteran,

  login: (visit) => ({
    ...rosterFields(visit),
    petDetailsConfig: { 1: [...species] },
    petQualityConfig,
    petQualityConfigPrestige,
  }),

  handlers: home,
} satisfies Feature;
