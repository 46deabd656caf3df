import { services } from "#core/plugins.ts";
import type { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isShowSurveyView } from "#core/utils/channel.ts";
import { openView } from "#core/view/openView.ts";

let hasAsked = false;

/** Asks for a rating at a first success, once in a run. */
export async function offerSurvey(success: GuideEventType) {
  if (hasAsked || !isShowSurveyView() || services.getGuideStep?.(success) !== 0) return;
  hasAsked = true;
  services.setGuideStep?.(success, 1);
  await openView(ViewType.SurveyView).closed;
}
