import { EventCenter } from "#core/EventCenter.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType, GuideFirstStep } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { showGuide } from "../machine/machine.ts";

const { GuideFirst } = GuideEventType;

/** The talker asks for the player's name; then the choice of name and figure opens. */
export function askName() {
  showGuide(GuideFirst, GuideFirstStep.UserInfo, () => {
    // The main screen may have come up after the story's end.
    EventCenter.dispatchEvent(EventConst.guideShowBuild);
    openView(ViewType.SelectRoleView);
  });
}

/** The talker tells of the bank's funds; then the investment is offered. */
export const announceInvest = () => showGuide(GuideFirst, GuideFirstStep.Invest, () => services.startInvest?.());
