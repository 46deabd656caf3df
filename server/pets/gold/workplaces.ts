import type { Visit } from "../../core/visit.ts";
import { countIncome, ratesAt, shopSpeed } from "../../town/income.ts";
import type { Island, Shop } from "../../town/state.ts";
import { shopPlan } from "../../town/values.ts";
import { gradeOf } from "../attributes.ts";
import type { Pet } from "../state.ts";

/* `pet.shop` says where a gold pet works. The shop keeps a copy of its bonus, so that income needs no pets. */

export const worksIn = ({ shop: place }: Pet, island: Island, shop: Shop) =>
  place?.islandId === island.id && place.buildId === shop.id;

/** Brings the shops' copies up to date, and returns whether any has changed. */
export function updateGoldPets({ player: { town, pets }, now }: Visit): boolean {
  const changes = town.islands.flatMap((island) =>
    island.shops.flatMap((shop) => {
      const pet = pets.adults.find((adult) => worksIn(adult, island, shop));
      const goldPet = pet && { id: pet.id, percent: Math.round(100 * gradeOf(pet).goldAdd) };
      const isSame = goldPet?.id === shop.goldPet?.id && goldPet?.percent === shop.goldPet?.percent;
      return isSame ? [] : { shop, goldPet };
    }),
  );
  if (!changes.length) return false;
  // What was earned so far was earned at the old rate.
  countIncome(town, now);
  for (const { shop, goldPet } of changes) shop.goldPet = goldPet;
  return true;
}

/** The fields of a pet's record that tell of its shop. */
export function workplaceFields({ player, now }: Visit, pet: Pet) {
  const { shop: place } = pet;
  const island = player.town.islands.find(({ id }) => id === place?.islandId);
  const shop = island?.shops.find(({ id }) => id === place?.buildId);
  if (!island || !shop) return { bindBuild: "" as const, bindBuildSpeed: 0, bindGain: 0 };
  return {
    bindBuild: shopPlan(island, shop.id).name,
    bindBuildSpeed: shopSpeed(island, shop, now),
    bindGain: gradeOf(pet).goldAdd * ratesAt(island, shop, now).petWorth,
  };
}
