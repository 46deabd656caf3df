import { Caption, colours } from "#core/kit/index.ts";
import { formatNum, formatNumExp } from "#core/utils/numbers.ts";
import { Component, type Label, Node, Sprite, stopTweens, type Tween, tween, type Vec2 } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";

interface Flight {
  /** The label whose amount the badge multiplies. */
  label: Label;
  from: number;
  to: number;
  /** Writes the amount with its digits in groups; otherwise in the short form. */
  useExp?: boolean;
  /** Uses the short form above ten million, even with `useExp`. */
  bigFormat?: boolean;
  /** Leaves the label as it is. */
  skipCount?: boolean;
}

const bigAmount = 10_000_000;

/** The bet's multiplier badge: it flies onto an amount, which then counts up. */
export class BetEnergyNode extends Component {
  private count!: Label;
  private home: Vec2 | null = null;
  private counting: Tween<{ value: number }> | null = null;

  override render() {
    return (
      <Node size={[120, 124]}>
        <Sprite src="image/dice/bet_badge" />
        <Caption
          name="CountLabel"
          ref={(label) => (this.count = label)}
          y={4}
          fontSize={44}
          outlineColor={colours.pinkEdge}
          outlineWidth={5}
        />
      </Node>
    );
  }

  override onDisable() {
    this.clearNumAction();
  }

  /** Moves the badge back to its place. It is hidden for a bet of 1. */
  updateNode() {
    const { node } = this;
    const { rollBet } = QipanInfoData;
    this.home ??= node.position;
    stopTweens(node);
    Object.assign(node, { position: this.home, scale: 1, opacity: 255, active: rollBet > 1 });
    this.count.string = `x${rollBet}`;
  }

  /** Resolves when the amount has been counted. */
  async playFlyAction({ label, from, to, useExp, bigFormat, skipCount }: Flight) {
    const { node } = this;
    const { x, y } = node.parent!.toLocal(label.node.toWorld());
    tween(node).to(0.1, { scale: 1.2 }).to(0.5, { scale: 1, x, y }, "quintOut").set({ opacity: 0 }).start();
    const { scaleX, scaleY } = label.node;
    await tween(label.node)
      .delay(0.43)
      .to(0.1, { scaleX: scaleX * 1.2, scaleY: scaleY * 1.2 }, "sineIn")
      .played();
    tween(label.node).to(0.1, { scaleX, scaleY }, "sineIn").start();
    if (skipCount) return;

    this.clearNumAction();
    const format = (value: number) =>
      useExp && !(bigFormat && value > bigAmount) ? formatNumExp(value) : formatNum(value);
    const amount = { value: from };
    const show = () => (label.string = format(Math.round(amount.value)));
    this.counting = tween(amount, label).to(0.6, { value: to }, "linear", show);
    await this.counting.played();
  }

  clearNumAction() {
    this.counting?.stop();
    this.counting = null;
  }
}
