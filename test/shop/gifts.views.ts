/*
 * Tells how each gift view of the shop can be brought up in the state it needs. prepare changes
 * the player on the server, and then the view is reached either by the listed taps or by open,
 * which calls a pop-up or openView directly. An array gives one view several named states.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import * as popUps from "#shop/offers/popUps.ts";
import type { Visit } from "../../server/core/visit.ts";
import { type AnyGift, startGift } from "../../server/shop/gifts/runs.ts";
import type { Views } from "../driver/ways.ts";

/** A pop-up resolves when its view has closed, so it is not waited for. */
const running = (gift: AnyGift, show: () => Promise<void>) => ({
  // The gift must be running on the server before open shows its pop-up.
  prepare: (visit: Visit) => startGift(visit, gift),
  open: () => void show(),
});

/** Puts the new-player gift on sale again. */
export function offerNewGift({ player }: Visit, form: "A" | "B") {
  // Replaces the whole record, so an earlier purchase and the rewards already taken are forgotten;
  // form chooses between the two layouts.
  player.newGift = { paidAt: 0, got: [], form };
}

/**
 * In milliseconds, like the server's clock: 24 × 3600 × 1000.
 */
const day = 86_400_000;

function sailThreeDays({ player, now }: Visit) {
  player.newGift.form = "B";
  // Paid and begun three days ago, with only days 1 and 2 taken, so there is still something left
  // to claim.
  player.sevenGift = { startsAt: now - 3 * day, isPaid: true, got: [1, 2] };
}

export const views: Views = {
  PaidNewGiftView: [
    { state: "on sale", prepare: (visit) => offerNewGift(visit, "A"), taps: ["paidNewGift"] },
    { state: "second day", taps: ["paidNewGift"] },
  ],
  PaidNewGiftBView: { prepare: ({ player }) => (player.newGift.form = "B"), taps: ["paidNewGift"] },
  PaidSevenGiftView: { prepare: sailThreeDays, taps: ["paidNewGift", "PaidNewGiftBView/BtnClose"] },
  PaidCoolGiftView: running("coolGift", popUps.showCoolGiftAlert),
  PaidSupermarketGiftView: {
    prepare: (visit) => {
      // This has to come first, as it creates the supermarket run that the next step fills in.
      startGift(visit, "supermarket");
      // Box 1 is sold already, while box 3 has four slots with the third still empty, shown by 0.
      // One view thus displays a finished box and a half-filled one.
      Object.assign(visit.player.giftRuns.supermarket!, {
        taken: [1],
        picks: { 1: [101, 202], 3: [102, 201, 0, 401] },
      });
    },
    open: () => void popUps.showSupermarketAlert(),
  },
  PaidSupermarketSelectNode: {
    prepare: (visit) => startGift(visit, "supermarket"),
    open: async (game) => {
      popUps.showSupermarketAlert();
      // The chooser is opened from a slot, so the supermarket view has to be up before this tap.
      await game.tap("PaidSupermarketGiftView/box2/slot2/BtnPick");
    },
  },
  PaidLimitEnergyGiftView: running("dicePack", popUps.showLimitEnergyGiftAlert),
  PaidParkGiftView: { open: () => openView(ViewType.PaidParkGiftView, LoginData.paid!.parkGift) },
  PaidPetGiftView: running("petGift", popUps.showPetGiftAlert),
  PaidPetRollerView: running("petRollerGift", popUps.showPetRollerAlert),
  PaidPetTrainingView: running("trainingPetGift", popUps.showPetTrainingGiftAlert),
  PaidSpecialOfferView: running("specialDiamond", popUps.showSpecialOfferAlert),
  PaidPiggyBankView: [
    { state: "empty", ...running("piggyBank", popUps.showPiggyBankGiftAlert) },
    {
      state: "help",
      prepare: (visit) => startGift(visit, "piggyBank"),
      open: async (game) => {
        popUps.showPiggyBankGiftAlert();
        await game.tap("PaidPiggyBankView/BtnHelp");
      },
    },
  ],
  PaidComeonGiftView: running("comeOnGift", popUps.showComeOnGiftAlert),
  PaidBoostCompetitionGiftView: running("boostCompetition", popUps.showBoostCompetitionAlert),
  PaidGiftDiceView: { open: () => openView(ViewType.PaidGiftDiceView) },
  PaidGiftPetView: { open: () => openView(ViewType.PaidGiftPetView) },
  PaidGiftBuildView: { open: () => openView(ViewType.PaidGiftBuildView) },
};
