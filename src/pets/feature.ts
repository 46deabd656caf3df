/*
 * Plugs the pets into the core: server fields and pushes go into the shared pet model, and the
 * menu entry, the red dots and the navigation targets read from it or open its views. A change of
 * account empties that model, so that later reads start from nothing. Navigation that needs the
 * pet home waits for `openHome` and goes on only if it succeeds.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { countDown } from "#core/flows/seconds.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { openView } from "#core/view/openView.ts";
import { arriveAt } from "./arriveAt.ts";
import { openHome, showPetHand } from "./home/petHome.ts";
import { getCanUpPetNum, pet, refreshData, resetPets, takePetDots } from "./model/PetsProxy.ts";
import { PetNewCtl } from "./PetNewCtl.ts";
import { presentPet } from "./reveal/presentPet.ts";
import { PetDot } from "./wire.ts";

/** Rewards that wait for a tap. The other dots of the pet home come back every day. */
const earned = [PetDot.trips, PetDot.index, PetDot.boost, PetDot.wheelInvites, PetDot.photoRewards];

/**
 * The uid whose pets the model holds now, or 0 before the first account is known.
 */
let owner = 0;

/** Nothing of one account's pets may show in the next. */
function followAccount(uid: number) {
  // The same uid may come again; the early return then keeps the pets that are already loaded.
  // Only a different uid gets past this line and clears them.
  if (uid === owner) return;
  owner = uid;
  resetPets();
  PetNewCtl.mPetData = [];
}

/** Diamonds for pet food or keys. */
function exchange({ parts: [, wanted] }: Trip) {
  // Opens the exchange for one shop item, with the picture and the name of what it buys. An id
  // without a shop item opens nothing.
  const open = (id: number, iconPath: string, nameIcon: string) => {
    const item = DataProxy.getShopDiamondItem(id);
    if (item) openView(ViewType.DiamondChangeView, { ...item, iconPath, nameIcon });
  };
  // The word after the trip's name picks the item. Food brings a fixed picture and text, while the
  // key takes both from its reward record; another word opens nothing.
  const { petFood, petBoxKey3 } = shopDiamondItemConfigs;
  if (wanted === "petFood") open(petFood, "image/comIcon/comIcon_petFood", i18n.t("petrate0038"));
  if (wanted === "petBoxKey") {
    const { icon, name } = getRewardObj("petBoxKey3");
    open(petBoxKey3, icon, name);
  }
}

/** The pets, from the nursery to the recycle bin, and what they do. The wheel, the boxes and the little pets are others. */
export const pets: Feature = {
  name: "pets",
  takes: {
    uid: followAccount,
    // Passes on a record with just this one field, as the dots below do with theirs.
    adultList: (adultList) => refreshData({ adultList }),
    petDot: (petDot) => refreshData({ petDot }),
  },
  // The merchant's gate in the pet home reads this same `remain` and is shown only while it is
  // above zero.
  everySecond: () => countDown(pet.Data.petBusiness, "remain"),
  services: { refreshPetData: refreshData, presentPet },

  entries: [
    {
      name: "menu_btn_pet",
      place: "bottomLeft",
      order: 20,
      icon: "image/main/pets",
      text: "ui_main71",
      dot: "pet",
      goto: "pet",
      system: FeatureType.Pet,
      lock: { name: "lockPet", key: FeatureType.Pet, text: "ui_main71" },
    },
  ],
  dots: {
    // Three grades, strongest first. A dot listed in `earned` gives true; another dot, or one on a
    // single pet, gives "quiet"; without either, the result of `getCanUpPetNum` decides. So a
    // value at `PetDot.trips` gives true, and one at `PetDot.box` alone gives "quiet".
    pet: () => {
      const { petDot, adultList } = pet.Data;
      if (earned.some((dot) => petDot[dot])) return true;
      const waits = petDot.some(Boolean) || adultList.some(({ dot }) => dot);
      return waits ? "quiet" : getCanUpPetNum();
    },
    // An index that the server has not filled counts as 0.
    petTrips: () => pet.Data.petDot[PetDot.trips] ?? 0,
  },
  goto: {
    "pet*": async (trip) => {
      // When the home does not open, the trip ends here. `showPetHand` is handed over as a
      // function, so that `arriveAt` decides whether the finger appears.
      if (await openHome()) arriveAt(trip, showPetHand);
    },
    worldMating: async () => {
      if (await openHome()) openView(ViewType.PetsPairInfoView);
    },
    "diamondChange*": exchange,
  },
  pushes: {
    "pet:dot": { content: "numbers", run: takePetDots },
    "pet:book": {
      content: { desc: "text", score: "number" },
      // Nothing is stored here; the pushed task goes straight out as an event for whoever listens.
      run: (task) => EventCenter.dispatchEvent(EventConst.PetTaskComplete, task),
      isWhole: true,
    },
  },
  views: {
    [ViewType.PetNewView]: { exit: "BtnBack" },
    [ViewType.PetsView]: { exit: "BtnBack" },
    [ViewType.PetInfoView]: { exit: "BtnBack" },
    [ViewType.PetsPairView]: { exit: "BtnBack" },
    [ViewType.PetsDexView]: { exit: "BtnBack" },
    [ViewType.PetsEgressView]: { exit: "BtnBack" },
    [ViewType.PetsActivityPhotoView]: { exit: "BtnBack" },
    [ViewType.PetScoreUpView]: { allowsBar: true },
  },
};
