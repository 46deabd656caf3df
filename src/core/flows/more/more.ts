import { clock, type Node } from "#engine";
import type { ViewData } from "../../declared.ts";
import type { Feature, Offer, Trip } from "../../feature.ts";
import { HttpServer } from "../../net/HttpServer.ts";
import { services } from "../../plugins.ts";
import { LoginData } from "../../state/LoginData.ts";
import { ServerMsg } from "../../tables/ServerMsg.ts";
import { ViewType } from "../../tables/ViewType.ts";
import { i18n } from "../../text/i18n.ts";
import { endFinger, pointAt } from "../../view/hands.ts";
import { LayerType } from "../../view/layers.ts";
import { TipDefeat } from "../../view/toasts/TipDefeat.tsx";
import { UIView } from "../../view/UIView.tsx";

declare module "#core/feature.ts" {
  interface Services {
    /** Whether lifetime VIP is for sale and the player lacks it: it doubles what adverts bring. */
    canBuyLifeVip(): boolean;
    /** Collects the income of all shops, and calls back with the cool-down in seconds. */
    collectAllGold(done: (cool: number) => void): void;
  }
}

/** What the player is short of. */
export enum GetResourceViewType {
  Diamond = "Diamond",
  PetFood = "PetFood",
  Wood = "Wood",
  PetBoxKey = "PetBoxKey",
}

export interface GetResourceData {
  type: GetResourceViewType;
  /** Handed on to the shop. */
  extraData?: Pick<Trip, "noCloseView">;
}

/** The `status` of goods that can be bought. */
const onSale = 2;

/** Whether the cargo ship lies in the harbour with wood to sell. */
export function isWoodOnShip() {
  const { hideRemain = 0, list = [] } = LoginData.island?.cargoShip ?? {};
  return hideRemain > 0 && list.some(({ rewardType, status }) => rewardType === "wood" && status === onSale);
}

/** Opens the get-resources view after a short pause, in which the player can read the toast. */
export function showGetResourceView(
  type: GetResourceViewType,
  delayMs = 0,
  extraData?: GetResourceData["extraData"],
  over?: () => void,
) {
  clock.after(delayMs, () => open(ViewType.GetResourceView, { type, extraData }, over));
}

/** Whether the player cannot pay this many diamonds; if so, shows a toast and the get-resources view. */
export function lacksDiamonds(price: number, extraData?: GetResourceData["extraData"]): boolean {
  if (price <= LoginData.diamond) return false;
  TipDefeat.show(i18n.t("ui_shop27"));
  showGetResourceView(GetResourceViewType.Diamond, 200, extraData);
  return true;
}

export function showGetGoldView(over?: () => void) {
  HttpServer._ins.getReq(
    ServerMsg.video_show_got_gold,
    {},
    (data) => {
      LoginData.gotAllBuildCool = data.gotAllBuildCool;
      open(ViewType.GetGoldView, data, over);
    },
    over,
  );
}

/** `over` is called when the view has gone, or could not open. */
const open = <View extends ViewType>(view: View, data: ViewData<View>, over?: () => void) =>
  UIView._ins.showView(view, LayerType.uiLayer, { data, closeCall: over, failCall: over });

/** Points the guide's finger at a button of an open view, once per player. */
export function hintOnce(guide: number, view: ViewType, button: Node) {
  if (services.getGuideStep?.(guide) !== 0) return;
  services.setGuideStep?.(guide, 1);
  clock.after(200, () => {
    if (!button.activeInTree) return;
    pointAt(view, button);
    clock.after(1500, endFinger);
  });
}

const { Diamond, PetFood, Wood } = GetResourceViewType;

/** The last offer: shown after the player has declined another one, or else when `hasReason` returns true. */
const last = (of: Offer["of"], open: (over: () => void) => void, hasReason = () => true): Offer => ({
  of,
  order: 1000,
  show: (hasDeclinedOthers) =>
    (hasDeclinedOthers || hasReason()) && new Promise((resolve) => open(() => resolve(false))),
});

/** Where payments are offered, the ways to wood are worth showing as long as its pack is for sale. */
function hasWoodPack(): boolean {
  const { paid } = LoginData;
  if (!paid?.switch) return true;
  return paid.payShopGift.some(({ orderType, cnt, limit }) => orderType === "shopHotGift4" && cnt < limit);
}

/** The ways to get more of what the player is short of. */
export const more: Feature = {
  name: "more",
  goto: {
    gotDiamond: () => showGetResourceView(Diamond),
    getPetFood: () => showGetResourceView(PetFood),
    gotGold: () => showGetGoldView(),
  },
  offers: [
    last("gold", showGetGoldView),
    last("wood", (over) => showGetResourceView(Wood, 0, undefined, over), hasWoodPack),
    last(
      "diamond",
      (over) => showGetResourceView(Diamond, 200, { noCloseView: true }, over),
      () => false,
    ),
  ],
};
