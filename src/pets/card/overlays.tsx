import { Caption, colours, Fit, TextButton } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { type Children, Node, type NodeProps, Sprite, use } from "#engine";
import type { PetAdultData } from "../wire.ts";
import { goToPartner, recallOffer } from "./pairing.ts";

/** Darkens a card under the words that say why its pet is busy. */
export const Veil = ({ children, ...place }: NodeProps & { children?: Children }) => (
  <Sprite src="image/comPet/card/veil" size={[192, 226]} y={3} active={false} {...place}>
    {children}
  </Sprite>
);

export const VeilText = (props: Parameters<typeof Caption>[0]) => (
  <Caption fontSize={28} outlineColor={colours.pillEdge} components={[use(Fit, { width: 176 })]} {...props} />
);

/** Lies over the card of a pet that is offered for pairing or has found a partner, and hides itself otherwise. */
export class PairingOverlay extends BaseItem<PetAdultData> {
  /** The offer was withdrawn and `data` updated. */
  onRecalled: (() => void) | null = null;
  private recall!: Node;
  private got!: Node;

  override render() {
    this.recall = (
      <Node name="InPairRecall">
        <VeilText text="ui_pets51" y={34} />
        <TextButton name="BtnRecall" text="guild160" colour="red" isSmall y={-30} onClick={() => this.withdraw()} />
      </Node>
    );
    this.got = (
      <Node name="InPairGot">
        <VeilText text="ui_pets191" y={34} />
        <TextButton name="BtnGo" text="ui_main42" isSmall y={-30} onClick={() => goToPartner(this.data.id)} />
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
