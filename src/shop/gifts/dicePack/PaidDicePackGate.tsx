/*
 * Supplies OfferGate with the dice pack's icon, caption and opener, and a function that reads the
 * time left afresh from the record.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showLimitEnergyGiftAlert } from "../../offers/popUps.ts";

export class PaidDicePackGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/dicePack",
    text: "gate_dicePack",
    remain: () => LoginData.paid?.limitGift?.dicePack?.endRemain,
    open: showLimitEnergyGiftAlert,
  };
}
