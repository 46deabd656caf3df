/*
 * Shows the player's level and points and plays the arrival of gold. The refresh method moves the
 * bar to the state's present values and can be called at any time, as it stops a running movement
 * first. The flyGold method lets nuggets land on the icon, then refreshes and shows the gain, so a
 * caller that awaits it goes on when the gold has arrived.
 */
import { Caption, colours, Dot, Ground } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { formatNum, pieceCount } from "#core/utils/numbers.ts";
import { openView } from "#core/view/openView.ts";
import { Button, Component, type Label, Node, ProgressBar, Sprite, stopTweens, tween, use } from "#engine";
import { goldWashState } from "../GuildGoldWashCtl.ts";
import { goldWashImages } from "../pictures.ts";

const gold = `${goldWashImages}goldWashGold3`;
/**
 * The icon's size between arrivals; each bump has to end here, or the icon would drift in size.
 */
const restingScale = 0.21;
/**
 * An offset from -50 up to just under 50, drawn separately for x and y.
 */
const scatter = () => Math.random() * 100 - 50;

/** The player's own points and level; it leads to the score pass. */
export class ScoreBox extends Component {
  /**
   * Public because the view sets its count from the dot data.
   */
  dot!: Dot;
  private level!: Label;
  private points!: Label;
  private gain!: Label;
  private bar!: ProgressBar;
  private icon = <Sprite name="goldWashGold" src={gold} scale={restingScale} x={-100} y={6} />;

  override render() {
    const onClick = () => openView(ViewType.GuildGoldWashPassView);
    return (
      <Node name="ScoreBox" size={[280, 116]} components={[use(Button, { onClick, pressedScale: 0.96 })]}>
        <Ground src={`${goldWashImages}board`} />
        <Caption text="guildGoldWash05" x={-4} y={26} fontSize={26} color={0xffe680} />
        <Caption name="Level" ref={(label) => (this.level = label)} x={94} y={26} fontSize={26} />
        <ProgressBar
          ref={(bar) => (this.bar = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          size={[190, 36]}
          x={30}
          y={-18}
        >
          <Caption
            name="Points"
            ref={(label) => (this.points = label)}
            fontSize={24}
            outlineColor={colours.orangeEdge}
          />
        </ProgressBar>
        {this.icon}
        <Dot ref={(dot) => (this.dot = dot)} x={130} y={50} />
        <Node x={-60} y={-140}>
          <Caption name="Gain" ref={(label) => (this.gain = label)} fontSize={44} color={0xffe680} opacity={0} />
        </Node>
      </Node>
    );
  }

  refresh() {
    const { lvl, progress } = goldWashState().scoreRewardsBase;
    const [points, needed] = progress;
    const { bar } = this;
    // The share of the level that is done: 30 of 120 points give 0.25.
    const goal = points / needed;
    this.level.string = `Lv.${lvl}`;
    this.points.string = `${points}/${needed}`;
    stopTweens(bar.node);
    // The distance by way of the full end. From 0.8 to 0.3 it is 0.2 + 0.3 = 0.5, so the two legs
    // below take 0.12 and 0.18 seconds, again 0.3 in all.
    const way = 1 - bar.progress + goal;
    if (bar.progress <= goal) tween(bar).to(0.3, { progress: goal }).start();
    else if (way === 0) bar.progress = goal;
    else {
      // A level was passed: the bar runs full and begins anew.
      tween(bar)
        .to((0.3 * (1 - bar.progress)) / way, { progress: 1 })
        .set({ progress: 0 })
        .to((0.3 * goal) / way, { progress: goal })
        .start();
    }
  }

  /** Nuggets fly from the middle of `layer` into the box, the more the larger the find. */
  async flyGold(layer: Node, { addScoreType, addScore }: { addScoreType: number; addScore: number }) {
    // The nuggets are children of the layer, so the icon's place is converted into the layer's
    // coordinates.
    const { x, y } = layer.toLocal(this.icon.toWorld());
    const fly = async (seconds: number) => {
      const nugget = layer.add(<Sprite name="Nugget" src={gold} x={scatter()} y={scatter()} scale={0.6} />);
      await tween(nugget)
        .to(seconds, { x, y, scale: 0.2 * nugget.scale }, "sineOut")
        .played();
      nugget.destroy();
      SoundManager._ins.playEffect(SoundType.resource_fly);
      // Arrivals are 0.1 seconds apart and a bump lasts 0.2, so bumps overlap. The dip to 0.189 is
      // nine tenths of the resting size.
      tween(this.icon).to(0.1, { scale: 0.189 }, "sineOut").to(0.1, { scale: restingScale }, "sineIn").start();
    };
    // All nuggets start together but fly for different times: three take 0.2, 0.3 and 0.4 seconds.
    // The wait lasts as long as the slowest.
    await Promise.all(Array.from({ length: pieceCount(addScoreType + 1) }, (_, index) => fly(0.2 + 0.1 * index)));
    this.refresh();
    this.showGain(addScore);
  }

  private showGain(points: number) {
    const { node } = this.gain;
    this.gain.string = `x${formatNum(points)}`;
    stopTweens(node);
    // Puts back what an earlier showing has changed, as it ends faded out and 70 higher.
    Object.assign(node, { x: 0, y: 50, scale: 0, opacity: 255 });
    tween(node).to(0.4, { y: 120, scale: 1 }).delay(0.75).to(0.25, { opacity: 0 }, "sineOut").start();
  }
}
