/*
 * Rebuilds its content whenever its data changes: an owner gives a tappable plate with head and
 * name beside a home button, and null gives a fixed caption. Taps on the plate open the owner's
 * card, while the way home is left to the callback that the parent sets.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Caption, colours, Fit, HudButton, Name } from "#core/kit/index.ts";
import { BaseItem } from "#core/view/BaseItem.ts";
import { Button, type Label, Node, Sprite, use } from "#engine";
import { DriverHead } from "../pieces/cars.tsx";
import type { ParkingOwner } from "../wire.ts";

/** Says whose car park is on show: a visited owner with the way home, or, given null, the bonus at home. */
export class HostSign extends BaseItem<ParkingOwner | null> {
  /**
   * Does nothing until the parent sets it. The button looks it up at the moment of the tap, so a
   * callback set after drawing still counts.
   */
  onHome: () => void = () => {};

  override onData() {
    this.node.removeChildren();
    this.node.add(this.data ? this.renderOther(this.data) : renderMine());
  }

  private renderOther(owner: ParkingOwner) {
    let nameLab!: Label;
    // Runs on a tap, by which time the ref below has filled in nameLab.
    const showCard = () => ViewManager._ins.showPlayerInfoView(owner.uid, undefined, nameLab);
    const sign = (
      <Node name="other">
        <Sprite
          name="otherHeadImg"
          src="image/kit/row_orange"
          size={[330, 92]}
          components={[use(Button, { onClick: showCard })]}
        >
          <DriverHead of={owner} x={-116} y={4} scale={0.8} />
          <Name
            name="otherNameLab"
            ref={(label) => (nameLab = label)}
            x={46}
            y={3}
            fontSize={32}
            components={[use(Fit, { width: 200 })]}
          />
        </Sprite>
        <HudButton
          name="BtnHome"
          icon="image/parking/image/home"
          text="park140"
          x={-300}
          y={-6}
          onClick={() => this.onHome()}
        />
      </Node>
    );
    // Must follow the building of the sign, since it is the ref in there that assigns nameLab.
    DataProxy.setName(owner, nameLab, 10);
    return sign;
  }
}

const renderMine = () => (
  <Sprite name="mine" src="image/kit/pill" size={[400, 50]} y={16}>
    <Caption text="park9" fontSize={26} outlineColor={colours.pillEdge} outlineWidth={3} />
  </Sprite>
);
