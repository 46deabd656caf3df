/*
 * Describes the boost competition's gate to OfferGate; the remaining time is a function, so it
 * follows the paid data and is undefined without such an offer.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { showBoostCompetitionAlert } from "../offers/popUps.ts";
import { type GateOffer, OfferGate } from "./OfferGate.tsx";

export class PaidBoostCompetitionGiftGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/boost",
    text: "gate_boost",
    remain: () => LoginData.paid?.boostCompetition?.endRemain,
    wish: "boostCompetition",
    open: showBoostCompetitionAlert,
  };
}
