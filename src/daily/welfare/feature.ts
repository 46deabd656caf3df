/*
 * Registers the daily welfare view with the core: its main-screen button, dots, `goto` routes, a
 * push handler and a greeting, which all read or light flags in `LoginData`. The `dailyTask*`
 * route and the `hasDailyTasks` service share one unlock test, so a caller can ask beforehand
 * whether the route will open anything.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { greetWith } from "#core/flows/greetings.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { signDotIndex } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Services {
    /** Whether the code "dailyTask" leads anywhere yet. */
    hasDailyTasks(): boolean;
  }
}

const [signTab, tasksTab] = [0, 1];

/** The daily tasks open once the player has more than two shops. */
function hasDailyTasks() {
  // While `island` is absent both defaults apply and neither comparison holds, so the tasks stay
  // closed. An `islandIdx` of 2 is enough even with no builds listed.
  const { islandIdx = 0, islandBuilds = [] } = LoginData.island ?? {};
  return !DataProxy.isGuide() && (islandIdx > 1 || islandBuilds.length > 2);
}

function dailyTask({ done }: Trip) {
  // Comes before the test, so views close even while the tasks are locked; `done` is called either
  // way.
  UIView._ins.closeAllView();
  if (hasDailyTasks()) openView(ViewType.DailyWelfareView, { index: tasksTab });
  done?.();
}

/** The day's sign-in and tasks. */
export const dailyWelfare: Feature = {
  name: "dailyWelfare",
  entries: [
    {
      name: "main_btn_daily",
      place: "bottomLeft",
      order: 10,
      icon: "image/main/daily",
      text: "ui_entry_daily",
      dot: "daily",
      view: ViewType.DailyWelfareView,
      needsTown: true,
      isShown: () => !DataProxy.isGuide(),
    },
  ],
  dots: {
    daily: () => Boolean(LoginData.dailyTaskDot || LoginData.loginDot[signDotIndex]),
    dailySign: () => Boolean(LoginData.loginDot[signDotIndex]),
    dailyTask: () => Boolean(LoginData.dailyTaskDot),
  },
  services: { hasDailyTasks },
  goto: {
    "dailyTask*": dailyTask,
    sign: ({ done }) => {
      openView(ViewType.DailyWelfareView, { index: signTab });
      done?.();
    },
  },
  pushes: { "dailyTask:dot": () => DataProxy.light(LoginData, "dailyTaskDot") },
  greetings: [
    {
      order: 20,
      onReturn: true,
      daily: "sign",
      // Once `todaySign` is set, the test stops here and `greetWith` is not called.
      show: () => !LoginData.todaySign && greetWith(ViewType.DailyWelfareView),
    },
  ],
};
