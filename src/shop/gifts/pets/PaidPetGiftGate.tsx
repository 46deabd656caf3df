/*
 * Supplies OfferGate with the pet gift's icon, caption and opener, and reads its time left from
 * petGift at each call.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showPetGiftAlert } from "../../offers/popUps.ts";

export class PaidPetGiftGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/petGift",
    text: "gate_petGift",
    remain: () => LoginData.paid?.petGift?.endRemain,
    open: showPetGiftAlert,
  };
}
