import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { clock } from "#engine";

/* Callbacks that several shells share. */

/** The goods' prices, as the store writes them. */
export function resProductConf(json: string) {
  Global.shopProductConf = JSON.parse(json);
}

export const checkOrder = (orderId: string) => services.purchases?.checkOrder(orderId);

/** The shell may report before the town is open. */
export function whenTownIsOpen(run: () => void) {
  if (Global.MainSceneOpen) clock.after(100, run);
  else clock.after(1000, () => whenTownIsOpen(run));
}

/** The token for push notifications. */
export const twIOSDeviceToken = (deviceToken: string) =>
  whenTownIsOpen(() => HttpServer._ins.postReq(ServerMsg.player_set_device_token, { deviceToken }));
