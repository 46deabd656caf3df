/*
 * Draws a speech bubble with a ware's picture and its count. `initItem` fills both through the
 * refs that `render` sets, so the component must have been rendered before the call; a later call
 * replaces what was shown.
 */
import { Caption, colours } from "#core/kit/index.ts";
import type { LoginData } from "#core/state/LoginData.ts";
import { Component, type Label, Node, Sprite } from "#engine";

export type Goods = (typeof LoginData)["goods"]["list"][number];

/** The goods that a shop still has from the cargo ship: it earns double with them. */
export class BuildFreighter extends Component {
  private icon!: Sprite;
  private cntLabel!: Label;

  override render() {
    return (
      <Node name="BuildFreighter">
        <Sprite src="image/kit/speech" />
        <Sprite name="icon" ref={(icon) => (this.icon = icon)} y={6} fit={[68, 68]} />
        <Caption ref={(label) => (this.cntLabel = label)} x={26} y={-18} fontSize={28} outlineColor={colours.text} />
      </Node>
    );
  }

  initItem({ icon, cnt }: Goods) {
    this.icon.src = `image/freighter/freighter_tip_${icon}`;
    this.cntLabel.string = `x${cnt}`;
  }
}
