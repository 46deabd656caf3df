/*
 * Describes the piggy bank's gate to OfferGate and adds a plate to its button that shows when the
 * bank is full.
 */
import { Caption, colours, Follow } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Sprite, use } from "#engine";
import { type GateOffer, OfferGate } from "../../offers/OfferGate.tsx";
import { showPiggyBankGiftAlert } from "../../offers/popUps.ts";

export class PaidPiggyGate extends OfferGate {
  protected readonly offer: GateOffer = {
    icon: "image/paid/gate/piggy",
    text: "gate_piggy",
    remain: () => LoginData.paid?.piggyBank?.endRemain,
    open: showPiggyBankGiftAlert,
  };

  override onLoad() {
    const tipMax = this.button.add(
      <Sprite name="tipMax" src="image/kit/level_plate" size={[56, 36]} x={32} y={48}>
        <Caption text="gate_full" fontSize={22} y={1} outlineColor={colours.orangeEdge} outlineWidth={2} />
      </Sprite>,
    );
    const refreshTip = () => {
      const bank = LoginData.paid?.piggyBank;
      // Full means that now has reached end; without a bank the plate is hidden.
      tipMax.active = Boolean(bank && bank.now >= bank.end);
    };
    // Filling, a new bank and a delivered payment can each change the answer, so the plate follows
    // all three events.
    const events = [EventConst.RefreshPaidPiggyGateTip, EventConst.initPiggyBankGate, EventConst.PayDelivered];
    this.node.addComponent(use(Follow, { events, run: refreshTip }));
  }
}
