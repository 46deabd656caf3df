/*
 * Declares what the shop adds to the main screen: entries on the left, dot conditions, greetings
 * and screen hooks. The conditions are functions that read LoginData when called, so they hold no
 * state and follow a record that a fetch has replaced. An entry names its dot by a string that has
 * to match a key of the dots table, as "shop", "welfare" and "newGift" do.
 */
import type { Feature, MainEntry } from "#core/feature.ts";
import { Const } from "#core/state/Const.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { purchases, vipWeek } from "./mainScreenHooks.ts";
import { isRunning } from "./model/PaidProxy.ts";
import { showAlertGift } from "./offers/policy.ts";
import { showNewGiftView } from "./offers/popUps.ts";
import { deliverWaitingOrders } from "./pay/orders.ts";
import { getGetDot, hasFreeSpin } from "./store/recharge.ts";

const isPaidOn = () => Boolean(LoginData.paid?.switch);

/**
 * Asks for the same time left and prestige as the cool gift's rule in offers/policy.ts, so a
 * change to one belongs in both. With a prestigeLimit of 5, prestige 5 shows the gate and 4 hides
 * it.
 */
function hasCoolGift() {
  const gift = LoginData.paid?.coolGift;
  return isPaidOn() && !!gift && gift.endRemain > 0 && LoginData.prestige >= gift.prestigeLimit;
}

type TimedOffer = "specialDiamond" | "boostCompetition" | "comeOnGift" | "supermarket";

const offerGate = (name: string, order: number, item: string, offer: TimedOffer): MainEntry => ({
  name,
  place: "left",
  order,
  item,
  // The record is looked up again at each call; one that is missing, null or at 0 seconds hides
  // the gate.
  isShown: () => isRunning(LoginData.paid?.[offer]),
});

export const entries: Feature["entries"] = [
  {
    name: "PaidShop",
    place: "left",
    order: 10,
    icon: "image/main/shop",
    text: "ui_shop7",
    dot: "shop",
    goto: "shop",
    system: FeatureType.Shop,
  },
  {
    name: "PaidWalfare",
    place: "left",
    order: 20,
    icon: "image/main/welfare",
    text: "ui_entry_welfare",
    dot: "welfare",
    goto: "privilege0",
    isShown: isPaidOn,
  },
  {
    name: "paidNewGift",
    place: "left",
    order: 30,
    icon: "image/main/newGift",
    text: "ui_main13",
    dot: "newGift",
    onTap: showNewGiftView,
    // The strict comparison matters: without a record, finish is undefined and the entry stays
    // hidden, where a test for a falsy value would show it.
    isShown: () => isPaidOn() && LoginData.paid?.newGift?.finish === 0,
  },
  {
    name: "coolGiftGate",
    place: "left",
    order: 40,
    item: "PaidCoolGiftGate",
    isShown: hasCoolGift,
    refreshOn: [EventConst.initCoolGift],
  },
  {
    name: "vipWeekGate",
    place: "left",
    order: 50,
    item: "PaidVipExperienceGate",
    isShown: () => isPaidOn() && (LoginData.paid?.vipWeek?.remainSecond ?? 0) > 0,
  },
  offerGate("SpecialOfferGate", 60, "PaidSpecialOfferGate", "specialDiamond"),
  offerGate("BoostCompetitionGiftGate", 70, "PaidBoostCompetitionGiftGate", "boostCompetition"),
  offerGate("comeonGiftGate", 80, "PaidComeonGiftGate", "comeOnGift"),
  offerGate("supermarketGiftGate", 90, "PaidSupermarketGiftGate", "supermarket"),
];

type Flags = "payNewGiftDot" | "payRechargeDot" | "payLuckRollDot" | "shopFreeRewardsDot";
type Funds = "vipDot" | "payFundPetDot" | "payFundPrestigeDot";

/**
 * One lit flag is enough. Before the paid record has arrived each lookup gives undefined, so no
 * dot lights.
 */
const isLit = (...flags: (Flags | Funds)[]) => flags.some((flag) => LoginData.paid?.[flag]);

export const dots: Feature["dots"] = {
  shop: () => isLit("payRechargeDot", "payLuckRollDot", "shopFreeRewardsDot"),
  shopWelfareTab: () => hasFreeSpin() || getGetDot(),
  shopFreeGift: () => isLit("shopFreeRewardsDot"),
  newGift: () => isLit("payNewGiftDot"),
  welfare: () => isLit("vipDot", "payFundPetDot", "payFundPrestigeDot"),
  vipCard: () => isLit("vipDot"),
  fundPrestige: () => isLit("payFundPrestigeDot"),
  fundPet: () => isLit("payFundPetDot"),
  prestigeGift: () => Boolean(LoginData.shopPrestigeDot),
  monthlyCard: () => Boolean(LoginData.monthDiamondCardDot),
  comeOnGift: () => Boolean(LoginData.paid?.comeOnGift?.dot),
  coolGift: () => Boolean(LoginData.paid?.coolGift?.dot),
};

/** The first of them that can be had is offered. */
const gifts = [
  Const.alert_newGift_login,
  Const.alert_coolGift_login,
  Const.alert_supermarket,
  Const.alert_boostCompetition,
  Const.alert_comeOnGift,
  Const.alert_specialDiamond,
];

export const greetings: Feature["greetings"] = [
  { order: 0, show: deliverWaitingOrders },
  { order: 40, show: () => showAlertGift(gifts) },
];

/**
 * The first acts when the screen opens, on the "baidu" channel only; the second waits for the
 * ShowVipWeek event and then for other views to close.
 */
export const mainScreen: Feature["mainScreen"] = [purchases, vipWeek];
