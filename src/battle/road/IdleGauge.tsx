/*
 * Shows how full the idle store is and how much food it holds, and opens PetOnHookView from the
 * gauge or the button. The amounts are worked out on the client by idleNow from
 * LoginData.selectRoad.hungUp. A one-second schedule keeps them growing, and the
 * RefreshSelectHungUp event redraws them when a new record arrives.
 */
import { Caption, Dot, Follow, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, type Label, Node, Sprite, use } from "#engine";
import { idleNow, roadImages } from "./model.ts";

/** The idle store in the hub: a ring that fills, and a dot once it is full. */
export class IdleGauge extends Component {
  private ring!: Sprite;
  private food!: Label;
  private dot!: Dot;

  override render() {
    const open = () => openView(ViewType.PetOnHookView);
    return (
      <Node components={[use(Follow, { events: [EventConst.RefreshSelectHungUp], run: this.refresh })]}>
        <Sprite src={`${roadImages}select_gauge`} components={[use(Button, { onClick: open })]}>
          <Sprite
            ref={(ring) => (this.ring = ring)}
            src={`${roadImages}select_gauge_ring`}
            fillType="radial"
            fillStart={0.25}
          />
          <Sprite src={getRewardObj("petFood").icon} fit={[62, 62]} y={4} />
          <Caption name="IdleFood" ref={(label) => (this.food = label)} y={-42} fontSize={28} />
        </Sprite>
        <TextButton name="BtnIdle" text="ui_online4" isSmall size={[140, 72]} x={134} onClick={open} />
        <Dot name="IdleDot" ref={(dot) => (this.dot = dot)} x={194} y={30} />
      </Node>
    );
  }

  override onLoad() {
    this.schedule(this.refresh, 1);
  }

  /**
   * An arrow field, because Follow and the schedule both call it without the component.
   */
  private refresh = () => {
    // Without a road there is no store to count, so the gauge keeps what it last showed.
    if (!LoginData.selectRoad) return;
    const { food, share } = idleNow(LoginData.selectRoad.hungUp);
    this.food.string = formatNum(food);
    // A half-full store has share 0.5 and gives -0.5; the sign sets the direction of the fill.
    this.ring.fillRange = -share;
    this.dot.count = share >= 1;
  };
}
