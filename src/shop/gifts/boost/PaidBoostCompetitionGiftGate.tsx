/*
 * Describes the boost competition's gate to OfferGate, including the wish key; the time is read
 * anew at each call and is undefined without the offer.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showBoostCompetitionAlert } from "../../offers/popUps.ts";

export class PaidBoostCompetitionGiftGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/boost",
    text: "gate_boost",
    remain: () => LoginData.paid?.boostCompetition?.endRemain,
    wish: "boostCompetition",
    open: showBoostCompetitionAlert,
  };
}
