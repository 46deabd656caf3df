import type { MainScreenHooks } from "#core/feature.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { JsToNative } from "#platform/native/JsToNative.ts";
import { getGoodsInfoFromGoogle } from "./model/prices.ts";
import { showVipWeekAlert } from "./offers/popUps.ts";

export const purchases: MainScreenHooks = {
  onOpen() {
    if (Global.channel !== "baidu") return;
    JsToNative._ins.queryHistory();
    getGoodsInfoFromGoogle();
  },
};

/** How often to check whether the screen is free, in milliseconds. */
const patience = 200;
let isWaiting = false;

/** Offers the VIP week as soon as no other view is open. */
async function showVipWeek() {
  if (isWaiting) return;
  isWaiting = true;
  while (!UIView._ins.isHideAllView(true)) await clock.wait(patience);
  isWaiting = false;
  await showVipWeekAlert();
}

export const vipWeek: MainScreenHooks = { handlers: { [EventConst.ShowVipWeek]: showVipWeek } };
