import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/ways.ts";
import * as popUps from "#shop/offers/popUps.ts";
import type { Visit } from "../../server/core/visit.ts";
import { type AnyGift, startGift } from "../../server/shop/gifts/runs.ts";
import type { Views } from "../driver/ways.ts";

const running = (gift: AnyGift, show: () => void) => ({
  prepare: (visit: Visit) => startGift(visit, gift),
  open: () => show(),
});

export const views: Views = {
  PaidPetGiftView: running("petGift", popUps.showPetGiftAlert),
  PaidPetRollerView: running("petRollerGift", popUps.showPetRollerAlert),
  PaidPetTrainingView: running("trainingPetGift", popUps.showPetTrainingGiftAlert),
  PaidSpecialOfferView: running("specialDiamond", popUps.showSpecialOfferAlert),
  PaidPiggyBankView: running("piggyBank", popUps.showPiggyBankGiftAlert),
  PaidComeonGiftView: running("comeOnGift", popUps.showComeOnGiftAlert),
  PaidBoostCompetitionGiftView: running("boostCompetition", popUps.showBoostCompetitionAlert),
  PaidGiftDiceView: { open: () => openView(ViewType.PaidGiftDiceView) },
  PaidGiftPetView: { open: () => openView(ViewType.PaidGiftPetView) },
  PaidGiftBuildView: { open: () => openView(ViewType.PaidGiftBuildView) },
};
