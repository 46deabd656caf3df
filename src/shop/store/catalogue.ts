import { served } from "#core/data/served.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import type { ShopCatalogue } from "./wire.ts";

/** The shop's catalogue. The shop and its wheel show it, and are drawn again when it changes. */
export const catalogue = served(ServerMsg.paid_shop_show, {});

const empty: ShopCatalogue = {
  payShopDiamond: [],
  payShopEnergy: [],
  payShopGift: [],
  payShopLuckRoll: { freeCnt: 0, freeLimit: 0, videoCnt: 0, videoLimit: 0 },
  payShopLuckRollRewards: [],
  recharge: { configList: [], baseOrderId: "", gotId: 0, total: 0 },
  shopFreeRewards: { remain: 0, rewardsPre: [] },
  payLuckRollDot: 0,
  payRechargeDot: 0,
  shopFreeRewardsDot: 0,
};

/** Empty until the shop is first opened. */
export const shopData = () => catalogue.value ?? empty;

/** Takes the members of the catalogue that a reply carries. The paid record has the packs and the dots too. */
export function takeShopData(reply: Partial<ShopCatalogue>) {
  for (const record of [LoginData.paid, catalogue.value]) copyObject(record, reply);
  catalogue.renewed();
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
}
