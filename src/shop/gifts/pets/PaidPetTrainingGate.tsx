/*
 * Supplies OfferGate with the pet training gift's icon, caption and opener, and reads its time
 * left from trainingPetGift at each call.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showPetTrainingGiftAlert } from "../../offers/popUps.ts";

export class PaidPetTrainingGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/petTraining",
    text: "gate_petTraining",
    remain: () => LoginData.paid?.trainingPetGift?.endRemain,
    open: showPetTrainingGiftAlert,
  };
}
