/*
 * Registers the battle features on the main screen: the entry buttons, the rules for their red
 * dots, and a handler that keeps the hub's rows in step. Dots are computed on demand from the
 * login data and the season record. On opening and on each RefreshRedPoint, the results for rows
 * tied to a badge are written back into the hub's list, and a second event tells the rows to
 * redraw. The explore button loads that list from the server before its view opens.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import type { Reply } from "#core/net/wire.ts";
import { isDotLit, services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { enterLeague } from "./league/enter.ts";
import { smash } from "./model/season.ts";
import { takeHub } from "./road/model.ts";

export const entries: Feature["entries"] = [
  {
    name: "menu_btn_explore",
    place: "bottomRight",
    order: 20,
    icon: "image/main/explore",
    text: "ui_pets408",
    dot: "explore",
    onTap: onClickExplore,
    // A missing unlock value counts as 0, so the button then shows for any prestige from 0 up.
    isShown: () => LoginData.prestige >= (LoginData.mainSystemUnlock.pet ?? 0),
    refreshOn: [EventConst.RefreshExploreBtn],
    lock: { name: "lockExplore", key: FeatureType.Pet, text: "ui_pets408" },
  },
  {
    name: "act_petPeak",
    place: "activities",
    order: 70,
    icon: "image/main/petPeak",
    text: "ui_entry_petPeak",
    dot: "petPeak",
    // Does nothing while no feature provides this service.
    onTap: () => services.enterPetPeak?.(),
    isShown: () => Boolean(LoginData.activity.petPeak?.isShow),
  },
  {
    name: "act_petSmash",
    place: "activities",
    order: 80,
    icon: "image/main/petSmash",
    text: "ui_pets274",
    dot: "petSmash",
    onTap: () => enterLeague(),
    remain: () => LoginData.activity.petFight?.endRemain ?? 0,
  },
];

/** The hub's rows whose dot follows a badge of the main screen. The others get theirs from the server. */
const badges: Partial<Record<string, string>> = {
  petPeak: "petPeak",
  petSmash: "petSmash",
  jigsaw: "jigsaw",
  grabParking: "grabParking",
  bestMayor: "battlePass",
};

/** Whether a row of the hub shows its dot. */
function isWayLit(way: string): boolean {
  // For a row with a badge the server's own dot is ignored; bestMayor, for one, follows the dot
  // named battlePass.
  const badge = badges[way];
  return badge ? isDotLit(badge) : Boolean(LoginData.exploreActivity[way]?.dot);
}

export const dots: Feature["dots"] = {
  // Reads the entry's copy of the dot, which refreshData overwrites from the season record on
  // every call.
  petSmash: () => Boolean(LoginData.activity.petFight?.dot),
  petSmashDailyTask: () => Boolean(smash.Data.battlePassTaskDot[0]),
  petSmashSeasonTask: () => Boolean(smash.Data.battlePassTaskDot[1]),
  petSmashTask: () => smash.Data.battlePassTaskDot.some(Boolean),
  petPeak: () => Boolean(LoginData.activity.petPeak?.guessDot || LoginData.activity.petPeak?.exchangeDot),
  petPeakGuess: () => Boolean(LoginData.activity.petPeak?.guessDot),
  petPeakShop: () => Boolean(LoginData.activity.petPeak?.exchangeDot),
  // Goes through isWayLit and not the stored row.dot, so the result does not depend on
  // refreshWayDots having run. Only rows present in the list count.
  explore: () => Object.keys(LoginData.exploreActivity).some(isWayLit),
};

/** No unlock is announced while the hub's list loads. */
function onClickExplore() {
  // Remembered so that release restores the earlier state: if something else was already holding
  // unlocks back, they stay held.
  const wasWaiting = Global.isUnlockWait;
  const release = () => {
    Global.isUnlockWait = wasWaiting;
  };
  const open = (reply: Reply<"/activity/show">) => {
    // The list must be stored before the view opens on it.
    takeHub(reply);
    release();
    openView(ViewType.SelectWayView);
  };
  Global.isUnlockWait = true;
  // Release is handed over a second time for the case that open is not called; otherwise the flag
  // would stay set and keep holding unlocks back.
  HttpServer._ins.getReq(ServerMsg.activity_show, {}, open, release);
}

/** Copies the badges into the hub's rows whenever the dots are recomputed. */
function refreshWayDots() {
  for (const way of Object.keys(badges)) {
    const row = LoginData.exploreActivity[way];
    // Only existing rows are touched, and those without a badge keep the server's value.
    if (row) row.dot = isWayLit(way) ? 1 : 0;
  }
  // Sent after the loop, so that listeners find every row updated. It differs from the event that
  // leads here, so the two do not set each other off.
  EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
}

export const mainScreen: Feature["mainScreen"] = [
  { onOpen: refreshWayDots, handlers: { [EventConst.RefreshRedPoint]: refreshWayDots } },
];
