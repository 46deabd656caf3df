import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";

const tasksTab = 1;

/** The daily tasks open once the player has more than two shops. */
function dailyTask({ done }: Trip) {
  UIView._ins.closeAllView();
  const { islandIdx = 0, islandBuilds = [] } = LoginData.island ?? {};
  const hasTasks = !DataProxy.isGuide() && (islandIdx > 1 || islandBuilds.length > 2);
  if (hasTasks) openView(ViewType.DailyWelfareView, { index: tasksTab });
  done?.();
}

export const goto: Feature["goto"] = {
  "dailyTask*": dailyTask,
  // The view opens on the sign-in while today's is due.
  sign: ({ done }) => {
    openView(ViewType.DailyWelfareView);
    done?.();
  },
};
