/*
 * Describes the gate of the step-by-step gift to OfferGate, with its red dot's key; the time is
 * undefined when the block is missing.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showComeOnGiftAlert } from "../../offers/popUps.ts";

export class PaidComeonGiftGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/comeOn",
    text: "gate_comeOn",
    remain: () => LoginData.paid?.comeOnGift?.endRemain,
    dot: "comeOnGift",
    open: showComeOnGiftAlert,
  };
}
