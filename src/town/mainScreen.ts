/*
 * Declares what the town adds to the main screen: its entry buttons, a red dot, the two gates and
 * the greeting for offline earnings. Entries are plain data whose isShown, remain and onTap
 * functions read shared state when called, so a change in that state needs no change here. The
 * advert service and satisfaction have their own tap functions, while the map and income entries
 * name a destination in goto.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { greetWith } from "#core/flows/greetings.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { hasLostItemGate, hasVideoGate, lostItemGate, videoGate } from "./gates.ts";
import { buffsLeft } from "./model/IslandProxy.ts";

/** The advert service opens at this prestige, once the video guide has passed this step. */
const adServer = { prestige: 55, guide: 30, step: 2 };

/**
 * Prestige is tested first: at 54 the result is false and the guide is not asked. Where no
 * isGuideEnd service is registered, the guide counts as passed.
 */
const hasAdServer = () =>
  LoginData.prestige >= adServer.prestige && (services.isGuideEnd?.(adServer.guide, adServer.step) ?? true);

function onClickBtnAdServer() {
  HttpServer._ins.getReq(ServerMsg.video_ultimate_service_show, {}, (reply) => {
    // A reply without the field keeps the old dot, while an explicit 0 or false replaces it. This
    // happens before the event below, so that the dots are worked out from the new value.
    LoginData.ultimateServiceDot = reply.ultimateServiceDot ?? LoginData.ultimateServiceDot;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    // The reply goes along as the view's data.
    openView(ViewType.AdServerView, reply);
  });
}

function satBtnClick() {
  // A tap does nothing while the guide is showing.
  if (!UIView._ins.isShow(ViewType.Guide)) openView(ViewType.SatisfactionView);
}

export const entries: Feature["entries"] = [
  {
    name: "m_map",
    place: "bottomRight",
    order: 30,
    icon: "image/main/task_map",
    text: "ui_main5",
    goto: "map",
    system: FeatureType.Map,
    decoration: "MapPoint",
  },
  {
    name: "videoItem",
    place: "top",
    order: 30,
    item: "VideoGateItem",
    isShown: hasVideoGate,
  },
  {
    name: "incomeBuff",
    place: "top",
    order: 35,
    icon: "image/main/income",
    text: "ui_entry_income",
    goto: "upSpeed",
    remain: buffsLeft,
    // The same function feeds the remaining time, so the entry is hidden once that reaches 0.
    isShown: () => buffsLeft() > 0,
  },
  {
    name: "eventsLookingGate",
    place: "right",
    order: 30,
    item: "EventsLookingGate",
    system: FeatureType.LostItem,
    isShown: hasLostItemGate,
    refreshOn: [EventConst.EventsLookingGateRefresh],
  },
  {
    name: "main_btn_adServer",
    place: "right",
    order: 60,
    icon: "image/main/adServer",
    text: "ui_entry_adServer",
    dot: "adServer",
    onTap: onClickBtnAdServer,
    isShown: hasAdServer,
    decoration: "AdServerProgress",
  },
  {
    name: "satisfaction",
    place: "right",
    order: 65,
    icon: "image/main/satisfaction",
    text: "ui_unlock16",
    onTap: satBtnClick,
    system: FeatureType.Satisfaction,
  },
];

export const dots: Feature["dots"] = { adServer: () => Boolean(LoginData.ultimateServiceDot) };

/**
 * Both come from the module that also supplies the isShown tests of their entries, so gate and
 * entry should be changed together.
 */
export const mainScreen: Feature["mainScreen"] = [videoGate, lostItemGate];

/** Shows what the town has earned while the player was away. */
export const greetings: Feature["greetings"] = [
  {
    order: 10,
    onReturn: true,
    // A missing island, missing offline info or missing gold counts as 0, which gives false
    // without calling greetWith. With 120 gold the result is whatever greetWith returns.
    show: () => (LoginData.island?.offlineInfo?.gold ?? 0) > 0 && greetWith(ViewType.OfflineView),
  },
];
