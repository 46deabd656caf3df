/*
 * Declares the pets' button on the main screen and the conditions for its red dot, which are read
 * from the model at each call.
 */
import type { Feature } from "#core/feature.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { getCanUpPetNum, pet } from "./model/PetsProxy.ts";
import { PetNewCtl } from "./PetNewCtl.ts";

export const entries: Feature["entries"] = [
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
];

export const dots: Feature["dots"] = {
  // The last operand is a count, so 0 means no dot; it is reached only when neither flag list has
  // one set.
  pet: () => pet.Data.petDot.some(Boolean) || pet.Data.adultList.some(({ dot }) => dot) || getCanUpPetNum(),
  explore: PetNewCtl.selectRedShow,
};
