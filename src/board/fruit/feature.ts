/*
 * Connects the fruit order to the rest of the app: incoming data, navigation, guild pushes, the
 * clock and the target of flying rewards. Its parts share the record in QipanInfoData and tell the
 * views about changes through events.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { isLocked, isOnBoard } from "#core/flows/navigation/ways.ts";
import { countDown } from "#core/flows/seconds.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { findInView } from "#core/kit/rewards/rewardPlace.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { takeBoxes } from "./boxRequests.ts";

/** The fruit order at the board's airport. */
export const fruitOrder: Feature = {
  name: "fruitOrder",
  /** The board itself has stored it. A plane that has come back meanwhile is seen to arrive. */
  takes: { qipanInfo: ({ fruit }) => EventCenter.dispatchEvent(EventConst.RefreshAirportNode, !fruit.backRemain) },
  goto: {
    // `done` is called only if neither lock applies, and after the switch to the board.
    fruit: ({ done }) => {
      if (isLocked(FeatureType.GoOut, i18n.t("tips3")) || isLocked(FeatureType.FruitOrder, i18n.t("tips18"))) return;
      if (!isOnBoard()) ViewManager._ins.viewToDice();
      done?.();
    },
  },
  pushes: {
    /** Somebody in the guild has filled a box. */
    "guild:helpFruit": {
      // The push brings no boxes with it, so the whole record is fetched.
      run: () => HttpServer._ins.getReq(ServerMsg.fruit_show, {}, takeBoxes),
      isWhole: true,
    },
  },
  // The record is looked up anew on each call. Replies replace the object, and a reference kept
  // from earlier would count down on one that nobody reads any more.
  everySecond: () =>
    countDown(QipanInfoData.fruit, "backRemain", () => EventCenter.dispatchEvent(EventConst.RefreshEnergy)),
  views: { [ViewType.FruitOrderView]: { exit: "BtnClose" } },
  rewardPlaces: { "fruit*": () => findInView(ViewType.NewDiceView, "FruitDepot") },
};
