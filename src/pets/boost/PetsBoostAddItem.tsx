/*
 * Draws one place in a row of supporters, either filled or empty. `render` builds both looks once
 * and leaves the parts of a filled place hidden, and `onData` then switches between them by
 * whether there is data. The tick is left to the caller: new `data` hides it and `showTipNode`
 * brings it back, so that call has to come after `data` is set.
 */
import { Caption, ComHead } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { type Label, Node, Sprite } from "#engine";
import { formatPedigree } from "../model/PetsProxy.ts";
import { Path } from "../model/pictures.ts";
import type { PetBoostSupporter } from "./wire.ts";

/** A supporter's head with the share that they add, or an empty place for one. */
export class PetsBoostAddItem extends BaseItem<PetBoostSupporter | undefined> {
  /** False leaves only the head and the empty place. Set it before `data`. */
  hasShare = true;
  private head!: ComHead;
  private empty!: Node;
  private panel!: Sprite;
  private share!: Label;
  private newMark!: Node;
  private tip!: Node;

  override render() {
    this.empty = <Sprite name="AddNode" src="image/pets/boost/empty" />;
    this.newMark = <Sprite name="NewNode" src="image/pets/boost/new" x={-26} y={52} active={false} />;
    this.tip = <Sprite name="TipNode" src="image/comPet/card/checked" fit={[44, 44]} x={38} y={-30} active={false} />;
    return (
      <Node name="PetsBoostAddItem" size={[112, 112]}>
        {this.empty}
        <ComHead ref={(head) => (this.head = head)} name="Head" scale={0.9} active={false} />
        <Sprite ref={(panel) => (this.panel = panel)} name="PanelAdd" y={-80} active={false}>
          <Caption ref={(label) => (this.share = label)} name="AddLabel" fontSize={26} />
        </Sprite>
        {this.newMark}
        {this.tip}
      </Node>
    );
  }

  override onData() {
    const { data } = this;
    // Takes away a tick left from the last supporter, since the same item is filled again on later
    // draws.
    this.tip.active = false;
    this.empty.active = !data;
    this.head.node.active = Boolean(data);
    this.panel.node.active = this.hasShare && Boolean(data);
    this.newMark.active = this.hasShare && Boolean(data?.isNew);
    // The head and the panel are hidden by now, so they may keep their old contents.
    if (!data) return;
    this.head.initItem(data);
    this.panel.src = `${Path}windows/help/petHelp_panel_${data.isNew ? "newPlayer" : "player"}`;
    this.share.string = `+${formatPedigree(data.add)}`;
  }

  showTipNode() {
    this.tip.active = true;
  }
}
