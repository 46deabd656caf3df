/*
 * Covers a pet's card with a veil that offers one of two ways on: withdrawing the pairing offer,
 * or going to the partner. The first entry of the pet's `status` decides which is shown, and a
 * withdrawal updates that same record before the overlay redraws and tells its host.
 */
import { TextButton } from "#core/kit/index.ts";
import { Veil, VeilText } from "#core/kit/pets/PetVeil.tsx";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Node } from "#engine";
import type { PetAdultData } from "../wire.ts";
import { goToPartner, recallOffer } from "./pairing.ts";

/** Lies over the card of a pet that is offered for pairing or has found a partner, and hides itself otherwise. */
export class PairingOverlay extends BaseItem<PetAdultData> {
  /** The offer was withdrawn and `data` updated. */
  onRecalled: (() => void) | null = null;
  private recall!: Node;
  private got!: Node;

  override render() {
    const words = { y: 29, fontSize: 26 };
    const button = { isSmall: true, size: [150, 62] as [number, number], y: -20 };
    return (
      <Veil name="InPairNode">
        <Node name="InPairRecall" ref={(node) => (this.recall = node)}>
          <VeilText text="ui_pets51" {...words} />
          <TextButton name="BtnRecall" text="guild160" colour="red" {...button} onClick={() => this.withdraw()} />
        </Node>
        <Node name="InPairGot" ref={(node) => (this.got = node)}>
          <VeilText text="ui_pets191" {...words} />
          <TextButton
            name="BtnGo"
            text="ui_main42"
            colour="orange"
            {...button}
            onClick={() => goToPartner(this.data.id)}
          />
        </Node>
      </Veil>
    );
  }

  override onData() {
    const [pairing] = this.data.status;
    // A status of 0 hides the whole veil, 1 shows the button to withdraw, and other values show
    // the one to the partner.
    this.node.active = pairing !== 0;
    this.recall.active = pairing === 1;
    this.got.active = pairing !== 1;
  }

  private withdraw() {
    recallOffer(this.data, () => {
      // The reply may come after the card has been destroyed, and then there is nothing left to
      // redraw.
      if (!this.node.isValid) return;
      this.onData();
      this.onRecalled?.();
    });
  }
}
