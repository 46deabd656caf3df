import { EventCenter } from "#core/EventCenter.ts";
import { Dot } from "#core/kit/index.ts";
import { dotOf } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { Toast } from "#core/view/toasts/Toast.tsx";
import { type GateOffer, OfferGate } from "../offers/OfferGate.tsx";
import { fetchGift, showSuperJackpotGiftAlert } from "../offers/popUps.ts";

/** One of the gates stays while no jackpot runs, and then says how to start one. */
async function openJackpot() {
  if (await fetchGift("superJackpot")) await showSuperJackpotGiftAlert();
  else Toast.show(i18n.t("pay_jackpotRests"));
}

export class PaidJackpotGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/jackpot",
    text: "gate_jackpot",
    open: openJackpot,
  };
  private dot!: Dot;

  override onLoad() {
    this.button.add(<Dot name="eSuperJackRed" ref={(dot) => (this.dot = dot)} x={34} y={44} />);
    // The board may have heard of the dot before this gate was loaded.
    this.dot.count = dotOf("eSuperJackRed");
    EventCenter.onEvent(EventConst.RefreshSuperJackDot, this.showDot, this);
  }

  override onDestroy() {
    EventCenter.offEvent(EventConst.RefreshSuperJackDot, this.showDot, this);
  }

  private showDot(freeSpins: number) {
    this.dot.count = freeSpins > 0;
  }
}
