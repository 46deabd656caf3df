import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isShowSurveyView } from "#core/utils/channel.ts";
import { openView } from "#core/view/openView.ts";
import type { PetRevealData } from "./wire.ts";

/** Goes on with whatever waits for the end of a pet's presentation. Called exactly once for each pet. */
export function continueAfterPet({ isStartBusiness }: PetRevealData) {
  EventCenter.dispatchEvent(EventConst.PetsNextGotPetReward);
  if (isStartBusiness) EventCenter.dispatchEvent(EventConst.startPetBusiness);
  EventCenter.dispatchEvent(EventConst.RefreshPetBusinessItem);
  services.showPetScoreUpTitle?.();
}

/** Asks for a rating once, at the player's first SSR pet. */
export function offerSurvey({ quality }: PetRevealData) {
  if (quality !== "SSR" || !isShowSurveyView() || services.getGuideStep?.(GuideEventType.FirstGetSSRPet) !== 0) return;
  openView(ViewType.SurveyView);
  services.setGuideStep?.(GuideEventType.FirstGetSSRPet, 1);
}
