import { isGuide } from "#core/data/queries.ts";
import type { Feature } from "#core/feature.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";

/** The panels in which goals are worked on. */
export const buildViews: ViewType[] = [ViewType.BuildCreateView, ViewType.BuildLevelUpView, ViewType.BuildVisitorView];

const hasRoom = () => !Global.isMenuHide || UIView._ins.isShowList([...buildViews, ViewType.NewGuideNode]);

export const entries: Feature["entries"] = [
  {
    name: "newGoalNode",
    place: "middle",
    // After the chat bar, so that the finger at the card is drawn over that.
    order: 20,
    item: "NewGoalMainItem",
    system: FeatureType.NewGoal,
    isShown: () => !LoginData.newGoal.finish && !isGuide() && hasRoom(),
  },
];
