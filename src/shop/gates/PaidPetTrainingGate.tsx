/*
 * Describes the pet training gate to OfferGate; the key in the paid data is trainingPetGift, and
 * without that block the time is undefined.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { showPetTrainingGiftAlert } from "../offers/popUps.ts";
import { type GateOffer, OfferGate } from "./OfferGate.tsx";

export class PaidPetTrainingGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/petTraining",
    text: "gate_petTraining",
    remain: () => LoginData.paid?.trainingPetGift?.endRemain,
    open: showPetTrainingGiftAlert,
  };
}
