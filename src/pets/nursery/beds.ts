import { copy } from "#core/data/refreshes.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { getPetChildDataByIdx, pet, takePets } from "../model/PetsProxy.ts";
import type { PetsReply } from "../wire.ts";
import { PetGuideStep } from "./guide.ts";
import type { PetsAdornBedItem } from "./PetsAdornBedItem.tsx";

/* What the home and the yard, which both hold the beds, have in common. */

const { RefreshPets, RefreshEgressList, RefreshPetBusinessItem, RefreshPetOfId, RefreshPetInfoView } = EventConst;
/** What makes the open pet screens draw themselves anew. */
const redraws = [RefreshPets, RefreshEgressList, RefreshPetBusinessItem, RefreshPetOfId, RefreshPetInfoView];

/** A player whose first puppy has grown up skips the feeding part of the guide. */
export function skipFeeding() {
  const step = services.getGuideStep?.(GuideEventType.GuidePet) ?? 0;
  if (!pet.Data.isInit && step < PetGuideStep.secondDog)
    services.setGuideStep?.(GuideEventType.GuidePet, PetGuideStep.secondDog);
}

/** Merges all that the server tells of the pets, and lets the open pet screens show it. */
export function takeHomeData(reply: PetsReply) {
  takePets(reply);
  copy(reply, "petTag", "trashCanFree");
  if (copy(reply, "petProp")) EventCenter.dispatchEvent(EventConst.RefreshPetProp);
  // While it is being presented, the guide goes on by itself.
  const isPresented = [ViewType.PetsCultivatingView, ViewType.PetsCultivatingFinishView].some((view) =>
    UIView._ins.isShow(view),
  );
  if (!isPresented) skipFeeding();
  for (const event of redraws) EventCenter.dispatchEvent(event);
}

export function showChildren(beds: PetsAdornBedItem[]) {
  for (const [index, bed] of beds.entries()) bed.initStatus(getPetChildDataByIdx(index + 1));
}

/** The feed button of the first bed with a child, or else the first bed's add button. */
export const guidedNode = (beds: PetsAdornBedItem[]) =>
  beds.find(({ child }) => child)?.FeedBtn ?? beds[0]?.AddNode ?? null;
