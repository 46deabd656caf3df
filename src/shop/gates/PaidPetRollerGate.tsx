/*
 * Describes the pet roller's gate to OfferGate; the key in the paid data is petRollerGift, and a
 * missing block gives an undefined time.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { showPetRollerAlert } from "../offers/popUps.ts";
import { type GateOffer, OfferGate } from "./OfferGate.tsx";

export class PaidPetRollerGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/petRoller",
    text: "gate_petRoller",
    remain: () => LoginData.paid?.petRollerGift?.endRemain,
    open: showPetRollerAlert,
  };
}
