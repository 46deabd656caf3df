import type { Feature } from "../core/feature.ts";
import { textOf } from "../core/texts.ts";
import { type Townsperson, townsperson } from "../core/townspeople.ts";
import { followers, petQualityConfig, petQualityConfigPrestige, species } from "./tables/pets.ts";

declare module "../core/directory.ts" {
  interface Profile {
    petScore: number;
  }
}

const typicalScore = (who: Townsperson | null) => (who ? Math.round(50 * 400 ** who.progress) : 0);

/** Pets and the little pets that follow them. Nobody has one yet. */
export const pets = {
  profile: {
    petScore: { of: (visit) => typicalScore(townsperson(visit, visit.player.uid)), typical: typicalScore },
  },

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
