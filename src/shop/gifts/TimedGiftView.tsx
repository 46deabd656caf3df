/*
 * Provides the dialog shared by gifts that end with a single purchase. Render builds the frame
 * with its count-down and an empty body, and draw fills that body with the subclass's parts for as
 * long as the paid data holds the gift. The subclass passes the result of purchase to its payment,
 * which ties the delivery to closing the view.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { colours, Dialog, Field, pointsOut, TimeLabel } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { formatTimeLeft } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, use } from "#engine";
import { GateLift } from "../offers/GateLift.ts";

/**
 * Keys of LoginData.paid; the presence and the remaining time of a gift are both looked up under
 * them.
 */
type Gift = "petGift" | "petRollerGift" | "trainingPetGift" | "specialDiamond" | "piggyBank";

/** The frame of a gift that is sold once: its count-down, and its gate lifted while it is open. */
export abstract class TimedGiftView extends BaseView {
  protected abstract readonly gift: Gift;
  protected abstract readonly title: TextKey;
  /**
   * The name of the gate that GateLift is given.
   */
  protected abstract readonly gate: string;
  private body!: Node;

  protected abstract renderOffer(): Node[];

  override render() {
    return (
      <Dialog title={this.title} spacing={18} onClose={() => this.close()}>
        <Node size={[560, 0]} components={[use(GateLift, { gate: this.gate })]} />
        <Field spacing={18} ref={(body) => (this.body = body)} components={[pointsOut()]} />
        <TimeLabel
          name="TimerLabel"
          format={formatTimeLeft}
          remain={() => LoginData.paid?.[this.gift]?.endRemain}
          fontSize={28}
          color={colours.text}
        />
      </Dialog>
    );
  }

  override draw() {
    // Returns before the parts are rendered, so a subclass is not asked to draw a gift that has
    // gone.
    if (!LoginData.paid?.[this.gift]) return this.close();
    this.body.removeChildren();
    for (const part of this.renderOffer()) this.body.add(part);
  }

  /** Closes the view at the delivery, and dispatches the event on which the gate's host refreshes. */
  protected purchase(event: typeof EventConst.initPetGate | typeof EventConst.RefreshMainButtonBtns) {
    // Runs on the reply to the payment: the view closes first, and then the event goes out to the
    // screen below.
    const onReply = () => {
      this.close();
      EventCenter.dispatchEvent(event);
    };
    return { owner: this, onReply };
  }
}
