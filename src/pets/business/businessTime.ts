import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { pet } from "../model/PetsProxy.ts";

/** The seconds that the business has left. At 0 it is cleared from the model, and the pet screens are told. */
export function checkBusiness(): number {
  const remain = pet.Data.petBusiness?.remain ?? 0;
  if (remain >= 1) return remain;
  pet.Data.petBusiness = null;
  EventCenter.dispatchEvent(EventConst.RefreshPets);
  return 0;
}
