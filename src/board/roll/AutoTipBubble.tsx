import { Caption, IconButton } from "#core/kit/index.ts";
import { Component, Node, Sprite, stopTweens, tween } from "#engine";
import { AutoTip } from "./AutoTip.ts";

/** The bubble over the roll button that teaches to hold it. It shows itself when a player keeps tapping. */
export class AutoTipBubble extends Component {
  private tip = new AutoTip();

  override render() {
    return (
      <Node name="TipAutoDice" active={false}>
        <Sprite src="image/kit/info" size={[360, 84]} y={70}>
          <Caption text="ui_dice128" x={-18} fontSize={30} />
          <IconButton
            kind="close"
            name="BtnCloseTip"
            x={164}
            y={26}
            scale={0.7}
            onClick={() => this.onClickBtnCloseTip()}
          />
        </Sprite>
        <Sprite src="image/kit/info_tail" y={18} />
      </Node>
    );
  }

  /** A tap on the button that did not hold it. */
  countTap() {
    if (this.tip.tap()) this.show();
  }

  hide() {
    this.tip.reset();
    stopTweens(this.node);
    this.node.active = false;
  }

  private show() {
    const { node } = this;
    this.tip.note();
    stopTweens(node);
    Object.assign(node, { active: true, scale: 0 });
    tween(node).to(0.3, { scale: 1 }, "backOut").start();
  }

  private onClickBtnCloseTip() {
    const { node } = this;
    this.tip.note();
    stopTweens(node);
    tween(node).to(0.3, { scale: 0 }, "backIn").set({ active: false }).start();
  }
}
