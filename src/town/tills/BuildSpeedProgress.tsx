/*
 * Draws either a bobbing sign that the next shop can be built or a bar with the income still
 * needed. It reads no game data itself: the owner passes both numbers to refreshUI, which switches
 * between the two halves. A tap only sends IslandOpenBuilds.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { Button, Component, Node, ProgressBar, RichText, Sprite, tween, use } from "#engine";

/** The income that is needed, and the current one. */
export interface SpeedNeed {
  need: number;
  now: number;
}

/** A bar over the next shop's ruin: the town's income against what the shop needs. A tap opens the build flow. */
export class BuildSpeedProgress extends Component {
  private eCanBuild!: Node;
  private eNeed!: Node;
  private eProgress!: ProgressBar;
  private eSpeed!: RichText;

  override render() {
    const button = use(Button, { onClick: () => EventCenter.dispatchEvent(EventConst.IslandOpenBuilds) });
    return (
      <Node name="BuildSpeedProgress" size={[220, 110]} components={[button]}>
        <Node ref={(node) => (this.eCanBuild = node)}>
          <Sprite src="image/kit/info" size={[150, 72]} y={24} />
          <Sprite src="image/kit/info_tail" y={-16} />
          <Caption text="ui_pets438" y={26} fontSize={32} outlineColor={colours.greenEdge} />
        </Node>
        <Node ref={(node) => (this.eNeed = node)}>
          <RichText ref={(text) => (this.eSpeed = text)} y={26} fontSize={26} font="Title" />
          <ProgressBar
            ref={(bar) => (this.eProgress = bar)}
            track="image/kit/progress_track"
            bar="image/kit/progress_green"
            size={[190, 30]}
            y={-8}
          />
        </Node>
      </Node>
    );
  }

  override start() {
    // Both moves are relative and cancel out, so the sign does not drift however often they
    // repeat.
    tween(this.eCanBuild).by(0.7, { y: -10 }, "sineIn").by(0.7, { y: 10 }, "sineOut").repeat().start();
  }

  /**
   * The two conditions exclude each other, so one half shows at a time; an income equal to the
   * need already counts as enough.
   */
  refreshUI({ need, now }: SpeedNeed) {
    this.eCanBuild.active = now >= need;
    this.eNeed.active = now < need;
    this.eSpeed.values = { 1: formatNum(need) };
    this.eSpeed.text = "speed10";
    // A need of 0 would divide by zero and counts as full. An income of 150 against 200 gives
    // 0.75.
    this.eProgress.progress = need > 0 ? now / need : 1;
  }
}
