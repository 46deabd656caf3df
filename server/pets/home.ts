import type { Handlers } from "../core/feature.ts";
import { textOf } from "../core/texts.ts";
import { islandPlans } from "../town/tables/shops.ts";
import { trainingLock } from "./activities/training.ts";
import { tripsRecord } from "./activities/trips.ts";
import { businessRecord } from "./business.ts";
import { isInit } from "./feeding.ts";
import { childList } from "./nursery.ts";
import { matingWorld } from "./pairing/posts.ts";
import { petGoods, rosterFields } from "./replies.ts";
import { binRecord, speciesLimit } from "./roster.ts";
import { sellRewards } from "./tables/grades.ts";
import { childPedigreeConfig } from "./tables/pets.ts";

export const home = {
  "/pet/show": (visit) => {
    const { pets, town, language } = visit.player;
    return {
      ...rosterFields(visit),
      ...petGoods(visit),
      ...tripsRecord(visit),
      ...trainingLock(visit),
      childList: childList(visit),
      trashCanList: binRecord(visit).trashCanList,
      samePetLimit: speciesLimit(visit),
      petLimitDes: town.islands.length < islandPlans.length ? textOf("ui_pets361", language) : "",
      matingWorld: matingWorld(visit),
      isInit: isInit(visit),
      petBusiness: businessRecord(visit),
      gotCnt: pets.gotCount,
      childPedigreeConfig,
      sellRewards,
    };
  },

  "/pet/show-adults": (visit) => ({
    ...rosterFields(visit),
    matingWorld: matingWorld(visit),
    samePetLimit: speciesLimit(visit),
    childPedigreeConfig,
    sellRewards,
  }),

  "/pet/show-trash-can": binRecord,
} satisfies Handlers;
