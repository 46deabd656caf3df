/*
 * Shows how many rewards have been taken and how many are left, and offers the box that the player
 * taps. The component decides nothing about a tap: it calls `onClick`, and its owner chooses
 * between the preview and the claim. The owner also switches the box off and on around the flights
 * of new pieces.
 */
import { Caption, Ground, Line, Name, RewardRow } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { Button, Component, type Label, Layout, Node, Sprite, stopTweens, tween, use } from "#engine";
import { isComplete, jigsaws } from "./JigsawProxy.ts";

/** The strip with the reward box, the exchange counters and the preview of the reward. */
export class JigsawPrize extends Component {
  onClick = () => {};
  /**
   * The arrow looks `onClick` up at each tap, so a handler assigned after construction is used.
   */
  private readonly button = use(Button, { onClick: () => this.onClick() });
  private box!: Node;
  private preview!: Node;
  private countLabel!: Label;
  private leftLabel!: Label;

  override render() {
    return (
      <Sprite src="image/kit/row_orange" size={[690, 116]}>
        <Name text="ui_jigsaw6" fontSize={30} anchor={[0, 0.5]} x={-316} y={22} />
        <Line name="RewardsLeft" ref={(label) => (this.leftLabel = label)} anchor={[0, 0.5]} x={-316} y={-18} />
        <Node name="reward" size={[120, 120]} x={262} y={10} components={[this.button]}>
          <Sprite ref={({ node }) => (this.box = node)} src="image/jigsaw/prize" />
          <Caption name="RewardCount" ref={(label) => (this.countLabel = label)} fontSize={26} y={-46} />
        </Node>
        <Node name="Preview" ref={(node) => (this.preview = node)} x={262} y={64} active={false} />
      </Sprite>
    );
  }

  get isPreviewShown() {
    return this.preview.active;
  }

  /**
   * With 3 of 10 rewards taken the box reads "(3/10)" and the line gets 7; at 10 of 10 nothing is
   * left and the other text appears.
   */
  initRewardCnt() {
    const { rewardCount, rewardLimit } = jigsaws.JigsawsData;
    const left = rewardLimit - rewardCount;
    this.countLabel.string = `(${rewardCount}/${rewardLimit})`;
    this.leftLabel.string = left > 0 ? i18n.t("ui_jigsaw3", { 1: left }) : i18n.t("ui_jigsaw7");
  }

  /**
   * Stops the taps only; a wobble that is already running goes on until `enable` stops it.
   */
  disable() {
    this.button.enabled = false;
  }

  /** Makes the box tappable; it wobbles while the picture is complete. */
  enable() {
    const { box } = this;
    this.button.enabled = true;
    // `enable` runs repeatedly, so the old wobble must end before a new one starts. Stopping it
    // can leave the box tilted, hence the reset of the angle.
    stopTweens(box);
    box.angle = 0;
    if (isComplete()) tween(box).to(0.23, { angle: 20 }, "sineIn").to(0.23, { angle: -20 }, "sineOut").repeat().start();
  }

  /**
   * Built anew each time, so it shows the rewards of the current record.
   */
  showPreview() {
    const { preview } = this;
    preview.removeChildren();
    preview.add(
      <Layout type="row" align="center" padding={24} height={165} anchor={[1, 0]} x={84} y={30} touch={{}}>
        <Ground src="image/kit/info" />
        <RewardRow rewards={jigsaws.JigsawsData.rewards} maxWidth={600} />
      </Layout>,
    );
    preview.add(<Sprite src="image/kit/info_tail" y={17} />);
    Object.assign(preview, { active: true, scale: 0 });
    tween(preview).to(0.3, { scale: 1 }, "backOut").start();
  }

  hidePreview() {
    // A preview closed while still growing would otherwise keep its tween running unseen.
    stopTweens(this.preview);
    this.preview.active = false;
  }
}
