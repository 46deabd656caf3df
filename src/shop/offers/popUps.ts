/*
 * Each pop-up fetches its offer's record, stores it and opens the offer's view. It resolves when the view has closed, or
 * when there was nothing to show: a failed request is such a case, so flows that wait for a pop-up always go on.
 */

import type { PlainEvent, PlainView } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { uninvited } from "#core/flows/uninvited.ts";
import { ask } from "#core/net/ask.ts";
import { RequestFailed } from "#core/net/failures.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { isTW } from "#core/utils/channel.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { isPaidVersion, isRunning } from "../model/PaidProxy.ts";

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

/** Renews an offer in the paid record; null when it does not run. */
export async function fetchGift(gift: TimedGift): Promise<object | null> {
  const reply = await ask(paths[gift], {});
  const record: object | null = Reflect.get(reply, gift) ?? null;
  if (LoginData.paid) Reflect.set(LoginData.paid, gift, record);
  return record;
}

export const isGuided = () => DataProxy.isGuide() || UIView._ins.isShow(ViewType.NewGuideNode);

/** Nothing pops up during a guide. */
const popUp = (show: () => Promise<void>) => async () => {
  if (isGuided()) return;
  try {
    await show();
  } catch (error) {
    if (!(error instanceof RequestFailed)) throw error;
  }
};

/** The guide may have begun since the request. */
async function open(view: PlainView) {
  if (!isGuided()) await uninvited(openView(view)).closed;
}

/** A pop-up for an offer with a record of its own. `event` makes its gate's host look again. */
const timedOffer = (
  gift: Exclude<TimedGift, "limitGift">,
  view: PlainView,
  event: PlainEvent = EventConst.RefreshMainButtonBtns,
) =>
  popUp(async () => {
    const record = await fetchGift(gift);
    EventCenter.dispatchEvent(event);
    if (isRunning(record as { endRemain: number } | null)) await open(view);
  });

export const showLimitEnergyGiftAlert = popUp(async () => {
  await fetchGift("limitGift");
  EventCenter.dispatchEvent(EventConst.RefreshAlertGift);
  if (isRunning(LoginData.paid?.limitGift?.dicePack)) await open(ViewType.PaidLimitEnergyGiftView);
});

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
export const showPetTrainingGiftAlert = timedOffer("trainingPetGift", ViewType.PaidPetTrainingView, initPetGate);
export const showPetGiftAlert = timedOffer("petGift", ViewType.PaidPetGiftView, initPetGate);
export const showPetRollerAlert = timedOffer("petRollerGift", ViewType.PaidPetRollerView, initPetGate);

/** The dice pack of the shop's hot tab. */
export const showHaveFunAlert = popUp(() => open(ViewType.PaidGiftDiceView));

export const showWelfareView = popUp(() => open(ViewType.PaidWelfareView));

const showSevenGiftAlert = popUp(async () => {
  const reply = await ask(ServerMsg.paid_seven_show, {});
  if (LoginData.paid) LoginData.paid.sevenGiftLogin.remainSecond = reply.sevenGift?.remainSecond ?? 0;
  if (reply.sevenGift && !isGuided()) await uninvited(openView(ViewType.PaidSevenGiftView, reply)).closed;
});

/** Form A leads whoever buys it on to the come-on gift, form B everybody to the seven-day gift. */
export const showNewGiftView = popUp(async () => {
  if (!isPaidVersion() || !(await pricesAreKnown())) return;
  const reply = await ask(ServerMsg.paid_new_gift_show, { isDayShow: 1, isOpenShow: 0 });
  DataProxy.refreshPaidData(reply);
  EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  if (isGuided()) return;
  const { userType, isPay, list } = reply.newGift;
  // Its button stays for the seven-day gift, which must not hide behind what is finished.
  if (list.every(({ got }) => got) && LoginData.paid?.sevenGiftLogin?.remainSecond) return showSevenGiftAlert();
  const isFormB = userType === "B";
  const { opened, closed } = uninvited(openView(isFormB ? ViewType.PaidNewGiftBView : ViewType.PaidNewGiftView));
  if (!(await opened)) return;
  await closed;
  const { newGift, comeOnGift, sevenGiftLogin } = LoginData.paid ?? {};
  if (isFormB && sevenGiftLogin?.remainSecond) await showSevenGiftAlert();
  if (!isFormB && !isPay && newGift?.isPay && isRunning(comeOnGift)) await showComeOnGiftAlert();
});

/** Offers the week's VIP trial. */
export const showVipWeekAlert = popUp(async () => {
  const reply = await ask(ServerMsg.pay_show_vip_week, {});
  if (LoginData.paid) LoginData.paid.vipWeek = reply.vipWeek ?? null;
  EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
  if (reply.vipWeek && !isGuided()) await uninvited(openView(ViewType.PaidVIPExperienceView, reply)).closed;
});

/** In milliseconds. */
const priceWait = { step: 100, longest: 1000 };

/** On "tw" the prices come from the store, some time after the start. An offer waits a moment for them. */
export async function pricesAreKnown(): Promise<boolean> {
  for (let waited = 0; waited < priceWait.longest; waited += priceWait.step) {
    if (!isTW() || Global.shopProductConf.length) return true;
    await clock.wait(priceWait.step);
  }
  return false;
}
