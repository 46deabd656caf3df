import { Glow, Twinkle } from "#core/kit/effects/Glow.tsx";
import { Caption, ComHead, colours } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { fill, type Label, Node, Sprite, stage, stopTweens, tween } from "#engine";
import { ownHead } from "./rankParts.tsx";

/** Whether a window is open or about to open, whose title the ribbon would cover. */
const isInTheWay = () => {
  const { _ins: ui } = UIView;
  return !ui.isHideAllView(true, ViewType.NewGuideNode) || ui.isShow(ViewType.SelectWayView);
};

/**
 * Counts up the places that building has gained. It takes no touches, and closes by itself. It makes way for a window;
 * places that it has not told by then wait for the next time.
 */
export class RankUpView extends BaseView {
  private group!: Node;
  private arrow!: Node;
  private counter!: Label;
  private isCounting = false;
  private isLeaving = false;
  private count = 0;
  /** In milliseconds. */
  private timer = 0;
  private interval = 0;
  private step = 1;

  override render() {
    return (
      <Node margins={fill}>
        <Node ref={(node) => (this.group = node)} opacity={0}>
          <Glow side={300} x={-172} y={8} />
          <Sprite src="image/rank/rank_up" />
          <ComHead x={-172} y={10} scale={0.84} data={{ ...ownHead(), uid: 0 }} />
          <Caption text="ui_main22" x={-44} y={8} fontSize={36} outlineColor={colours.orangeEdge} />
          <Caption
            name="Count"
            ref={(label) => (this.counter = label)}
            string="+0"
            opacity={0}
            x={94}
            y={8}
            fontSize={48}
            outlineColor={colours.greenEdge}
          />
          <Sprite ref={({ node }) => (this.arrow = node)} src="image/kit/arrow_up" fit={[64, 64]} x={186} />
          <Twinkle x={-112} y={58} />
          <Twinkle x={226} y={50} delay={0.4} />
          <Twinkle x={40} y={-50} delay={0.7} />
        </Node>
      </Node>
    );
  }

  override onOpen() {
    this.interval = 600 / Global.addRank;
    this.step = this.interval < 60 ? Math.ceil(Global.addRank / 60) : 1;
    Object.assign(this.arrow, { y: -100, opacity: 0 });
    const y = stage.height / 2 - (Global.isNotchMobile ? 260 : 170);
    tween(this.group)
      .to(0.6, { y, opacity: 255 }, "sineIn")
      .call(() => this.startCounting())
      .start();
  }

  override onClose() {
    if (this.isTold) Global.addRank = 0;
  }

  private get isTold() {
    return this.count >= Global.addRank;
  }

  private makeWay() {
    this.isLeaving = true;
    stopTweens(this.group);
    tween(this.group)
      .to(0.15, { opacity: 0 })
      .call(() => this.close())
      .start();
  }

  private startCounting() {
    this.isCounting = true;
    tween(this.arrow)
      .to(0.6, { y: 5, opacity: 255 }, "sineOut")
      .delay(2)
      .call(() => this.close())
      .start();
  }

  /** Reads the gain anew at each step, so that places gained meanwhile are counted in. */
  override update(seconds: number) {
    if (!this.isLeaving && isInTheWay()) this.makeWay();
    if (!this.isCounting || this.isLeaving || this.isTold) return;
    this.timer += seconds * 1000;
    if (this.timer < this.interval) return;
    this.timer = 0;
    this.count += this.step;
    this.counter.string = `+${Math.min(this.count, Global.addRank)}`;
    this.counter.node.opacity = 255;
  }
}
