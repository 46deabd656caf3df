/*
 * Answers for opening the pet home are put together here from the records of other modules. The
 * first request gathers everything the home shows, from the roster and children to trips, pairing
 * and business. The second sends just what the list of adults needs, and the third the recycle
 * bin. Nothing is changed directly in these handlers.
 */
import type { Handlers } from "../core/feature.ts";
import { textOf } from "../core/texts.ts";
import { islandPlans } from "../town/tables/shops.ts";
import { businessRecord } from "./business/feature.ts";
import { childList } from "./nursery/beds.ts";
import { isInit } from "./nursery/feature.ts";
import { matingWorld } from "./pairing/posts.ts";
import { petGoods, rosterFields } from "./replies.ts";
import { binRecord, speciesLimit } from "./roster.ts";
import { sellRewards } from "./tables/grades.ts";
import { childPedigreeConfig } from "./tables/pets.ts";
import { trainingLock } from "./training/feature.ts";
import { tripsRecord } from "./trips/feature.ts";

export const home = {
  "/pet/show": (visit) => {
    // The islands decide `petLimitDes`: its text is sent while the player has fewer islands than
    // there are plans, and is empty once none is left to gain.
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
