import { ViewType } from "#core/tables/ViewType.ts";
import { isTapping } from "#core/view/isTapping.ts";
import { UIView } from "#core/view/UIView.tsx";

/** The panels in which the town grows. */
export const buildViews: ViewType[] = [ViewType.BuildCreateView, ViewType.BuildLevelUpView, ViewType.BuildVisitorView];

/** Milliseconds without a touch after which the player does not weigh a further level any more. */
const weighing = 15_000;

/** Whether the player goes on in a panel, weighs its prices or looks at a window over it. It does not close by itself then. */
export const isPanelInUse = () =>
  isTapping(weighing) || !UIView._ins.isHideAllView(false, ViewType.NewGuideNode, ...buildViews);
