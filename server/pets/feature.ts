import type { Feature } from "../core/feature.ts";
import { textOf } from "../core/texts.ts";
import { followers, petQualityConfig, petQualityConfigPrestige, species } from "./tables/pets.ts";

/** Pets and the little pets that follow them. Nobody has one yet. */
export const pets = {
  login: ({ player: { language } }) => ({
    adultList: [],
    petDot: Array(12).fill(0),
    totalPetScore: 0,
    trashCanFree: 10,
    petDetailsConfig: { 1: [...species] },
    petQualityConfig,
    petQualityConfigPrestige,
    littlePetConfigList: followers.map(({ id, quality, title, des }) => ({
      id,
      quality,
      title: textOf(title, language),
      des: des.map((part) => textOf(part, language)),
    })),
  }),
} satisfies Feature;
