/*
 * Registers the goal card with the main screen, along with its navigation code, its push and its
 * starting data. The push becomes an event that the card listens to, so neither needs to know the
 * other. Whether the card is shown follows from the goal record, a running guide and the room on
 * the screen.
 */
import { isGuide } from "#core/data/queries.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { pointAtEntry } from "#core/flows/navigation/ways.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { buildViews } from "#town/builds/panels.ts";

/**
 * `IdleFinger` points at the card by this same name, so the two must change together.
 */
const card = "newGoalNode";
/**
 * A hidden menu normally hides the card too. It stays for the build panels, above which it moves,
 * and for a guide's view.
 */
const hasRoom = () => !Global.isMenuHide || UIView._ins.isShowList([...buildViews, ViewType.NewGuideNode]);

/**
 * The caller's `done` takes precedence over the finger, which comes just for codes whose second
 * part is "hand".
 */
function showCard({ parts: [, hand], done }: Trip) {
  UIView._ins.closeAllView();
  if (done) done();
  else if (hand === "hand") void pointAtEntry(card);
}

/** The chain of goals that leads a new player from shop to shop. */
export const goals: Feature = {
  name: "goals",
  entries: [
    {
      name: card,
      place: "middle",
      // After the chat bar, so that the finger at the card is drawn over that.
      order: 20,
      item: "NewGoalMainItem",
      system: FeatureType.NewGoal,
      // `finish` marks the whole chain as done, not one goal, so a reached goal keeps its card
      // until its reward is collected.
      isShown: () => !LoginData.newGoal.finish && !isGuide() && hasRoom(),
    },
  ],
  goto: { "newGold*": showCard },
  pushes: {
    "newGoal:task": {
      content: "number",
      run: (count) => EventCenter.dispatchEvent(EventConst.RefreshNewGoalItem, count),
      isWhole: true,
    },
  },
  views: { [ViewType.NewGoalComplete]: { leavesScreenFree: true } },
  ignoreLoading: [ServerMsg.new_goal_show],
  defaults: {
    newGoal: {
      id: 1,
      name: "小镇1号",
      taskType: "gotPrestige",
      taskDescribe: "novice23",
      taskValue: 1,
      rewards: { gold: 150000 },
      goto: "build1",
      gotoNew: "visitor",
      cnt: 231,
      finish: 0,
      guide: 23,
      handCoolSecond: 10,
    },
  },
};
