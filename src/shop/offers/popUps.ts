/*
 * Each pop-up fetches its offer's record, stores it and opens the offer's view. Its callback is called exactly once:
 * when the view has closed, or when there was nothing to show, so that chains of pop-ups always go on.
 */

import type { PlainEvent } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isTW } from "#core/utils/channel.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { getPaidShopGift, isCanPay, isPaidVersion, isRunning, PaidGiftType } from "../model/PaidProxy.ts";

/** By the offer's key in the paid record. */
const paths = {
  limitGift: ServerMsg.paid_limit_gift_show,
  coolGift: ServerMsg.paid_cool_gift_show,
  boostCompetition: ServerMsg.paid_limit_gift_show_boost_competition,
  comeOnGift: ServerMsg.paid_limit_gift_show_come_on_gift,
  supermarket: ServerMsg.paid_limit_gift_show_supermarket,
  specialDiamond: ServerMsg.paid_limit_gift_show_special_diamond,
  piggyBank: ServerMsg.paid_limit_gift_show_piggy_bank,
  superJackpot: ServerMsg.paid_limit_gift_show_super_jackpot,
  trainingPetGift: ServerMsg.paid_limit_gift_show_training_pet_gift,
  petGift: ServerMsg.paid_limit_gift_show_pet_gift,
  petRollerGift: ServerMsg.paid_limit_gift_show_pet_roller_gift,
} as const;
export type TimedGift = keyof typeof paths;

const nothing = () => {};

/** Renews an offer in the paid record. */
export function fetchGift(gift: TimedGift, done: (record: object | null) => void, failed?: () => void) {
  const take = (reply: object) => {
    const record: object | null = Reflect.get(reply, gift) ?? null;
    if (LoginData.paid) Reflect.set(LoginData.paid, gift, record);
    done(record);
  };
  HttpServer._ins.getReq(paths[gift], {}, take, failed);
}

export const isGuided = () => DataProxy.isGuide() || UIView._ins.isShow(ViewType.NewGuideNode);

function open(view: ViewType, data: object | undefined, closed: () => void) {
  if (!isGuided())
    UIView._ins.showView(view, LayerType.uiLayer, { data: data as never, closeCall: closed, failCall: closed });
  else closed();
}

/** A pop-up for an offer with a record of its own, which is the view's data. `event` makes its gate's host look again. */
const timedOffer =
  (gift: Exclude<TimedGift, "limitGift">, view: ViewType, event: PlainEvent = EventConst.RefreshMainButtonBtns) =>
  (closed = nothing) => {
    if (isGuided()) return closed();
    const show = (record: object | null) => {
      EventCenter.dispatchEvent(event);
      if (record && Reflect.get(record, "endRemain") > 0) open(view, record, closed);
      else closed();
    };
    fetchGift(gift, show, closed);
  };

export function showLimitEnergyGiftAlert(closed = nothing) {
  if (isGuided()) return closed();
  const show = () => {
    const pack = LoginData.paid?.limitGift?.dicePack;
    EventCenter.dispatchEvent(EventConst.RefreshAlertGift);
    if (isRunning(pack)) open(ViewType.PaidLimitEnergyGiftView, { ...pack }, closed);
    else closed();
  };
  fetchGift("limitGift", show, closed);
}

const { initPetGate, initPiggyBankGate, initSpecialOfferGate, initSuperJackpotGate, RefreshRedPoint } = EventConst;

export const showCoolGiftAlert = timedOffer("coolGift", ViewType.PaidCoolGiftView, RefreshRedPoint);
export const showSupermarketAlert = timedOffer("supermarket", ViewType.PaidSupermarketGiftView);
export const showBoostCompetitionAlert = timedOffer("boostCompetition", ViewType.PaidBoostCompetitionGiftView);
export const showComeOnGiftAlert = timedOffer("comeOnGift", ViewType.PaidComeonGiftView);
export const showSpecialOfferAlert = timedOffer("specialDiamond", ViewType.PaidSpecialOfferView, initSpecialOfferGate);
export const showPiggyBankGiftAlert = timedOffer("piggyBank", ViewType.PaidPiggyBankView, initPiggyBankGate);
export const showSuperJackpotGiftAlert = timedOffer(
  "superJackpot",
  ViewType.PaidSuperJackpotView,
  initSuperJackpotGate,
);
export const showPetGiftAlert = timedOffer("petGift", ViewType.PaidPetGiftView, initPetGate);
export const showPetRollerAlert = timedOffer("petRollerGift", ViewType.PaidPetRollerView, initPetGate);

export function showPetTrainingGiftAlert(closed = nothing) {
  if (isPaidVersion()) timedOffer("trainingPetGift", ViewType.PaidPetTrainingView, initPetGate)(closed);
  else closed();
}

/** The dice pack of the hot tab. While it is on sale, it leaves the player to the limited energy pack. */
export function showHaveFunAlert(closed = nothing) {
  const pack = getPaidShopGift("shopHotGift2");
  if (!isPaidVersion() || !pack || (pack.cnt < pack.limit && isCanPay(PaidGiftType.LimitEnergyGift))) closed();
  else open(ViewType.PaidGiftDiceView, undefined, closed);
}

export const showWelfareView = () => open(ViewType.PaidWelfareView, undefined, nothing);

export function showNewGiftView(closed = nothing) {
  if (!isPaidVersion() || isGuided()) closed();
  else whenPricesAreKnown(() => sendOpenNewGiftView(closed), closed);
}

function sendOpenNewGiftView(closed: () => void) {
  HttpServer._ins.getReq(
    ServerMsg.paid_new_gift_show,
    { isDayShow: 1, isOpenShow: 0 },
    (reply) => {
      if (isGuided()) return closed();
      DataProxy.refreshPaidData(reply);
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
      open(reply.newGift.userType === "B" ? ViewType.PaidNewGiftBView : ViewType.PaidNewGiftView, reply, closed);
    },
    closed,
  );
}

export function showSevenGiftAlert() {
  HttpServer._ins.getReq(ServerMsg.paid_seven_show, {}, (reply) => {
    const { sevenGift } = reply;
    if (LoginData.paid) LoginData.paid.sevenGiftLogin.remainSecond = sevenGift?.remainSecond ?? 0;
    if (sevenGift) open(ViewType.PaidSevenGiftView, reply, nothing);
  });
}

/** In milliseconds. */
const priceWait = { step: 100, longest: 1000 };

/** On "tw" the prices come from the store, some time after the start. An offer waits a moment for them. */
export function whenPricesAreKnown(show: () => void, giveUp: () => void, since = clock.now) {
  if (clock.now - since >= priceWait.longest) giveUp();
  else if (!isTW() || Global.shopProductConf.length) show();
  else clock.after(priceWait.step, () => whenPricesAreKnown(show, giveUp, since));
}

/** Opens the VIP week trial from its gate. */
export function showVipWeekAlert() {
  HttpServer._ins.getReq(ServerMsg.pay_show_vip_week, {}, (reply) => {
    if (reply.vipWeek) open(ViewType.PaidVIPExperienceView, reply, nothing);
    else if (LoginData.paid) LoginData.paid.vipWeek = null;
  });
}
