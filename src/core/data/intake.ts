import { guard } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { HttpServer } from "../net/HttpServer.ts";
import { handOver, services, takenBlocks } from "../plugins.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { isTT, isWX } from "../utils/channel.ts";
import { greet } from "../view/greetings.ts";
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
  Object.assign(LoginData, reply);
  if (reply.dayNight) dealDayNightTime();
  handOver(reply, new Set([...blockOrder, ...takenBlocks()]));
  if (reply.selectRoad) EventCenter.dispatchEvent(EventConst.RefreshSelectHungUp);
}

/** Turns the server's day into minutes of ours. To be called once for every `dayNight` that was put into the record. */
export function dealDayNightTime() {
  const { begin, end, now, conf } = LoginData.dayNight;
  const minutes = 1440 / conf;
  LoginData.dayNight = { begin: (begin - 30) * minutes, end: (end - 30) * minutes, now: now * minutes, conf };
}

/** Reads the player's state anew: after a while away, in another language, on a new day. */
export function player_reEnter() {
  const islandId = LoginData.island?.islandIdx ?? 1;
  const shareCode = Global.loginParams?.shareCode ?? "";
  HttpServer._ins.getReq(
    ServerMsg.player_reEnter,
    { islandId, shareCode },
    (reply) => {
      guard(() => deliverOrder(reply));
      dealLoginData(reply);
      EventCenter.dispatchEvent(EventConst.initDayAndNight);
      welcomeBack();
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      Global.isOfflineEnd = true;
    },
    () => {
      Global.zeroTime = false;
      Global.isPaying = false;
      Global.isOfflineEnd = true;
    },
  );
}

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
