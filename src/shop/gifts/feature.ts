/*
 * Registers the timed gifts with the main screen: their gates, their dots, the pushes that bring
 * them and the clock that runs them down. A push for an earned gift looks up its key in a map, and
 * a key without an entry does nothing. Most of these entries either mark the gift in
 * Global.PaidGiftShow or fetch it first and then send the events that redraw its gate.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature, MainEntry } from "#core/feature.ts";
import { keepTime } from "#core/flows/seconds.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { guard } from "#engine";
import { isPaidVersion, isRunning } from "../model/PaidProxy.ts";
import { fetchGift, showNewGiftView, showPetTrainingGiftAlert, type TimedGift } from "../offers/popUps.ts";

/**
 * Needs a running event and enough prestige; a prestige equal to the limit is enough.
 */
function hasCoolGift() {
  const gift = LoginData.paid?.coolGift;
  return isPaidVersion() && isRunning(gift) && LoginData.prestige >= gift.prestigeLimit;
}

/**
 * These names are keys of the paid record, so one function can test each gate's gift.
 */
type Gated = "specialDiamond" | "boostCompetition" | "comeOnGift" | "supermarket";

const gate = (name: string, order: number, item: string, gift: Gated): MainEntry => ({
  name,
  place: "left",
  order,
  item,
  // Read at each call rather than once, since the record changes while the game runs.
  isShown: () => isRunning(LoginData.paid?.[gift]),
});

/** Lets a gift pop up once, when its gate shows or what has earned it has ended. */
const wish = (gift: keyof typeof Global.PaidGiftShow) => () => {
  Global.PaidGiftShow[gift] = true;
};

/** Fetches a gift whose gate stands on the main screen. */
const bring = (gift: TimedGift, wished?: () => void) => async () => {
  // The fetch comes first, so the wish and the redraw find the new record. If it fails, neither of
  // them happens.
  await fetchGift(gift);
  wished?.();
  EventCenter.dispatchEvent(EventConst.RefreshMainButtonBtns);
};

/** What happens when play has earned a gift, by its key in the paid record. */
const earned = new Map([
  ["piggyBank", wish("PiggyBank")],
  ["petGift", wish("PetGift")],
  ["petRollerGift", wish("PetRoller")],
  ["supermarket", bring("supermarket", wish("supermarket"))],
  ["boostCompetition", bring("boostCompetition", wish("boostCompetition"))],
  ["specialDiamond", bring("specialDiamond", wish("specialDiamond"))],
  ["comeOnGift", bring("comeOnGift")],
  [
    "superJackpot",
    async () => {
      // The gate and its dot are told only after the fetch, when the record they may read is
      // there.
      await fetchGift("superJackpot");
      EventCenter.dispatchEvent(EventConst.initSuperJackpotGate);
      // It begins with a free spin.
      EventCenter.dispatchEvent(EventConst.RefreshSuperJackDot, 1);
    },
  ],
  [
    "trainingPetGift",
    () => {
      // The hot pack for pets is taken down first, so the training gift does not open beside it.
      UIView._ins.destroyView(ViewType.PaidGiftPetView);
      return showPetTrainingGiftAlert();
    },
  ],
]);

/** The gifts that are sold for some time, and the new player's. */
export const gifts: Feature = {
  name: "gifts",
  entries: [
    {
      name: "paidNewGift",
      place: "left",
      order: 30,
      icon: "image/main/newGift",
      text: "ui_main13",
      dot: "newGift",
      onTap: showNewGiftView,
      // Only an exact 0 shows the entry; a missing record gives undefined and hides it.
      isShown: () => isPaidVersion() && LoginData.paid?.newGift?.finish === 0,
    },
    {
      name: "coolGiftGate",
      place: "left",
      order: 40,
      item: "PaidCoolGiftGate",
      isShown: hasCoolGift,
      refreshOn: [EventConst.initCoolGift],
    },
    gate("SpecialOfferGate", 60, "PaidSpecialOfferGate", "specialDiamond"),
    gate("BoostCompetitionGiftGate", 70, "PaidBoostCompetitionGiftGate", "boostCompetition"),
    gate("comeonGiftGate", 80, "PaidComeonGiftGate", "comeOnGift"),
    gate("supermarketGiftGate", 90, "PaidSupermarketGiftGate", "supermarket"),
  ],
  dots: {
    // Yields "quiet" when the dot is due and false otherwise, unlike the plain true of the two
    // below.
    newGift: () => Boolean(LoginData.paid?.payNewGiftDot) && "quiet",
    comeOnGift: () => Boolean(LoginData.paid?.comeOnGift?.dot),
    coolGift: () => Boolean(LoginData.paid?.coolGift?.dot),
  },
  pushes: {
    "limitGift2:unlock": () =>
      guard(async () => {
        await fetchGift("limitGift");
        EventCenter.dispatchEvent(EventConst.RefreshAlertGift);
      }),
    "limitGift3:unlock": (gift) => guard(() => earned.get(gift)?.()),
  },
  // Keeps the remaining times that the gates and views read. A gift with an end time that is left
  // out of this list would not be counted down here.
  everySecond() {
    const { paid } = LoginData;
    if (!paid) return;
    const running = [
      ...Object.values(paid.limitGift ?? {}),
      ...[paid.coolGift, paid.piggyBank, paid.superJackpot, paid.trainingPetGift, paid.petGift, paid.petRollerGift],
      ...[paid.specialDiamond, paid.boostCompetition, paid.comeOnGift, paid.supermarket],
    ];
    for (const gift of running) keepTime(gift, "endRemain");
    // This record keeps its time under another field name, so it stands outside the loop.
    keepTime(paid.sevenGiftLogin, "remainSecond");
  },
};
