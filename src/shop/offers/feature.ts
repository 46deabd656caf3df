import type { Feature } from "#core/feature.ts";
import { Const } from "#core/state/Const.ts";
import { showAlertGift } from "./policy.ts";
import { showNewGiftView, showPetGiftAlert, showPetRollerAlert } from "./popUps.ts";
import { shortageOffers } from "./shortages.ts";

declare module "#core/feature.ts" {
  interface Services {
    showAlertGift: typeof showAlertGift;
    showNewGiftView: typeof showNewGiftView;
    showPetGiftAlert: typeof showPetGiftAlert;
    showPetRollerAlert: typeof showPetRollerAlert;
  }
}

/** The first of them that can be had is offered after the login. */
const greeted = [
  Const.alert_newGift_login,
  Const.alert_coolGift_login,
  Const.alert_supermarket,
  Const.alert_boostCompetition,
  Const.alert_comeOnGift,
  Const.alert_specialDiamond,
];

/** Paid offers that pop up: after the login, at a shortage, and when play has earned one. */
export const paidOffers: Feature = {
  name: "paidOffers",
  // The offers count how often they pass: once a day, whether one shows or not.
  greetings: [{ order: 40, daily: "offer", show: async () => void (await showAlertGift(greeted)) }],
  offers: shortageOffers,
  services: { showAlertGift, showNewGiftView, showPetGiftAlert, showPetRollerAlert },
};
