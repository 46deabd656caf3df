import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { PrivatePet } from "#social/chat/wire.ts";
import { changePetById, getPetDataById, pet } from "../model/PetsProxy.ts";
import type { PetAdultData } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** This pet has changed; without a record, any may have. */
    RefreshPetOfId: PetAdultData | undefined;
  }
}

/** The pet of one side of a pairing; undefined until that side has chosen. */
export const chosenPet = (side: PrivatePet["myPet"]) => (side && "species" in side && side.id > 0 ? side : undefined);

/** Takes the player's own pet from a push about the partner's step. */
export function takePushedPet(side: PrivatePet["myPet"]) {
  const own = chosenPet(side);
  // The starter's pet may have been released by the time that the partner collects.
  if (!own || !getPetDataById(own.id)) return;
  changePetById(own);
  if (own.fid && pet.Data.matingWorld.petId === own.id) pet.Data.matingWorld.petId = 0;
  EventCenter.dispatchEvent(EventConst.PetsRefreshManager, true);
  EventCenter.dispatchEvent(EventConst.RefreshPetOfId, own);
}
