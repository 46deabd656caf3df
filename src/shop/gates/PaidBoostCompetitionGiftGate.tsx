import { LoginData } from "#core/data/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { showBoostCompetitionAlert } from "../offers/popUps.ts";
import { type GateOffer, OfferGate } from "./OfferGate.tsx";

export class PaidBoostCompetitionGiftGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/boost",
    text: "gate_boost",
    view: ViewType.PaidBoostCompetitionGiftView,
    remain: () => LoginData.paid?.boostCompetition?.endRemain,
    wish: "boostCompetition",
    open: showBoostCompetitionAlert,
  };
}
