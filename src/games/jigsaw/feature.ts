/*
 * Registers the jigsaw with the town: its entry among the activities, its dot, its trip and the
 * places of its rewards. These are functions over the login data, so they follow the record as
 * replies replace it. `everySecond` counts that record's two timers down, which feeds the entry's
 * remaining time and the wait in the piece menu.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isLocked, isOnBoard } from "#core/flows/navigation/ways.ts";
import { countDown } from "#core/flows/seconds.ts";
import { exitButton, exploreButton } from "#core/kit/rewards/rewardPlace.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { JigsawProxy } from "./JigsawProxy.ts";
import { jigsawDotIndex } from "./wire.ts";

/**
 * Counts as over while there is no record, which keeps the entry hidden.
 */
const secondsLeft = () => LoginData.jigsaws?.closeTime ?? 0;

async function open({ done }: Trip) {
  if (isLocked(FeatureType.Jigsaw, i18n.t("tips4"))) return;
  // Awaited, so `done` runs only after the view has been asked to open.
  await JigsawProxy.showJigsawView();
  done?.();
}

/**
 * Sets the dot locally, without a request; the next `/jigsaw/show` reply overwrites it.
 */
function light() {
  LoginData.loginDot[jigsawDotIndex] = 1;
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}

/**
 * Chosen at each call: the exit button on the board while the menu is visible, otherwise the
 * explore button.
 */
const piecePlace = () => (!Global.isMenuHide && isOnBoard() ? exitButton() : exploreButton());

/** The town's jigsaw, whose pieces are found on the board. */
export const jigsaw: Feature = {
  name: "jigsaw",
  entries: [
    {
      name: "act_jigsaw",
      place: "activities",
      order: 30,
      icon: "image/main/jigsaw",
      text: "ui_activity2",
      dot: "jigsaw",
      goto: "jigsaw",
      system: FeatureType.Jigsaw,
      isShown: () => secondsLeft() > 0,
      remain: secondsLeft,
      isSilent: true,
    },
  ],
  dots: {
    // Gives "quiet" only when the dot is set and the feature is unlocked, and false otherwise.
    jigsaw: () =>
      Boolean(LoginData.loginDot[jigsawDotIndex]) && DataProxy.isUnlockFeature(FeatureType.Jigsaw) && "quiet",
  },
  goto: { jigsaw: open },
  pushes: { "dot:newGoal": light },
  takes: { jigsaws: (jigsaws) => JigsawProxy.refreshJigsawData({ jigsaws }) },
  views: { [ViewType.JigsawView]: { hidesTitle: true } },
  rewardPlaces: { "jigsaw*": piecePlace, "nbJigsaw*": piecePlace },
  everySecond() {
    countDown(LoginData.jigsaws, "closeTime");
    countDown(LoginData.jigsaws, "askJigsawRemain");
  },
};
