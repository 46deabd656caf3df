/** What is needed to draw a pet. Battle records and reward lists call the species `uuid`. */
export interface PetLook {
  species?: number | null;
  uuid?: number;
  /** The grade's letters, "N" to "UR". */
  quality?: string;
  qualityLvl?: number;
}

export const speciesOf = ({ species, uuid }: PetLook) => species ?? uuid;

export const unknownPetImage = "image/comPet/petImage/pet_unkown";

/** With a quality, the pet wears that grade's outfit. */
export function getPetImage(species?: number | null, quality?: string) {
  if (!species) return unknownPetImage;
  return `image/comPet/petImage/pet_${species}${quality ? `_${quality}` : ""}`;
}

export const getPetSpine = (species: number) => `spine/miniGames/pets/pet_${species}`;
export const getPetChildSpine = (species: number) => `spine/miniGames/pets/pet_child_${species}`;
export const getPetQualityImage = (quality: string) => `image/comPet/quality/image_rank_${quality}`;
export const getPetQualityBgImage = (quality: string) => `image/comPet/quality/panel_rank_${quality}`;
