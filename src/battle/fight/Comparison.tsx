/*
 * Draws one side's half of a two-sided bar and counts it up. Assigning isSelf builds the child
 * nodes, so that must happen before reset, countTo or showBonus, which all work on the refs stored
 * there. During a wave the stage calls reset with the team total, then countTo for each arriving
 * value, then showBonus, which counts on to the total with the bonus.
 */
import { Caption, colours } from "#core/kit/index.ts";
import { labelNumberAction, ProgressAction } from "#core/utils/StaticFunc.ts";
import { Component, type Label, Node, ProgressBar, Sprite, tween } from "#engine";
import { percentOf } from "../model/PetSmashProxy.ts";

/** One side's half of the comparison: a bar that grows from its end, with the sum so far and the nature bonus. */
export class Comparison extends Component {
  private bar!: ProgressBar;
  private bubble!: Node;
  private sum!: Label;
  private bonus!: Label;

  override render() {
    return <Node />;
  }

  set isSelf(isSelf: boolean) {
    const side = isSelf ? -1 : 1;
    this.node.add(
      <ProgressBar
        ref={(bar) => (this.bar = bar)}
        bar={`image/kit/progress_${isSelf ? "green" : "pink"}`}
        direction={isSelf ? "right" : "left"}
        size={[620, 44]}
        inset={4}
      />,
    );
    this.bubble = this.node.add(
      <Sprite name="TipScore" src="image/kit/pill" size={[190, 50]} x={side * 210} y={side * 54}>
        <Caption ref={(label) => (this.sum = label)} fontSize={32} outlineColor={colours.pillEdge} />
      </Sprite>,
    );
    this.node.add(
      <Caption
        name="TipAdd"
        ref={(label) => (this.bonus = label)}
        x={side * 210}
        fontSize={40}
        color={0xffe680}
        scale={0}
      />,
    );
  }

  reset(total: number) {
    this.bar.progress = 0;
    this.sum.string = "0";
    // A team with nothing in this attribute shows no bubble, though its hidden sum is still
    // counted.
    this.bubble.active = total !== 0;
  }

  /** Counts to a value; `both` is what the whole bar stands for. */
  countTo(value: number, both: number, seconds: number) {
    // With both at 0 the bar stays empty instead of dividing by zero; 30 of 90 fills a third of
    // it.
    ProgressAction(this.bar, both ? value / both : 0, 0.2);
    // Cuts to one decimal. The 1e-6 absorbs float error: a sum of 0.1 + 0.7 is 0.7999999999999999
    // and would otherwise be cut to 0.7, not 0.8.
    labelNumberAction(this.sum, Number(this.sum.string), Math.floor(10 * value + 1e-6) / 10, seconds, undefined, 1);
  }

  showBonus(bonus: number, value: number, both: number) {
    this.bonus.string = `+${percentOf(bonus)}%`;
    // A bonus of 0 skips the count, so the sum and the bar stay as they are.
    tween(this.bonus.node)
      .to(0.2, { scale: 1 }, "backOut")
      .call(() => bonus && this.countTo(value, both, 0.3))
      .delay(1)
      .to(0.2, { scale: 0 }, "sineIn")
      .start();
  }
}
