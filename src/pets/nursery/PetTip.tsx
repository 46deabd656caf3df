/*
 * Shows and hides a small hint with a growing and a shrinking tween. `isShown` tells what was
 * asked for last, while the node stays active until the shrinking ends, so `toggle` can bring back
 * a tip that is just closing.
 */
import { colours, Fit, IconButton, Line } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Component, clamp, type Label, Sprite, stage, stopTweens, tween, use, type Vec2 } from "#engine";

/** A hint that pops up above a value, and has its own close button. */
export class PetTip extends Component {
  private label!: Label;
  isShown = false;

  override render() {
    return (
      <Sprite name="TipPedigree" src="image/kit/info" size={[440, 92]} anchor={[0.5, 0]} active={false}>
        <Line
          ref={(label) => (this.label = label)}
          name="TipLabel"
          text="ui_pets220"
          color={colours.text}
          y={48}
          components={[use(Fit, { width: 390 })]}
        />
        <IconButton kind="close" name="BtnCloseTip" x={212} y={88} scale={0.6} onClick={() => this.hideTip()} />
      </Sprite>
    );
  }

  /** `place` is on the stage; without it the tip stays where it is. */
  showTip(place?: Vec2, text: TextKey = "ui_pets220") {
    const { node } = this;
    // Half the width plus 30 keeps the whole tip on the stage: at a width of 440 the centre stays
    // 250 from either side, so a place at x 100 moves to 250.
    const margin = node.width / 2 + 30;
    if (place && node.parent)
      node.position = node.parent.toLocal({ x: clamp(place.x, margin, stage.width - margin), y: place.y });
    this.label.text = text;
    // A closing tween left running would switch the node off at its end.
    stopTweens(node);
    this.isShown = node.active = true;
    node.scale = 0;
    tween(node).to(0.3, { scale: 1 }, "backOut").start();
  }

  hideTip(atOnce = false) {
    const { node } = this;
    this.isShown = false;
    stopTweens(node);
    if (atOnce) node.active = false;
    else if (node.active) tween(node).to(0.3, { scale: 0 }, "backIn").set({ active: false }).start();
  }

  toggle() {
    if (this.isShown) this.hideTip();
    else this.showTip();
  }
}
