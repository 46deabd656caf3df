import { Component, Node, Skeleton } from "#engine";
import { ComHead, type PlayerHeadInfo } from "../values/ComHead.tsx";

/** Flames on a building, with the attacker's head. */
export class SpineOnfire extends Component {
  private flames!: Skeleton;
  private head!: ComHead;

  override render() {
    return (
      <Node name="SpineOnfire">
        <Skeleton ref={(flames) => (this.flames = flames)} src="spine/builds/onfire" animation="burn" />
        <ComHead ref={(head) => (this.head = head)} x={96} y={66} scale={0.7} active={false} />
      </Node>
    );
  }

  /** Switches from the flames to the repair. */
  set isOut(isOut: boolean) {
    this.flames.animation = isOut ? "smoke" : "burn";
  }

  initComHead(player?: PlayerHeadInfo | null) {
    this.head.initItem(player);
  }
}
