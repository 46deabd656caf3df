import { copy } from "#core/data/refreshes.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { passPetSecond } from "../home/countdown.ts";
import { getPetChildDataByIdx, pet, refreshData } from "../model/PetsProxy.ts";
import type { PetsReply } from "../wire.ts";
import { PetGuideStep } from "./guide.ts";
import type { PetsAdornBedItem } from "./PetsAdornBedItem.tsx";

/* What the home and the yard, which both hold the beds, have in common. */

/** Merges the opening reply. A player whose first puppy has grown up skips the feeding part of the guide. */
export function takeHomeData(reply: PetsReply) {
  refreshData(reply);
  copy(reply, "petTag", "trashCanFree");
  if (copy(reply, "petProp")) EventCenter.dispatchEvent(EventConst.RefreshPetProp);
  const step = services.getGuideStep?.(GuideEventType.GuidePet) ?? 0;
  if (!pet.Data.isInit && step < PetGuideStep.secondDog)
    services.setGuideStep?.(GuideEventType.GuidePet, PetGuideStep.secondDog);
}

export function showChildren(beds: PetsAdornBedItem[]) {
  for (const [index, bed] of beds.entries()) bed.initStatus(getPetChildDataByIdx(index + 1));
}

/** Lets a second pass for all pets, and shows it on the beds. */
export function tickBeds(beds: PetsAdornBedItem[]) {
  for (const child of passPetSecond()) {
    const bed = beds[child.idx - 1];
    if (child.remain > 0) bed?.updateTime(child.remain);
    else bed?.initStatus(child);
  }
}

/** The feed button of the first bed with a child, or else the first bed's add button. */
export const guidedNode = (beds: PetsAdornBedItem[]) =>
  beds.find(({ child }) => child)?.FeedBtn ?? beds[0]?.AddNode ?? null;
