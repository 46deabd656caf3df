import { Caption, colours, Line } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { Component, clamp, type Label, Node, ProgressBar, Sprite } from "#engine";
import { BestMayorProxy } from "./BestMayorProxy.ts";

const barsPerSecond = 2;
/** Of a greater gain, the rest is skipped. */
const mostLevelUps = 23;

interface Run {
  /** The level that shows, and how full its bar is. */
  level: number;
  share: number;
  levelUps: number;
  /** Where the bar stops after the last level-up. */
  endShare: number;
  done: () => void;
}

const needOf = (level: number) => BestMayorProxy.getData().needExpConfig[level] ?? 0;
const shareOf = (exp: number, level: number) => (needOf(level) > 0 ? clamp(exp / needOf(level), 0, 1) : 1);

/** The pass's level badge and experience bar. */
export class ExpBar extends Component {
  private lvLab!: Label;
  private lvPro!: ProgressBar;
  private proLab!: Label;
  private run: Run | null = null;

  override render() {
    return (
      <Node name="ExpBar" size={[440, 110]}>
        <Line name="tipNodeLabel" text="ui_battle_pass5" fontSize={24} x={52} y={26} align="center" />
        <ProgressBar
          ref={(bar) => (this.lvPro = bar)}
          track="image/kit/progress_track"
          bar="image/kit/progress_orange"
          size={[336, 40]}
          x={48}
          y={-16}
        >
          <Caption
            name="proLab"
            ref={(label) => (this.proLab = label)}
            fontSize={24}
            y={1}
            outlineColor={colours.orangeEdge}
          />
        </ProgressBar>
        <Sprite src="image/bestMayor/level" x={-164}>
          <Caption
            name="lvLab"
            ref={(label) => (this.lvLab = label)}
            fontSize={42}
            y={4}
            outlineColor={colours.orangeEdge}
          />
        </Sprite>
      </Node>
    );
  }

  /** Shows a state, and ends an animation without its callback. */
  show(level: number, exp: number) {
    this.run = null;
    this.draw(level, shareOf(exp, level), exp);
  }

  /** Fills up from the state of the previous visit to the present one. */
  catchUp(done: () => void) {
    const { level, exp, needExp, lastLevel } = BestMayorProxy.getData();
    // The screen is locked until the run ends, which it never would with NaN from a damaged record.
    const levelUps = Math.min(level - lastLevel, mostLevelUps) || 0;
    const endShare = needExp === 0 ? 1 : shareOf(exp, lastLevel) || 0;
    this.run = { level: lastLevel, share: this.lvPro.progress || 0, levelUps, endShare, done };
  }

  /** Fills up the level that has just been bought. */
  completeLevel(done: () => void) {
    const level = BestMayorProxy.getData().level - 1;
    this.run = { level, share: this.lvPro.progress || 0, levelUps: 1, endShare: 0, done };
  }

  override update(seconds: number) {
    const { run } = this;
    if (!run) return;
    run.share += barsPerSecond * seconds;
    if (run.levelUps < 0 || (run.levelUps === 0 && run.share >= run.endShare)) {
      const { level, exp } = BestMayorProxy.getData();
      this.show(level, exp);
      run.done();
      return;
    }
    if (run.share >= 1) Object.assign(run, { level: run.level + 1, levelUps: run.levelUps - 1, share: 0 });
    this.draw(run.level, run.share, Math.floor(run.share * needOf(run.level)));
  }

  private draw(level: number, share: number, exp: number) {
    const { MAX_LEVEL } = BestMayorProxy;
    const isFull = level > MAX_LEVEL;
    this.lvLab.string = String(Math.min(level, MAX_LEVEL));
    this.lvPro.progress = isFull ? 1 : share;
    this.proLab.string = isFull ? i18n.t("ui_battle_pass33") : `${Math.min(exp, needOf(level))}/${needOf(level)}`;
  }
}
