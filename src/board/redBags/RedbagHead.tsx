/*
 * Draws a bobbing portrait with a red bag icon, and opens that bag when tapped. The picture sits
 * in its own node, which onData refills, while the button beside it stays still.
 */
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, Node, Sprite, tween, use } from "#engine";
import { Portrait } from "../raids/Portrait.tsx";
import { openRedBag } from "./openRedBag.ts";
import type { ReceivedRedBag } from "./wire.ts";

/** The sender of a red bag, who waits on the island until it is accepted. `itemID` is the spot. */
export class RedbagHead extends BaseItem<ReceivedRedBag> {
  private figure = <Node />;

  override render() {
    return (
      <Node name="RedbagHead">
        {this.figure}
        <Node
          name="BtnRedbag"
          size={[84, 84]}
          components={[use(Button, { onClick: () => openRedBag(this.data, this.itemID) })]}
        />
      </Node>
    );
  }

  override onLoad() {
    // The container is tweened rather than its children, so new data can replace the portrait
    // without interrupting the movement.
    tween(this.figure).to(0.8, { y: 8 }, "sineInOut").to(0.8, { y: 0 }, "sineInOut").repeat().start();
  }

  override onData() {
    this.figure.removeChildren();
    this.figure.add(<Portrait of={this.data} scale={0.66} />);
    this.figure.add(<Sprite src="image/comIcon/comIcon_redbag3" fit={[48, 48]} x={28} y={-24} />);
  }
}
