/*
 * Offers paid gifts to a player who has run short of something, and for energy also the jackpot
 * gift. Showing an offer gives false when there is nothing to show, else a promise that is true
 * only if a paid gift was declined.
 */
import type { Offer, Shortage } from "#core/feature.ts";
import { services } from "#core/plugins.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { showSuperJackpotGiftAlert } from "./popUps.ts";

const gifts: Record<Shortage, string[]> = {
  gold: [Const.alert_newGift_gold],
  wood: [Const.alert_newGift_wood],
  diamond: [Const.alert_newGift_diamond, Const.alert_coolGift_diamond],
  energy: [Const.alert_newGift_diamond, Const.alert_dicePack, Const.alert_haveFunGift],
};

/** Whether the player closes the gift without buying it. */
async function isDeclined(of: Shortage, closed: Promise<void>) {
  let hasDeclined = false;
  // Set before the first await, so that it is in place when the gift closes.
  Global.noPayCallback = () => {
    hasDeclined = true;
  };
  try {
    await closed;
    // Not every diamond gift reports a decline, but each purchase clears the callback.
    return hasDeclined || (of === "diamond" && Global.noPayCallback !== null);
  } finally {
    // The result above is worked out before this runs, so the diamond check still sees the
    // callback as the gift left it.
    Global.noPayCallback = null;
  }
}

const paidGift = (of: Shortage): Offer => ({
  of,
  order: 10,
  show: () => {
    const closed = services.showAlertGift?.(gifts[of]);
    return closed ? isDeclined(of, closed) : false;
  },
});

const jackpot: Offer = {
  of: "energy",
  order: 20,
  show: () => LoginData.dailyRemain.energyByVideo > 0 && showSuperJackpotGiftAlert().then(() => false),
};

export const shortageOffers = [paidGift("gold"), paidGift("wood"), paidGift("diamond"), paidGift("energy"), jackpot];
