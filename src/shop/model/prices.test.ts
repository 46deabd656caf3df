/*
 * Checks how prices are written per channel and how a full price is converted to the store's
 * currency.
 */
import { expect, it } from "vitest";
import { Global } from "#core/state/Global.ts";
import { getOldPriceByGoodsId, getPriceByGoodsId, setShopGoods } from "./prices.ts";

setShopGoods([{ productId: "listed", price: "HK$38.00", priceCode: 38_000_000 }]);

it.each([
  ["taptap", "other", "30元"],
  ["qq", "other", "¥30"],
  ["baidu", "listed", "HK$38"],
  ["tw", "other", "99999"],
])("writes a price on %s", (channel, id, expected) => {
  Global.channel = channel;
  expect(getPriceByGoodsId(id, 30)).toBe(expected);
});

// For "listed", 38 × 98 / 30 gives 124.13; "other" is not in the list and falls back to yuan.
it("scales the full price to the store's currency", () => {
  expect([getOldPriceByGoodsId("listed", 30, 98), getOldPriceByGoodsId("other", 6, 12)]).toEqual([
    "HK$124.13",
    "¥12.00",
  ]);
});
