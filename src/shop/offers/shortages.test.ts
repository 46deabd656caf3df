/*
 * Tests which views and toasts a player meets, and in what order, when gold, wood or diamonds run
 * short. Views and GET requests are mocked: each view logs its name in `opened` and closes at
 * once, so whatever waits for its closing goes on without a player. A case sets the shared state,
 * starts the flow through `DataProxy` and compares the log.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { freebies } from "#board/free/feature.ts";
import type { PaidBlock, ShopItem } from "#core/data/wire.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { more } from "#core/flows/more/more.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { addFeatures } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type OpenOptions, UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { pass } from "../../../test/time.ts";
import { paidOffers } from "./feature.ts";

interface Situation {
  isPaying?: boolean;
  /** Whether there is a paid gift, which the player declines. */
  hasGift?: boolean;
  /** Instead of declining, the player buys it. */
  buys?: boolean;
  adverts?: number;
  /** Free offers declined before, in a row. */
  declined?: number;
  /** Packs of wood that can still be bought. */
  packs?: number;
}

let hasGift = false;
let buysGift = false;
/**
 * False when there is no gift, else a promise of its closing: the two answers that `paidGift`
 * tells apart. The body waits for a microtask because `isDeclined` sets `noPayCallback` only after
 * this has returned; run at once, it would find no callback to call.
 */
const showAlertGift = () =>
  hasGift &&
  Promise.resolve().then(() => {
    opened.push("gift");
    // As a delivery does.
    if (buysGift) Global.noPayCallback = null;
    Global.noPayCallback?.();
  });
addFeatures([more, freebies, paidOffers, { name: "test", services: { showAlertGift } }]);
addPrefabFiles({ "FreeEnergyView.tsx": async () => ({}) });

/** The views that follow each other as the player closes them. */
let opened: string[] = [];
vi.spyOn(UIView._ins, "showView").mockImplementation((view, _layer, { closeCall }: OpenOptions = {}) => {
  // Keeps what follows the last slash. Without a slash `lastIndexOf` gives -1, and the whole name
  // stays.
  opened.push(view.slice(view.lastIndexOf("/") + 1));
  closeCall?.();
});
vi.spyOn(HttpServer._ins, "getReq").mockImplementation((_path, _params, success) => success?.({} as never));

beforeEach(() => {
  opened = [];
});

it.each<["gold" | "wood" | "diamond", Situation, string]>([
  ["gold", { hasGift: true }, "gift FreeEnergyView GetGoldView"],
  ["gold", { declined: 2 }, "GetGoldView"],
  ["gold", { isPaying: false, adverts: 0 }, "GetGoldView"],
  ["wood", {}, "FreeEnergyView GetResourceView"],
  ["wood", { adverts: 0, packs: 1 }, "GetResourceView"],
  ["wood", { adverts: 0 }, "zh.ui_build29"],
  ["wood", { adverts: 0, isPaying: false }, "GetResourceView"],
  ["diamond", { hasGift: true }, "gift GetResourceView"],
  ["diamond", { hasGift: true, buys: true }, "gift"],
  ["diamond", {}, ""],
])("makes an offer to a player who lacks %s: %j", async (kind, situation, expected) => {
  const { isPaying = true, adverts = 1, declined = 0, packs = 0 } = situation;
  hasGift = situation.hasGift ?? false;
  buysGift = situation.buys ?? false;
  // One is bought already, so `packs` is what remains: 0 gives a limit of 1, which is used up, and
  // 1 gives a limit of 2, which leaves one.
  const payShopGift = [{ orderType: "shopHotGift4", cnt: 1, limit: 1 + packs }];
  LoginData.paid = { switch: isPaying ? 1 : 0, payShopGift } as PaidBlock;
  LoginData.videoNew.remain = adverts;
  Global.freeGoldAndWood = declined;
  const toast = vi.spyOn(TipDefeat, "show").mockImplementation((text) => void opened.push(text));
  DataProxy.alertForNoWoodOrGold(kind);
  await pass(0.3);
  // Before the expectations, since a failing one would leave the mock in place for the next case.
  toast.mockRestore();
  expect(opened.join(" ")).toBe(expected);
  // `isDeclined` must leave no callback behind, whether the gift was declined or bought.
  expect(Global.noPayCallback).toBeNull();
});

it("sells for diamonds, and shows the ways to more when they are short", () => {
  LoginData.shopDiamondItemConfigs = [{ id: 1, money: 5, num: 1, type: "horn" } as ShopItem];
  LoginData.paid = { switch: 1 } as PaidBlock;
  LoginData.diamond = 10;
  DataProxy.buyUseDiamond(1, undefined, 3);
  // One less than the 5 that item 1 costs.
  LoginData.diamond = 4;
  DataProxy.buyUseDiamond(1);
  DataProxy.buyUseDiamond(2);
  DataProxy.buyUseDiamondNormal("horn", 1, 5, () => {});
  clock.step(200);
  expect(opened).toEqual(["DiamondConfirmView", "ComAlert", "GetResourceView"]);
});
