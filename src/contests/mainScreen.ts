/*
 * Gathers what the contests add to the main screen: entry buttons with their conditions, a dot
 * rule, greetings and the gates. The conditions are functions over LoginData, so they give the
 * state at the moment they are called and not at load time. Taps lead to the rank view or to the
 * mayor pass.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { comparisonGate, hasSelectionIcon, isComparisonOn, limitRankGate, selectionGate } from "./gates.ts";
import { showBestMayorView } from "./mayor/BestMayorProxy.ts";
import { RankZoneCtl, showRankChangeDownView } from "./ranks/RankZoneCtl.ts";

function onClickBtnRank() {
  // The second dot may be absent from the array and then counts as 0.
  const [speedDot, petDot = 0] = LoginData.rankDotNew;
  // The pet tab opens when it alone has news: [0, 1] gives "pet", while [1, 1], [0, 0] and [0]
  // give "speed".
  RankZoneCtl.showRankView(!speedDot && petDot > 0 ? "pet" : "speed");
}

export const entries: Feature["entries"] = [
  {
    name: "m_rank",
    place: "menu",
    order: 10,
    icon: "image/main/main_icon_menu_rank",
    text: "ui_set_enter1",
    dot: "rank",
    onTap: onClickBtnRank,
  },
  {
    name: "selectionRightNode",
    place: "right",
    order: 20,
    item: "SelectionIcon",
    system: FeatureType.Selection,
    isShown: hasSelectionIcon,
  },
  {
    name: "comparisonItem",
    place: "right",
    order: 40,
    item: "ComparisonGate",
    isShown: isComparisonOn,
    refreshOn: [EventConst.InitComparisonGate],
  },
  {
    name: "limitRankBtn",
    place: "right",
    order: 50,
    item: "LimitRankBtn",
    isShown: () => Boolean(LoginData.limitRank),
  },
  {
    name: "act_bestMayor",
    place: "activities",
    order: 40,
    icon: "image/main/bestMayor",
    text: "ui_activity3",
    dot: "battlePass",
    onTap: () => showBestMayorView(),
    system: FeatureType.BattlePass,
    // Shown while season time remains. BestMayorProxy.setData writes this field with every reply
    // it takes, so the entry follows the pass.
    isShown: () => LoginData.battlePassEndRemain > 0,
    remain: () => LoginData.battlePassEndRemain,
    isSilent: true,
  },
];

export const dots: Feature["dots"] = {
  // A dot from the server is held back until the feature is unlocked, so it cannot point at
  // something the player may not open.
  battlePass: () => Boolean(LoginData.battlePassDot) && DataProxy.isUnlockFeature(FeatureType.BattlePass),
};

/** Places that the player has lost since the last visit. */
export const greetings: Feature["greetings"] = [
  { order: 60, show: showRankChangeDownView },
  { order: 70, show: showLimitRankDecline },
];

/** A bubble, not a view: there is nothing to wait for. */
function showLimitRankDecline(): undefined {
  // A missing block compares as undefined > 0, which is false, and nothing is dispatched.
  if (LoginData.limitRank?.declineVal > 0) EventCenter.dispatchEvent(EventConst.OpenLimitRankBubble, true);
}

export const mainScreen: Feature["mainScreen"] = [selectionGate, comparisonGate, limitRankGate];
