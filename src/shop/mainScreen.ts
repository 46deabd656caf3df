import { Const } from "#core/data/Const.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { services } from "#core/plugins.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const entries: Feature["entries"] = [
  {
    name: "PaidShop",
    place: "left",
    order: 10,
    icon: "image/main/shop",
    text: "ui_shop7",
    dot: "shop",
    view: ViewType.PaidShopView,
    goto: "shop",
    system: FeatureType.Shop,
  },
];

type Flags = "payNewGiftDot" | "payRechargeDot" | "payLuckRollDot" | "shopFreeRewardsDot";
type Funds = "vipDot" | "payFundPetDot" | "payFundPrestigeDot";

const isLit = (...flags: (Flags | Funds)[]) => flags.some((flag) => LoginData.paid?.[flag]);

export const dots: Feature["dots"] = {
  shop: () => isLit("payRechargeDot", "payLuckRollDot", "shopFreeRewardsDot"),
  newGift: () => isLit("payNewGiftDot"),
  welfare: () => isLit("vipDot", "payFundPetDot", "payFundPrestigeDot"),
  coolGift: () => Boolean(LoginData.paid?.coolGift.dot),
};

/** The first of them that can be had is offered. */
const gifts = [
  Const.alert_newGift_login,
  Const.alert_limitGoldGift_login,
  Const.alert_buildPackGift_login,
  Const.alert_coolGift_login,
  Const.alert_supermarket,
  Const.alert_boostCompetition,
  Const.alert_comeOnGift,
  Const.alert_specialDiamond,
];

export const greetings: Feature["greetings"] = [
  { order: 40, show: (next) => services.showAlertGift?.(gifts, next) ?? false },
];
