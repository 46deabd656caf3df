/*
 * Describes the dice pack's gate to OfferGate; its time sits one level deeper, under limitGift,
 * and is undefined when either block is missing.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { showLimitEnergyGiftAlert } from "../offers/popUps.ts";
import { type GateOffer, OfferGate } from "./OfferGate.tsx";

export class PaidDicePackGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/dicePack",
    text: "gate_dicePack",
    remain: () => LoginData.paid?.limitGift?.dicePack?.endRemain,
    open: showLimitEnergyGiftAlert,
  };
}
