import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { isTW, isWXorTT, isZR } from "#core/utils/channel.ts";
import { JsToNative } from "#platform/native/JsToNative.ts";
import type { StoreGoods } from "#platform/native/purchases.ts";
import { shell } from "#platform/native/shell.ts";

export const microsPerUnit = 1_000_000;

/** The price list of the "baidu" build's store. */
const shopGoods: StoreGoods[] = [];

export function setShopGoods(goods: StoreGoods[]) {
  shopGoods.splice(0, shopGoods.length, ...goods);
}

export const getGoodsByPid = (id: string) => shopGoods.find(({ productId }) => productId === id) ?? null;

/** Asks the store for its price list, which arrives later. */
export function getGoodsInfoFromGoogle() {
  setShopGoods([]);
  JsToNative._ins.getGoodsInfo(LoginData.paid?.orderIds ?? []);
}

/** A product's price as this channel writes it. */
export function getPriceByGoodsId(id: string, price: number): string {
  if (isTW() || (isZR() && Global.isZrIos && shell?.system === "iOS")) {
    const products = Global.shopProductConf;
    return products.find(({ productKey }) => productKey === id)?.formattedPrice ?? (products.length ? "0" : "99999");
  }
  if (isWXorTT() || Global.channel === "taptap") return `${price}元`;
  return (getGoodsByPid(id)?.price ?? `¥${price}`).replace(/\.00?$/, "");
}

/** The crossed-out price before a discount. */
export function getOldPriceByGoodsId(id: string, price: number, fullPrice: number): string {
  const goods = getGoodsByPid(id);
  if (!goods || !price) return `¥${fullPrice.toFixed(2)}`;
  return currencyOf(goods.price) + (((goods.priceCode / microsPerUnit) * fullPrice) / price).toFixed(2);
}

/** "HK$" of "HK$38.00". */
export const currencyOf = (priceText: string) => /^[^\d\s]*(?=[\d\s])/.exec(priceText)?.[0] ?? "";
