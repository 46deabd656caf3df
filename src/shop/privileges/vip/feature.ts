import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { keepTime } from "#core/flows/seconds.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { isCanPay, isPaidVersion, PaidGiftType } from "../../model/PaidProxy.ts";
import { showVipWeekAlert } from "../../offers/popUps.ts";
import { vipCloseAdCallback } from "./trial.ts";

declare module "#core/feature.ts" {
  interface Services {
    vipCloseAdCallback: typeof vipCloseAdCallback;
  }
}

/** How often to check whether the screen is free, in milliseconds. */
const patience = 200;
let isWaiting = false;

/** Offers the trial as soon as no other view is open. */
async function showVipWeek() {
  if (isWaiting) return;
  isWaiting = true;
  while (!UIView._ins.isHideAllView(true)) await clock.wait(patience);
  isWaiting = false;
  await showVipWeekAlert();
}

/** What leads a player to the VIP cards: the week's trial, and offers beside adverts. */
export const vipOffers: Feature = {
  name: "vipOffers",
  entries: [
    {
      name: "vipWeekGate",
      place: "left",
      order: 50,
      item: "PaidVipExperienceGate",
      isShown: () => isPaidVersion() && (LoginData.paid?.vipWeek?.remainSecond ?? 0) > 0,
    },
  ],
  pushes: {
    "weekVip:show": () => {
      LoginData.avatarFrameDot = 1;
      EventCenter.dispatchEvent(EventConst.ShowVipWeek);
    },
  },
  mainScreen: [{ handlers: { [EventConst.ShowVipWeek]: showVipWeek } }],
  everySecond: () => keepTime(LoginData.paid?.vipWeek, "remainSecond"),
  services: { vipCloseAdCallback, canBuyLifeVip: () => isCanPay(PaidGiftType.VipAllLife) },
};
