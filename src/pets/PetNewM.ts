/** The keys of `LoginData.exploreActivity`. */
export const ExploreActivityType = {
  petSmash: "petSmash",
  petPeak: "petPeak",
  petPhoto: "petPhoto",
  dice: "dice",
  bestMayor: "bestMayor",
  jigsaw: "jigsaw",
  slingshot: "slingshot",
  grabParking: "grabParking",
  redFlower: "redFlower",
} as const;

/** The titles of the species tabs, in the order of `getPetTitleList`. Text keys, so that they follow the language. */
export const PetName = ["ui_pets08", "ui_pets44", "ui_pets45", "ui_pets46", "ui_pets47", "ui_pets48"] as const;

/** By nature. */
export const PetNatureOutLineColor: Record<number, number> = { 1: 0x4393b5, 2: 0x62a260, 3: 0x7e74b4, 4: 0xbe7b74 };
