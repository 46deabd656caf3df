/*
 * Describes the pet gift's gate to OfferGate, with a time read from the paid data at each call and
 * undefined without the gift.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { showPetGiftAlert } from "../offers/popUps.ts";
import { type GateOffer, OfferGate } from "./OfferGate.tsx";

export class PaidPetGiftGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/petGift",
    text: "gate_petGift",
    remain: () => LoginData.paid?.petGift?.endRemain,
    open: showPetGiftAlert,
  };
}
