import type { MainScreenHooks } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { refreshEntries } from "#core/view/entries.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { JsToNative } from "#platform/native/JsToNative.ts";
import { getGoodsInfoFromGoogle } from "./model/prices.ts";

export const purchases: MainScreenHooks = {
  onOpen() {
    if (Global.channel !== "baidu") return;
    JsToNative._ins.queryHistory();
    getGoodsInfoFromGoogle();
  },
};

let poll = 0;

/** Offers the VIP week as soon as no other view is open. */
function showVipWeek() {
  clock.cancel(poll);
  if (!UIView._ins.isHideAllView(true)) {
    poll = clock.after(30, showVipWeek);
    return;
  }
  HttpServer._ins.getReq(ServerMsg.pay_show_vip_week, {}, (reply) => {
    if (LoginData.paid) LoginData.paid.vipWeek = reply.vipWeek ?? null;
    refreshEntries();
    if (reply.vipWeek) openView(ViewType.PaidVIPExperienceView, reply);
  });
}

export const vipWeek: MainScreenHooks = { handlers: { [EventConst.ShowVipWeek]: showVipWeek } };
