import type { Feature } from "#core/feature.ts";
import { countDown } from "#core/flows/seconds.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";
import { pet, refreshData, resetPets } from "./model/PetsProxy.ts";
import { PetNewCtl } from "./PetNewCtl.ts";
import { pushes } from "./pushes.ts";
import { views } from "./screen.ts";

let owner = 0;

/** Nothing of one account's pets may show in the next. */
function followAccount(uid: number) {
  if (uid === owner) return;
  owner = uid;
  resetPets();
  PetNewCtl.mPetData = [];
}

export const pets: Feature = {
  name: "pets",
  takes: {
    uid: followAccount,
    adultList: (adultList) => refreshData({ adultList }),
    petDot: (petDot) => refreshData({ petDot }),
  },
  goto,
  pushes,
  entries,
  dots,
  views,
  everySecond: () => countDown(pet.Data.petBusiness, "remain"),
  services: { refreshPetData: refreshData },
};
