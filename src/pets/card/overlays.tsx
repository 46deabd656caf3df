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
    this.recall = (
      <Node name="InPairRecall">
        <VeilText text="ui_pets51" y={29} fontSize={26} />
        <TextButton
          name="BtnRecall"
          text="guild160"
          colour="red"
          isSmall
          size={[150, 62]}
          y={-20}
          onClick={() => this.withdraw()}
        />
      </Node>
    );
    this.got = (
      <Node name="InPairGot">
        <VeilText text="ui_pets191" y={29} fontSize={26} />
        <TextButton
          name="BtnGo"
          text="ui_main42"
          colour="orange"
          isSmall
          size={[150, 62]}
          y={-20}
          onClick={() => goToPartner(this.data.id)}
        />
      </Node>
    );
    return (
      <Veil name="InPairNode">
        {this.recall}
        {this.got}
      </Veil>
    );
  }

  override onData() {
    const [pairing] = this.data.status;
    this.node.active = pairing !== 0;
    this.recall.active = pairing === 1;
    this.got.active = pairing !== 1;
  }

  private withdraw() {
    recallOffer(this.data, () => {
      if (!this.node.isValid) return;
      this.onData();
      this.onRecalled?.();
    });
  }
}
