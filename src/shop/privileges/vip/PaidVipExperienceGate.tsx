/*
 * Feeds an offer gate from the week's trial; its remain is undefined when the paid record or the
 * trial is absent.
 */
import { LoginData } from "#core/state/LoginData.ts";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showVipWeekAlert } from "../../offers/popUps.ts";

export class PaidVipExperienceGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/vipWeek",
    text: "gate_vipWeek",
    remain: () => LoginData.paid?.vipWeek?.remainSecond,
    open: showVipWeekAlert,
  };
}
