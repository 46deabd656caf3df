import { guard } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { HttpErrorType, HttpServer } from "../net/HttpServer.ts";
import { Retry } from "../net/Retry.ts";
import { handOver, services, takenBlocks } from "../plugins.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { isTT, isWX } from "../utils/channel.ts";
import { greet } from "../view/greetings.ts";
import { accept } from "./freshness.ts";
import { Global } from "./Global.ts";
import { LoginData } from "./LoginData.ts";
import type { LoginReply } from "./wire.ts";

/** Features take their blocks in this order; blocks that do not stand here come last. */
const blockOrder = [
  "friend",
  "adultList",
  "petDot",
  "activity",
  "natureAddConfig",
  "teamNatureAddConfig",
  "jigsaws",
  "island",
  "paid",
  "chatDot",
  "qipanInfo",
  "guild",
  "setting",
  "selectRoad",
];

/** Takes the player's whole state: into the record, and from there to the features. */
export function dealLoginData(reply: Partial<LoginReply>) {
  // The sign-in's reply may be applied late, after a dialog.
  const news: Partial<LoginReply> = Object.fromEntries(Object.entries(reply).filter(([key]) => accept(reply, key)));
  Object.assign(LoginData, news);
  if (news.dayNight) dealDayNightTime();
  handOver(news, new Set([...blockOrder, ...takenBlocks()]));
  if (news.selectRoad) EventCenter.dispatchEvent(EventConst.RefreshSelectHungUp);
}

/** Turns the server's day into minutes of ours. To be called once for every `dayNight` that was put into the record. */
export function dealDayNightTime() {
  const { begin, end, now, conf } = LoginData.dayNight;
  const minutes = 1440 / conf;
  LoginData.dayNight = { begin: (begin - 30) * minutes, end: (end - 30) * minutes, now: now * minutes, conf };
}

/** Whether the next reply of a re-entry greets the player. Retries and re-reads in the middle of play do not. */
let isReturn = false;
let reEntry: Retry | undefined;

/** Re-reads the player's whole state: after an absence, in another language, on a new day. Retries until it succeeds. */
export function player_reEnter() {
  isReturn = true;
  reread();
}

/** For the error callback of a request that changes something: unless it was refused, the server may have acted. */
export function rereadIfLost(code: number) {
  if (code < HttpErrorType.codeerror) reread();
}

function reread() {
  reEntry ??= new Retry(reEnter);
  reEntry.start();
}

function reEnter(ended: (isDone: boolean) => void) {
  const islandId = LoginData.island?.islandIdx ?? 1;
  const shareCode = Global.loginParams?.shareCode ?? "";
  const success = (reply: LoginReply) => {
    const greets = isReturn;
    isReturn = false;
    ended(true);
    guard(() => deliverOrder(reply));
    dealLoginData(reply);
    EventCenter.dispatchEvent(EventConst.initDayAndNight);
    if (greets) welcomeBack();
    else for (const event of counterEvents) EventCenter.dispatchEvent(event);
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    Global.isOfflineEnd = true;
  };
  const failure = () => {
    isReturn = false;
    Global.zeroTime = false;
    Global.isPaying = false;
    Global.isOfflineEnd = true;
    ended(false);
  };
  HttpServer._ins.getReq(ServerMsg.player_reEnter, { islandId, shareCode }, success, failure);
}

const counterEvents = [
  EventConst.RefreshCoins,
  EventConst.RefreshEnergy,
  EventConst.RefreshPrestige,
  EventConst.RefreshSpeed,
];

/** An order that can be handed out, as the host's order list has it. */
const payable = 2;

function deliverOrder({ paid }: LoginReply) {
  if (Global.fromPay) {
    Global.fromPay = false;
    return;
  }
  const isLast = (order: { orderId: string; status: number }) =>
    order.orderId === Global.lastPayOrderId && order.status === payable;
  const hostOrder = isWX()
    ? paid?.midasOrders?.find(isLast)?.midasOrderId
    : isTT()
      ? paid?.ziJieMiniOrders?.find(isLast)?.zijieMiniOrderId
      : undefined;
  if (hostOrder) services.deliverOrder?.(hostOrder);
}

/** Neither a day that has turned nor a payment counts as a return. */
function welcomeBack() {
  if (Global.zeroTime) Global.zeroTime = false;
  else if (Global.isPaying) Global.isPaying = false;
  else greet(true);
}
