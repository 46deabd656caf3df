/*
 * Registers the slingshot with the game: its entry among the activities, its badge, the ways to
 * it, its pushes and the places its rewards fly to. The entry lives on `endRemain`, which is
 * counted down every second and hides the entry at 0. Trips from elsewhere do not use the cloud
 * but check the lock, fetch the record, store it and then open the board.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { countDown } from "#core/flows/seconds.ts";
import { exitButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { ask } from "#core/net/ask.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { openView } from "#core/view/openView.ts";
import { enterSlingshot } from "./enter.ts";
import { pushes } from "./pushes.ts";
import { SlingshotProxy } from "./SlingshotProxy.ts";
import { lessonStage, slingshotDotIndexes } from "./wire.ts";

/**
 * Without a slingshot activity this is 0, which also hides the entry.
 */
const secondsLeft = () => LoginData.activity.slingshot?.endRemain ?? 0;

/**
 * Builds the handler for both ways in. With `wantsStone`, a `guide` of 0 or 3 opens the board
 * alone, while 1 opens the second view as well.
 */
const open =
  (wantsStone: boolean) =>
  async ({ done }: Trip) => {
    // Checked first, so that a locked feature sends no request.
    if (isLocked(FeatureType.Slingshot, i18n.t("tips5"))) return;
    const record = await ask("/slingshot/show", {});
    SlingshotProxy.takeRecord(record);
    openView(ViewType.SlingshotView);
    // The lesson's last step points at a button of the board.
    if (wantsStone && record.guide && record.guide !== lessonStage.refreshDue) openView(ViewType.SlingshotFreeView);
    done?.();
  };

/** Birds are shot at the boxes of one's own and of friends' islands. */
export const slingshot: Feature = {
  name: "slingshot",
  entries: [
    {
      name: "act_slingshot",
      place: "activities",
      order: 10,
      icon: "image/main/slingshot",
      text: "ui_activity1",
      dot: "slingshot",
      onTap: enterSlingshot,
      system: FeatureType.Slingshot,
      isShown: () => secondsLeft() > 0,
      remain: secondsLeft,
      isSilent: true,
    },
  ],
  dots: {
    // Gives "quiet" or false, and needs both the flag and the unlocked feature.
    slingshot: () =>
      Boolean(LoginData.loginDot[slingshotDotIndexes[0]]) &&
      DataProxy.isUnlockFeature(FeatureType.Slingshot) &&
      "quiet",
  },
  goto: { slingshot: open(false), slingshotStone: open(true) },
  pushes,
  takes: {
    // Activity data may come without bags; those already held then stay.
    activity: ({ slingshot }) => {
      if (slingshot?.bags) SlingshotProxy.takeBags(slingshot.bags);
    },
  },
  views: { [ViewType.SlingshotView]: { hidesTitle: true, exit: "closeBtn" } },
  rewardPlaces: {
    "slingshotStone*": () => findInView(ViewType.SlingshotView, "stoneBtn") ?? exitButton(),
    "slingshotCard*": () => findInView(ViewType.SlingshotView, "refreshBtn") ?? exitButton(),
    "slingshot*": () => findInView(ViewType.SlingshotView, "exchangeBtn"),
  },
  everySecond: () => countDown(LoginData.activity.slingshot, "endRemain"),
};
