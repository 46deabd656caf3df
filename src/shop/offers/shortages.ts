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
  show: (next, over) => {
    // Not every diamond gift reports a decline, so closing one counts as one.
    let isDeclined = of === "diamond";
    Global.noPayCallback = () => {
      isDeclined = true;
    };
    const closed = () => {
      Global.noPayCallback = null;
      if (isDeclined) next();
      else over();
    };
    const isShown = services.showAlertGift?.(gifts[of], closed) ?? false;
    if (!isShown) Global.noPayCallback = null;
    return isShown;
  },
});

const jackpot: Offer = {
  of: "energy",
  order: 20,
  show: (_next, over) => {
    if (LoginData.dailyRemain.energyByVideo <= 0) return false;
    showSuperJackpotGiftAlert(over);
    return true;
  },
};

export const offers = [paidGift("gold"), paidGift("wood"), paidGift("diamond"), paidGift("energy"), jackpot];
