import { EventCenter } from "#core/EventCenter.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { skipFeeding } from "../nursery/beds.ts";
import { isBehindBed, isPetGuideAt, PetGuideStep } from "../nursery/guide.ts";
import { offerSurvey } from "../offerSurvey.ts";
import type { SoldPet } from "../wire.ts";
import type { PetRevealData } from "./wire.ts";

/** Presents a new adult, and then goes on with whatever has waited for that. */
export async function presentPet(pet: PetRevealData) {
  await openView(ViewType.PetsCultivatingFinishView, pet).closed;
  EventCenter.dispatchEvent(EventConst.RefreshPetMark);
  if (isBehindBed()) skipFeeding();
  if (isPetGuideAt(PetGuideStep.secondDog)) EventCenter.dispatchEvent(EventConst.GuidePetAnimation);
  if (pet.delAdult) await showDeparture(pet, pet.delAdult);
  EventCenter.dispatchEvent(EventConst.PetsNextGotPetReward);
  if (pet.isStartBusiness) EventCenter.dispatchEvent(EventConst.startPetBusiness);
  EventCenter.dispatchEvent(EventConst.RefreshPetBusinessItem);
  if (pet.quality === "SSR") await offerSurvey(GuideEventType.FirstGetSSRPet);
  if (Global.PaidGiftShow.PetGift && services.showPetGiftAlert) {
    Global.PaidGiftShow.PetGift = false;
    await services.showPetGiftAlert();
  }
}

/** For a pet that has come alone: the rise of the pet score is told at the end. */
export async function presentOnePet(pet: PetRevealData) {
  await presentPet(pet);
  services.showPetScoreUpTitle?.();
}

/** Tells which pet had to leave a full roster, and what the player got for it. */
async function showDeparture(pet: PetRevealData, delAdult: SoldPet) {
  await openView(ViewType.PetsSellView, { ...pet, delAdult }).closed;
  await new Promise<void>((shown) => ViewManager._ins.showReward(pet.rewards ?? {}, shown, ComRewardType.comReward3));
}
