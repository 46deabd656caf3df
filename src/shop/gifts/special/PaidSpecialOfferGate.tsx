/*
 * Supplies OfferGate with the special offer's icon, caption, opener and wish key, and reads its
 * time left from specialDiamond at each call.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showSpecialOfferAlert } from "../../offers/popUps.ts";

export class PaidSpecialOfferGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/special",
    text: "gate_special",
    remain: () => LoginData.paid?.specialDiamond?.endRemain,
    wish: "specialDiamond",
    open: showSpecialOfferAlert,
  };
}
