/*
 * Draws the ranking's button and a bubble that tells of a lost place. The gate calls init with the
 * current record and then, if one is due, openLimitRankBubble, which reads the same record from
 * LoginData. The bubble is one node kept for the button's whole life: it is refilled on opening,
 * and its tweens carry the opening, the wait and the closing.
 */
import { Caption, colours, type Dot, IconButton, Line, Name } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Component, type Label, Node, Sprite, stopTweens, tween, use } from "#engine";
import { GateButton } from "../GateButton.tsx";
import { showLimitRankView } from "./LimitRankCtl.ts";
import { limitRankImages, placeText } from "./LimitRankM.ts";
import type { LoginLimitRankInfo } from "./wire.ts";

/** The bubble covers a piece of the town, so it goes by itself after so many seconds. */
const bubbleTime = 6;

/** The main screen's button of the limited-time ranking: the player's place, and a bubble when it has fallen. */
export class LimitRankBtn extends Component {
  /**
   * Filled by the refs during render, so init may be called only after that.
   */
  private place!: Label;
  private dot!: Dot;
  /** The place that the bubble names. */
  private told = 0;
  private bubble = <Node name="eBubbleNode" x={-56} active={false} />;
  private stopWatching = () => {};

  override render() {
    return (
      <Node size={[110, 122]}>
        <GateButton
          icon="image/main/limitRank"
          text="limit_rank21"
          onClick={showLimitRankView}
          labelRef={(label) => (this.place = label)}
          dotRef={(dot) => (this.dot = dot)}
        />
        {this.bubble}
      </Node>
    );
  }

  override onLoad() {
    // A tap anywhere puts it away; one on the bubble acts first.
    this.stopWatching = UIView._ins.watchTouches({ end: () => this.bubble.scale === 1 && this.closeBubble() });
  }

  /**
   * The watch is registered with UIView and refers to the bubble, so it has to end with the
   * button.
   */
  override onDestroy() {
    this.stopWatching();
  }

  init({ limitRankStageDot, limitRankRewardDot, now }: LoginLimitRankInfo) {
    // Either count lights the dot; their sum is only compared with 0.
    this.dot.count = limitRankStageDot + limitRankRewardDot > 0;
    this.place.string = placeText(now);
    // A bubble naming an old place is closed. If only the dots changed, now still equals told and
    // the bubble stays.
    if (this.bubble.active && now !== this.told) this.closeBubble();
  }

  openLimitRankBubble() {
    const { bubble } = this;
    const { now, declineVal } = LoginData.limitRank;
    // The bubble tells of a fall, so a decline of 0 or less opens nothing.
    if (declineVal <= 0) return;
    this.told = now;
    // Removes the content of the previous opening, as the same node is used again.
    bubble.removeChildren();
    bubble.add(
      <Sprite
        src={`${limitRankImages}bubble`}
        x={-220}
        components={[use(Button, { onClick: () => this.openRanking() })]}
      >
        <Name
          name="eNowRank2"
          string={i18n.t("limit_rank05") + placeText(now)}
          fontSize={30}
          anchor={[0, 0.5]}
          x={-196}
          y={26}
        />
        <Sprite src={`${limitRankImages}down`} x={84} y={26} />
        <Caption
          name="eDownNum"
          string={formatNum(declineVal)}
          outlineColor={colours.redEdge}
          anchor={[0, 0.5]}
          x={106}
          y={26}
        />
        <Line text="limit_rank22" fontSize={24} anchor={[0, 0.5]} x={-196} y={-22} />
        <IconButton kind="close" name="BtnCloseBubble" scale={0.6} x={-206} y={66} onClick={() => this.closeBubble()} />
      </Sprite>,
    );
    // Ends a closing or an earlier wait, which would otherwise hide the bubble that is about to
    // open.
    stopTweens(bubble);
    Object.assign(bubble, { scale: 0, active: true });
    tween(bubble)
      .delay(0.3)
      .to(0.3, { scale: 1 }, "backOut")
      .delay(bubbleTime)
      .call(() => this.closeBubble())
      .start();
  }

  private openRanking() {
    this.closeBubble();
    return showLimitRankView();
  }

  /**
   * Serves the wait's end, a tap, the close button and a changed place alike. Stopping the tweens
   * cancels the pending automatic closing, and setting the scale to 1 lets the shrinking start
   * from full size even if the opening was cut short.
   */
  private closeBubble() {
    stopTweens(this.bubble);
    tween(this.bubble).set({ scale: 1 }).to(0.3, { scale: 0 }, "backIn").set({ active: false }).start();
  }
}
