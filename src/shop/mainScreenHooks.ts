import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { MainScreenHooks } from "#core/feature.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isQQ } from "#core/utils/channel.ts";
import { refreshEntries } from "#core/view/entries.ts";
import { UIView } from "#core/view/UIView.tsx";
import { openView } from "#core/view/ways.ts";
import { clock } from "#engine";

/** The status of an order that is paid but not delivered. */
const undelivered = 2;

/** The first greeting on the "qq" host: an order that was paid while the game was closed. */
export function deliverOldOrder(next: () => void): boolean {
  const order = LoginData.paid?.midasOrders?.find(({ status }) => status === undelivered);
  if (!isQQ() || !order || !services.deliverOrder) return false;
  services.deliverOrder(order.midasOrderId, next);
  return true;
}

export const purchases: MainScreenHooks = {
  onOpen() {
    if (Global.channel !== "baidu") return;
    services.queryHistory?.();
    services.getGoodsInfoFromGoogle?.();
  },
  /** A player who comes back from the store without an answer is not kept waiting for good. */
  onReturn() {
    clock.cancel(Global.payBackTimeIndex);
    Global.payBackTimeIndex = clock.after(6000, () => UIView._ins.destroyView(ViewType.PaidLoading));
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
