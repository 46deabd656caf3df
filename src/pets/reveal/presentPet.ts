import { EventCenter } from "#core/EventCenter.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isShowSurveyView } from "#core/utils/channel.ts";
import { openView } from "#core/view/openView.ts";
import { isPetGuideAt, PetGuideStep } from "../nursery/guide.ts";
import type { SoldPet } from "../wire.ts";
import type { PetRevealData } from "./wire.ts";

/** Presents a new adult, and then goes on with whatever has waited for that. */
export async function presentPet(pet: PetRevealData) {
  await openView(ViewType.PetsCultivatingFinishView, pet).closed;
  EventCenter.dispatchEvent(EventConst.RefreshPetMark);
  if (isPetGuideAt(PetGuideStep.secondDog)) EventCenter.dispatchEvent(EventConst.GuidePetAnimation);
  if (pet.delAdult) await showDeparture(pet, pet.delAdult);
  EventCenter.dispatchEvent(EventConst.PetsNextGotPetReward);
  if (pet.isStartBusiness) EventCenter.dispatchEvent(EventConst.startPetBusiness);
  EventCenter.dispatchEvent(EventConst.RefreshPetBusinessItem);
  await offerSurvey(pet);
  if (Global.PaidGiftShow.PetGift && services.showPetGiftAlert) {
    Global.PaidGiftShow.PetGift = false;
    await new Promise<void>(services.showPetGiftAlert);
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

/** Asks for a rating once, at the player's first SSR pet. */
async function offerSurvey({ quality }: PetRevealData) {
  if (quality !== "SSR" || !isShowSurveyView() || services.getGuideStep?.(GuideEventType.FirstGetSSRPet) !== 0) return;
  services.setGuideStep?.(GuideEventType.FirstGetSSRPet, 1);
  await openView(ViewType.SurveyView).closed;
}
