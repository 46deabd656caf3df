import { PetDot } from "#pets/wire.ts";
import type { ProfileFields } from "../core/directory.ts";
import type { Feature } from "../core/feature.ts";
import type { Birth } from "../core/state.ts";
import { textOf } from "../core/texts.ts";
import { fixedRandom } from "../core/townspeople.ts";
import { speciesScore, totalScore } from "./attributes.ts";
import { boostDot, boosting, isReady, newBoost } from "./boost.ts";
import { boxDot, boxes } from "./boxes.ts";
import { genesOfQuality } from "./breeding.ts";
import { merchant, noBusiness } from "./business.ts";
import { growPets, typicalScore, typicalSpeciesScores } from "./career.ts";
import { details } from "./details.ts";
import { feeding } from "./feeding.ts";
import { littlePetDot } from "./followers.ts";
import { goldPets } from "./goldPets.ts";
import { home } from "./home.ts";
import { littlePetRewards, littlePets } from "./littlePets.ts";
import { addChild } from "./nursery.ts";
import { pairing } from "./pairing/handlers.ts";
import { abandonPairings } from "./pairing/steps.ts";
import { pairingTicks } from "./pairing/townspeople.ts";
import { rosterFields } from "./replies.ts";
import type { Pets } from "./state.ts";
import { followers } from "./tables/followers.ts";
import { petQualityConfig, petQualityConfigPrestige } from "./tables/grades.ts";
import { firstPuppy } from "./tables/nursery.ts";
import { species } from "./tables/pets.ts";
import { veteran } from "./veteran.ts";

declare module "../core/directory.ts" {
  interface Profile extends Record<`petScore${(typeof species)[number]["uuid"]}`, number> {
    petScore: number;
  }
}

const speciesField = (uuid: number): ProfileFields["petScore"] => ({
  of: ({ player }) => speciesScore(player.pets, uuid),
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
  addChild(pets, genesOfQuality(fixedRandom(uid, "first puppy"), firstPuppy.quality, firstPuppy), now, "first");
  return pets;
}

/** Pets, and the little pets that follow them. */
export const pets = {
  player: { pets: firstPets, petBusiness: noBusiness, petBoost: newBoost },
  world: { pairingQueue: () => [] },
  ticks: pairingTicks,
  deleting: abandonPairings,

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

  rewards: littlePetRewards,

  petDots: {
    [PetDot.boost]: boostDot,
    [PetDot.box]: boxDot,
    [PetDot.littlePets]: ({ player }) => littlePetDot(player.pets),
  },

  midnight: ({ player }) => {
    // A pet that is ready waits until it is collected.
    if (!isReady(player.petBoost)) player.petBoost = newBoost();
  },

  login: (visit) => ({
    ...rosterFields(visit),
    petDetailsConfig: { 1: [...species] },
    petQualityConfig,
    petQualityConfigPrestige,
    littlePetConfigList: followers.map(({ id, quality, title, des }) => ({
      id,
      quality,
      title: textOf(title, visit.player.language),
      des: des.map((part) => textOf(part, visit.player.language)),
    })),
  }),

  handlers: {
    ...home,
    ...feeding,
    ...boxes,
    ...merchant,
    ...boosting,
    ...pairing,
    ...details,
    ...littlePets,
    ...goldPets,
  },
} satisfies Feature;
