/*
 * Gives the common offer gate its supermarket icon, text, time left and opener.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showSupermarketAlert } from "../../offers/popUps.ts";

export class PaidSupermarketGiftGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/supermarket",
    text: "gate_supermarket",
    // Read at each call, so a replaced record counts at once.
    remain: () => LoginData.paid?.supermarket?.endRemain,
    wish: "supermarket",
    open: showSupermarketAlert,
  };
}
