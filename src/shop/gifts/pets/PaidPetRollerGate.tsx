/*
 * Supplies OfferGate with the pet roller's icon, caption and opener, and reads its time left from
 * petRollerGift at each call.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showPetRollerAlert } from "../../offers/popUps.ts";

export class PaidPetRollerGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/petRoller",
    text: "gate_petRoller",
    remain: () => LoginData.paid?.petRollerGift?.endRemain,
    open: showPetRollerAlert,
  };
}
