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

const paidGift = (of: Shortage): Offer => ({
  of,
  order: 10,
  show: () => {
    // Not every diamond gift reports a decline, so closing one counts as one.
    let isDeclined = of === "diamond";
    Global.noPayCallback = () => {
      isDeclined = true;
    };
    let isShown = false;
    const closed = new Promise<boolean>((resolve) => {
      const over = () => {
        Global.noPayCallback = null;
        resolve(isDeclined);
      };
      isShown = services.showAlertGift?.(gifts[of], over) ?? false;
    });
    if (isShown) return closed;
    Global.noPayCallback = null;
    return false;
  },
});

const jackpot: Offer = {
  of: "energy",
  order: 20,
  show: () =>
    LoginData.dailyRemain.energyByVideo > 0 &&
    new Promise((resolve) => showSuperJackpotGiftAlert(() => resolve(false))),
};

export const offers = [paidGift("gold"), paidGift("wood"), paidGift("diamond"), paidGift("energy"), jackpot];
