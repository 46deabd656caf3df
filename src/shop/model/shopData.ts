import { HttpServer } from "#core/net/HttpServer.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { ShopCatalogue } from "../store/wire.ts";

/** The shop's catalogue; empty until the shop is first opened. */
export const shopData: ShopCatalogue = {
  payShopDiamond: [],
  payShopEnergy: [],
  payShopGift: [],
  payShopLuckRoll: { freeCnt: 0, freeLimit: 0, videoCnt: 0, videoLimit: 0 },
  payShopLuckRollRewards: [],
  recharge: { configList: [], baseOrderId: "", gotId: 0, total: 0 },
  shopFreeRewards: { remain: 0, rewardsPre: [] },
  payLuckRollDot: 0,
  payRechargeDot: 0,
};

/** Replaces those members of the catalogue that a reply carries. */
export function takeShopData(reply: Partial<ShopCatalogue>) {
  for (const [key, value] of Object.entries(reply)) {
    if (Object.hasOwn(shopData, key) && value !== null) Reflect.set(shopData, key, value);
  }
}

export function fetchShopData(done: () => void) {
  HttpServer._ins.getReq(ServerMsg.paid_shop_show, {}, (reply) => {
    takeShopData(reply);
    done();
  });
}
