import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { ask } from "#core/net/ask.ts";
import type { Reply } from "#core/net/wire.ts";
import { isDotLit } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { pointAt } from "#core/view/hands.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { takeRoad } from "../road/model.ts";

const neededPrestige = () => LoginData.mainSystemUnlock.pet ?? 0;

export function takeHub(reply: Reply<"/activity/show">) {
  LoginData.exploreActivity = reply.exploreActivity;
  takeRoad(reply);
}

let opening: Promise<boolean> | null = null;

/** A second tap joins the first: on its own it would find the flag raised, and leave it so. */
function openHub() {
  opening ??= fetchHub().finally(() => {
    opening = null;
  });
  return opening;
}

/** Fetches the hub and opens it. No unlock is announced meanwhile. */
async function fetchHub(): Promise<boolean> {
  const wasWaiting = Global.isUnlockWait;
  Global.isUnlockWait = true;
  try {
    takeHub(await ask("/activity/show", {}));
  } finally {
    Global.isUnlockWait = wasWaiting;
  }
  return openView(ViewType.SelectWayView).opened;
}

/** Opens the hub and points at the road's start button. */
async function goToRoad({ done }: Trip) {
  if (LoginData.prestige < neededPrestige())
    return TipDefeat.show(i18n.t("tips23", { 1: neededPrestige(), 2: i18n.t("ui_pets408") }));
  if (!(await openHub())) return;
  pointAt(ViewType.SelectWayView, "eStartBtn", { parent: "eItemScrollView", x: 40, y: -10 });
  done?.();
}

/** The rows whose dot follows a badge of the main screen. The others get theirs from the server. */
const badges: Partial<Record<string, string>> = {
  petPeak: "petPeak",
  petSmash: "petSmash",
  jigsaw: "jigsaw",
  grabParking: "grabParking",
  bestMayor: "battlePass",
};

/** Whether a row shows its dot. */
function isWayLit(way: string): boolean {
  const badge = badges[way];
  return badge ? isDotLit(badge) : Boolean(LoginData.exploreActivity[way]?.dot);
}

/** Copies the badges into the rows whenever the dots are recomputed. */
function refreshWayDots() {
  for (const way of Object.keys(badges)) {
    const row = LoginData.exploreActivity[way];
    if (row) row.dot = isWayLit(way) ? 1 : 0;
  }
  EventCenter.dispatchEvent(EventConst.RefreshSelectWayItemRedPoint);
}

/** The exploration hub: the pets' road, and the way into every side activity. */
export const explore: Feature = {
  name: "explore",
  entries: [
    {
      name: "menu_btn_explore",
      place: "bottomRight",
      order: 20,
      icon: "image/main/explore",
      text: "ui_pets408",
      dot: "explore",
      onTap: openHub,
      isShown: () => LoginData.prestige >= neededPrestige(),
      refreshOn: [EventConst.RefreshExploreBtn],
      lock: { name: "lockExplore", key: FeatureType.Pet, text: "ui_pets408" },
    },
  ],
  dots: { explore: () => Object.keys(LoginData.exploreActivity).some(isWayLit) && "quiet" },
  goto: { selectWayView: goToRoad },
  mainScreen: [{ onOpen: refreshWayDots, handlers: { [EventConst.RefreshRedPoint]: refreshWayDots } }],
  views: { [ViewType.SelectWayView]: { leavesScreenFree: true, exit: "BtnBack" } },
};
