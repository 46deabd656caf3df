/*
 * Maps the shop's server pushes to what they change on the client. Some only light a dot, others
 * fetch a gift and announce it by an event. Gifts of the `limitGift3:unlock` push go through the
 * `newGifts` table, where `wish` sets a pop-up flag and `bring` fetches first.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { guard } from "#engine";
import { fetchGift, showPetTrainingGiftAlert, type TimedGift } from "./offers/popUps.ts";

/**
 * Returns the handler instead of setting the flag at once, since the table is built when the
 * module loads.
 */
const wish = (gift: keyof typeof Global.PaidGiftShow) => () => {
  Global.PaidGiftShow[gift] = true;
};

/** Fetches a new gift for the main screen; `wished` sets the flag that makes it pop up once. */
const bring = (gift: TimedGift, wished?: () => void) => async () => {
  // The flag and the event wait for the fetch; if it fails, neither happens, and no pop-up is
  // wished for without its data.
  await fetchGift(gift);
  wished?.();
  EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
};

/**
 * A gift name without an entry is ignored, because the lookup is called with `?.`.
 */
const newGifts = new Map([
  ["piggyBank", wish("PiggyBank")],
  ["petGift", wish("PetGift")],
  ["petRollerGift", wish("PetRoller")],
  ["supermarket", bring("supermarket", wish("supermarket"))],
  ["boostCompetition", bring("boostCompetition", wish("boostCompetition"))],
  ["specialDiamond", bring("specialDiamond", wish("specialDiamond"))],
  ["comeOnGift", bring("comeOnGift")],
  [
    "trainingPetGift",
    () => {
      UIView._ins.destroyView(ViewType.PaidGiftPetView);
      return showPetTrainingGiftAlert();
    },
  ],
]);

export const pushes: Feature["pushes"] = {
  "limitGift2:unlock": () =>
    guard(async () => {
      // Awaited so that listeners to the event find the new gift.
      await fetchGift("limitGift");
      EventCenter.dispatchEvent(EventConst.RefreshAlertGift);
    }),
  "limitGift3:unlock": (gift) => guard(() => newGifts.get(gift)?.()),

  "pay:fundPetDot": () => DataProxy.light(LoginData.paid, "payFundPetDot"),
  "pay:fundPrestigeDot": () => DataProxy.light(LoginData.paid, "payFundPrestigeDot"),

  "shop:monthDiamondCardDot": () => DataProxy.light(LoginData, "monthDiamondCardDot"),
  "shop:prestigeDot": () => DataProxy.light(LoginData, "shopPrestigeDot"),
  "weekVip:show": () => {
    // Set before the event, so that its listeners already see the dot.
    LoginData.avatarFrameDot = 1;
    EventCenter.dispatchEvent(EventConst.ShowVipWeek);
  },
};
