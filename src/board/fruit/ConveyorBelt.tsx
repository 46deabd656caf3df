import { Component, Layout, Node, Sprite, stopTweens, tween } from "#engine";

/** The width of one order on a belt. */
const section = 750;
const segment = { width: 150, count: 25 };

/** A belt with two sections: the rewards of the last order, while they wait, and behind them the order's boxes. */
export class ConveyorBelt extends Component {
  /** 1 runs to the right, -1 to the left. */
  direction = 1;
  /** In seconds. */
  delay = 0;
  boxList!: Node;
  rewardList!: Node;

  override render() {
    const row = (name: string) => (
      <Layout name={name} type="row" align="center" justify="center" spacing={26} size={[section, 200]} />
    );
    this.boxList = row("BoxList");
    this.rewardList = row("RewardList");
    return (
      <Node>
        {Array.from({ length: segment.count }, (_, index) => (
          <Sprite src="image/fruit/belt" x={(index - (segment.count - 1) / 2) * segment.width} y={-92} />
        ))}
        {this.boxList}
        {this.rewardList}
      </Node>
    );
  }

  showRewards(isWaiting: boolean) {
    this.rewardList.active = isWaiting;
    this.boxList.x = isWaiting ? -this.direction * section : 0;
  }

  rollIn() {
    this.node.x = -this.direction * section;
    return this.moveTo(0);
  }

  /** Carries the rewards off and the boxes in. */
  rollOn() {
    return this.moveTo(this.direction * section);
  }

  rest() {
    stopTweens(this.node);
    this.node.x = 0;
  }

  private moveTo(x: number) {
    return tween(this.node)
      .delay(this.delay)
      .to(0.9 - this.delay, { x }, "backOut")
      .played();
  }
}
