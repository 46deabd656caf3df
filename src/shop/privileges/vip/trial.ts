import { isVip } from "#core/data/queries.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";

/** Offers a VIP trial to a player who keeps closing adverts. Called whenever one was not watched to its end. */
export function vipCloseAdCallback() {
  if (!LoginData.paid?.switch || isVip()) return;
  const rhythm = Number.parseInt(LoginData.envConf.showVipBroadCnt, 10) || 0;
  Global.vipCloseAdCnt++;
  if (!rhythm || Global.vipCloseAdCnt % rhythm) return;
  HttpServer._ins.getReq(ServerMsg.pay_have_fun_show, {}, ({ vip }) =>
    openView(ViewType.PaidVIPExperienceView, { ...vip, isCloseAd: true }),
  );
}
