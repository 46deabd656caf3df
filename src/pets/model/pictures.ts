/*
 * Turns numbers such as a nature, a feeding action or an achievement id into picture paths, and
 * passes on the shared picture helpers, so that pet code can import both from one place.
 */
import { unknownPetImage } from "#core/kit/pets/petPictures.ts";

export {
  getPetChildSpine,
  getPetImage,
  getPetQualityBgImage,
  getPetQualityImage,
  getPetSpine,
} from "#core/kit/pets/petPictures.ts";

/** The folder of the pet screens' pictures. */
export const Path = "image/miniGames/pets/images/";
export const AdornPath = `${Path}adorn/`;

export const getPetNatureIcon = (nature: number) => `${Path}windows/manager/icon_nature_${nature}`;

/** In the order of a pet's attributes. */
export const attributeIcons = ["endurance", "astute", "intelligence"].map((name) => `image/comPet/prop/${name}`);

/**
 * Genus 2 with species 3 ends in `pet_title_2_3`; a null species, as in the first tab of
 * `getPetTitleList`, ends in `pet_title_all`.
 */
export const getPetTitleIcon = (genus: number, species: number | null) =>
  `image/comPet/petImage/pet_title_${species ? `${genus}_${species}` : "all"}`;

export function getPetFeedIcon(action: number) {
  if (action === 1 || action === 2) return "image/comIcon/comIcon_petFood";
  return action === 3 ? `${Path}feed/icon_feed_3` : "image/comIcon/comIcon_petToy";
}

/**
 * Without an id, or with 0, it falls back to the picture of an unknown pet.
 */
export const getAchievementIcon = (id?: number) => (id ? `${Path}achievement/icon_achievement_${id}` : unknownPetImage);
export const getAchievementBaseIcon = (id: number) => `${Path}achievement/icon_base_${id}`;
