/*
 * Gathers the season's figures on a panel that `toggle` slides in and out from the left. `refresh`
 * rebuilds the figures from `smash.Data` and resets the panel to hidden, and `toggle` calls it
 * before each opening, so the figures are fresh. Two flags, for shown and for moving, keep a tap
 * during a slide from starting another.
 */
import { Ground, Line, Name } from "#core/kit/index.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { Component, Node, Sprite, stopTweens, tween } from "#engine";
import { formatPower, getGradeIcon, getGradeName, smash } from "../model/PetSmashProxy.ts";

const [hiddenX, shownX] = [-614, 0];

/**
 * Cut to two decimals, not rounded: 2 wins and 1 loss give floor(6666.6…) / 100, so "66.66%".
 * Without wins the result is "0%", which also avoids 0 / 0 before the first fight.
 */
const formatWinRate = ([wins, losses]: [number, number]) =>
  `${wins ? Math.floor((10_000 * wins) / (wins + losses)) / 100 : 0}%`;

const Fact = ({ text, value, y, icon }: { text: TextKey; value: string; y: number; icon?: string }) => (
  <Node y={y}>
    <Line text={text} anchor={[0, 0.5]} x={-150} />
    {icon && <Sprite src={icon} fit={[50, 50]} x={-8} />}
    <Name string={value} fontSize={28} anchor={[1, 0.5]} x={150} />
  </Node>
);

/** The season's figures, on a panel that slides in below the badge. */
export class PetSmashGradeInfoNode extends Component {
  private content = <Node name="UnlockNode" />;
  private isShown = false;
  private isMoving = false;

  override render() {
    return (
      <Node name="GradeInfo" size={[350, 420]} x={hiddenX} touch={{}}>
        <Ground src="image/kit/row" />
        {this.content}
      </Node>
    );
  }

  /** Fills the panel anew and puts it away. */
  refresh() {
    const { month, team, highGrade, highStage, fightResult } = smash.Data;
    // Stopping a slide also drops its closing call, so the flags are reset by hand below;
    // otherwise `isMoving` could stay true and block `toggle`.
    stopTweens(this.node);
    this.node.x = hiddenX;
    this.isShown = this.isMoving = this.content.active = this.node.active = false;
    this.content.removeChildren();
    this.content.add(
      <Node>
        <Name text="ui_pets273" values={{ 1: month }} y={160} />
        <Fact text="ui_pets314" value={formatPower(team.score)} y={96} />
        <Fact text="ui_pets295" value={getGradeName()} icon={getGradeIcon()} y={34} />
        <Fact text="ui_pets331" value={getGradeName(highGrade, highStage)} icon={getGradeIcon(highGrade)} y={-28} />
        <Fact text="ui_pets329" value={String(fightResult[0] + fightResult[1])} y={-90} />
        <Fact text="ui_pets330" value={formatWinRate(fightResult)} y={-152} />
      </Node>,
    );
  }

  toggle() {
    if (this.isMoving) return;
    const isShown = !this.isShown;
    if (isShown) this.refresh();
    // Must come after `refresh`, which sets the flag to false.
    this.isShown = isShown;
    this.isMoving = this.node.active = true;
    tween(this.node)
      .to(0.3, { x: isShown ? shownX : hiddenX }, isShown ? "sineIn" : "sineOut")
      .call(() => {
        this.isMoving = false;
        // The figures appear only when the panel has arrived, and on the way out they stay until
        // it is gone.
        this.content.active = this.node.active = isShown;
      })
      .start();
  }
}
