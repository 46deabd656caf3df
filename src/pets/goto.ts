/*
 * Turns navigation targets into open views. The openers ask the server first, put the parts of the
 * reply that others share, such as dots and coins, into the model, and open the view when the
 * answer is there. Targets inside the pet home go through `openHome`, which takes the next step as
 * a callback and runs it once the home is up.
 */
import { shopDiamondItemConfigs } from "#core/data/shopItems.ts";
import type { Feature, Trip } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { isLocked } from "#core/flows/navigation/ways.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { ComponentManager } from "#core/view/ComponentManager.ts";
import { pointAt } from "#core/view/hands.ts";
import { LayerType } from "#core/view/layers.ts";
import { openView, openWithReply } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { pet, refreshData, setPetDot, takePetDots } from "./model/PetsProxy.ts";
import { PetDot } from "./wire.ts";

const home = ViewType.PetNewView;

/**
 * A locked feature ends the trip here: no request is sent and `done` is not called. Otherwise the
 * request goes out even if the home is already open, which brings the dots up to date.
 */
function openHome(done?: () => void) {
  if (isLocked(FeatureType.Pet, i18n.t("tips22"))) return;
  HttpServer._ins.getReq(ServerMsg.pet_show, {}, (reply) => {
    takePetDots(reply.petDot);
    // An open home is not shown a second time, so `done` runs directly; a new one runs it through
    // `openCall`.
    if (UIView._ins.isShow(home)) done?.();
    else UIView._ins.showView(home, LayerType.uiLayer, { data: reply, ignoreLoading: true, openCall: done });
  });
}

/** With "hand", the finger replaces the caller's `done`. */
const orHand = ({ parts: [, hand], done }: Trip, point: () => void) =>
  hand === "hand" ? () => clock.after(600, point) : done;

/** Points at a pet that can be fed, or else at a free bed. */
function showPetHand() {
  // The feed button wins over the free bed, because `??` looks for the second only if the first is
  // not found.
  const { _ins } = ComponentManager;
  pointAt(home, _ins.find(home, "FeedBtn") ?? _ins.find(home, "AddNode"), { parent: "ViewNode" });
}

export const showLottery = () =>
  HttpServer._ins.getReq(ServerMsg.pet_roll_show, {}, (reply) => {
    openView(ViewType.PetsLotteryView, reply);
    takePetDots(reply.petDot);
  });

export const openLittlePets = (opened?: () => void) =>
  HttpServer._ins.getReq(ServerMsg.little_pet_show, {}, (reply) => {
    // The view below is opened without data, so the reply has to be in the model before that.
    pet.littlePetData = reply;
    // The reply may leave the dot out, and then the old value stays. The test is against
    // undefined, so a 0 still gets through and clears the dot.
    if (reply.littlePetDot !== undefined) setPetDot(PetDot.littlePets, reply.littlePetDot);
    openView(ViewType.LittlePetView, undefined, { openCall: opened });
  });

export const showPetBoxView = () =>
  HttpServer._ins.getReq(ServerMsg.pet_box_show, {}, (reply) => {
    // Coins and pets are updated before the view opens, so that it does not start with the old
    // amounts.
    DataProxy.refreshCoinsData(reply);
    refreshData(reply);
    openView(ViewType.PetBoxView, reply);
  });

const showLittlePetShop = () => openWithReply(ServerMsg.little_pet_shop_show, ViewType.LittlePetShopView);

/** Diamonds for pet food or keys. */
function exchange({ parts: [, wanted] }: Trip) {
  // Does nothing for an id that the shop does not list, so the trip then ends without a view.
  const open = (id: number, iconPath: string, nameIcon: string) => {
    const item = DataProxy.getShopDiamondItem(id);
    if (item) openView(ViewType.DiamondChangeView, { ...item, iconPath, nameIcon });
  };
  const { petFood, petBoxKey3 } = shopDiamondItemConfigs;
  if (wanted === "petFood") open(petFood, "image/comIcon/comIcon_petFood", i18n.t("petrate0038"));
  if (wanted === "petBoxKey") {
    const { icon, name } = getRewardObj("petBoxKey3");
    open(petBoxKey3, icon, name);
  }
}

/**
 * The keys are the names that a trip can ask for. Trips that may end with the pointing finger pass
 * through `orHand`: with "hand" as the second part, the finger comes 600 milliseconds after
 * arrival and the caller's `done` is not run.
 */
export const goto: Feature["goto"] = {
  "pet*": (trip) => openHome(orHand(trip, showPetHand)),
  "diamondChange*": exchange,
  // `showLottery` sends its own request, which starts only after the home is up.
  petRoller: () => openHome(showLottery),
  worldMating: () => openHome(() => openView(ViewType.PetsPairInfoView)),
  // Over an open home the box view simply opens on top. From elsewhere the other views are closed
  // first.
  petBoxView: () => {
    if (!UIView._ins.isShow(home)) UIView._ins.closeAllView();
    showPetBoxView();
  },
  "littlePetView*": (trip) => openLittlePets(orHand(trip, () => pointAt(ViewType.LittlePetView, "eUpBtn"))),
  /** The shop stands in the merge game. */
  littlePetShop: () => {
    // With the merge game open the shop can come at once; otherwise it waits as the `done` of the
    // trip there.
    if (UIView._ins.isShow(ViewType.MergeView)) showLittlePetShop();
    else DataProxy.gotoAimNew("merge", { done: showLittlePetShop });
  },
};
