/*
 * Describes what the daily features add to the main screen: buttons, the tests for their dots, and
 * dialogs offered as greetings. Visibility, remaining time and dots are functions over shared
 * state, so each call sees the values of that moment and not those at load time. Where a view
 * needs fresh data, the request is made and its reply stored before the view opens.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { greetWith } from "#core/flows/greetings.ts";
import { ask } from "#core/net/ask.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isMiniGame, isTT } from "#core/utils/channel.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { invite, takeInvitations, takePopularize } from "./invite/InviteProxy.ts";
import { onlineTime } from "./online/onlineTime.ts";
import { signDotIndex } from "./wire.ts";

/**
 * A campaign that is missing from `activity` counts as 0 left. That also hides its entry, since
 * `isShown` asks for more than 0.
 */
const popularizeLeft = () => LoginData.activity.popularize?.endRemain ?? 0;
const redFlowerLeft = () => LoginData.activity.redFlower?.endRemain ?? 0;

/**
 * The reply is stored before the view opens, so the view starts with current data. If the request
 * rejects, the view does not open.
 */
async function onPopularizeActClick() {
  takePopularize(await ask("/popularize/show", {}));
  openView(ViewType.PopularizeView);
}

export const entries: Feature["entries"] = [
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
  {
    name: "onlineItem",
    place: "top",
    order: 20,
    item: "OnlineItem",
    isShown: () => !LoginData.online.finish,
    refreshOn: [EventConst.RefreshOnline],
  },
  {
    name: "invite2Gate",
    place: "right",
    order: 80,
    item: "ShareToFriendGate",
    // The setting is text, so it is compared with "true". A plain truth test would also accept the
    // text "false".
    isShown: () => isMiniGame() && LoginData.envConf.dirShare === "true",
  },
  {
    name: "ttRecord",
    place: "right",
    order: 85,
    item: "RecordGate",
    isShown: () => isTT() && Global.isAudit,
  },
  {
    name: "act_popularize",
    place: "activities",
    order: 50,
    icon: "image/main/popularize",
    text: "ui_entry_popularize",
    dot: "popularize",
    onTap: onPopularizeActClick,
    isShown: () => popularizeLeft() > 0,
    remain: popularizeLeft,
  },
  {
    name: "act_redFlower",
    place: "activities",
    order: 60,
    icon: "image/main/redFlower",
    text: "redFlower_1",
    dot: "redFlower",
    onTap: () => openWithReply(ServerMsg.red_flower_show, ViewType.RedFlowerView),
    isShown: () => redFlowerLeft() > 0,
    remain: redFlowerLeft,
  },
];

export const dots: Feature["dots"] = {
  // One button stands for two sources: it gets its dot for the daily tasks or for the sign-in
  // entry at `signDotIndex`.
  daily: () => Boolean(LoginData.dailyTaskDot || LoginData.loginDot[signDotIndex]),
  dailyTask: () => Boolean(LoginData.dailyTaskDot),
  // Index 0 of `popularizeDot` belongs to the invite tab and index 1 to the exchange tab. The
  // entry's own dot, `popularize`, comes from the login data instead.
  popularizeInvite: () => Boolean(invite.PopularizeDdata.popularizeDot[0]),
  popularizeExchange: () => Boolean(invite.PopularizeDdata.popularizeDot[1]),
  popularize: () => Boolean(LoginData.activity.popularize?.dot),
  redFlower: () => Boolean(LoginData.activity.redFlower?.dot),
};

/** The server sets `popByLogin` to remind the player of the invitation rewards. */
async function showInvitations() {
  // The invitations are stored first, because the view draws its list from `LoginData.inviteNew`.
  takeInvitations(await ask("/invite-new/show", {}));
  await greetWith(ViewType.InviteView);
}

/**
 * A `show` whose condition fails returns false at once, without a request or a view. Otherwise it
 * returns what the greeting gives.
 */
export const greetings: Feature["greetings"] = [
  {
    order: 20,
    onReturn: true,
    isDaily: true,
    show: () => !LoginData.todaySign && greetWith(ViewType.DailyWelfareView),
  },
  { order: 30, show: () => LoginData.inviteNew.popByLogin > 0 && showInvitations() },
];

export const mainScreen: Feature["mainScreen"] = [onlineTime];
