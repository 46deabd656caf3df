/*
 * Shows what the season pays for each grade, under a line with the best grade the player has had.
 * The view follows `seasonRecord`: a draw merges its value into `smash.Data` and rebuilds the body
 * from there. The line on top reads the `historyHigh` fields, while the marked row goes by
 * `highGrade`, so the two need not agree.
 */
import { Glow } from "#core/kit/effects/Glow.tsx";
import { colours, Dialog, Ground, Line, Name, RewardCell, Scroll } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { handleRewardsToArray } from "#core/utils/rewards.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, Node, Sprite } from "#engine";
import type { Season } from "../league/wire.ts";
import {
  getGradeIcon,
  getGradeName,
  isKing,
  mainImage,
  refreshData,
  seasonRecord,
  smash,
} from "../model/PetSmashProxy.ts";

function PetSmashRewardItem({ row: { grade, name, rewards } }: { row: Season["seasonRewards"][number] }) {
  // An exact match, so only the row of `highGrade` itself is marked, not the grades below it.
  const isReached = grade === smash.Data.highGrade;
  // Reversed because the cells are laid out against the right edge: the last stands at x 238 and
  // each one before it 106 further left. Three rewards stand at 26, 132 and 238, so the first
  // reward comes out rightmost.
  const cells = handleRewardsToArray(rewards).reverse();
  return (
    <Node name={`Grade${grade}`} size={[610, 140]}>
      <Ground src={isReached ? "image/kit/row_orange" : "image/kit/row"} />
      <Sprite src={getGradeIcon(grade)} fit={[110, 110]} x={-236} y={2} />
      <Name text={name} anchor={[0, 0.5]} x={-168} y={isReached ? 22 : 2} />
      {isReached && (
        <Name name="Reached" text="ui_pets271" fontSize={26} color={colours.stamp} anchor={[0, 0.5]} x={-170} y={-22} />
      )}
      {cells.map((cell, index) => (
        <Node x={238 - 106 * (cells.length - 1 - index)} scale={0.88}>
          {isReached && <Glow side={164} />}
          <RewardCell data={cell} />
        </Node>
      ))}
    </Node>
  );
}

function BestGrade() {
  const { historyHighGrade: grade, historyHighStage: stage, historyHighStar, historyHighMonth } = smash.Data;
  return (
    <Layout name="Best" type="row" align="center" spacing={4} height={44}>
      <Line text="ui_pets269" color={colours.text} />
      <Name name="BestGrade" string={getGradeName(grade, stage)} fontSize={30} color={colours.orangeEdge} />
      {isKing(grade) && [
        <Sprite src={mainImage("icon_star1")} />,
        <Name string={String(historyHighStar)} fontSize={30} />,
      ]}
      <Line string={`（${i18n.t("ui_pets273", { 1: historyHighMonth })}）`} />
    </Layout>
  );
}

/** What each grade earns at the end of the season. */
export class PetSmashRewardView extends BaseView {
  private title!: Label;
  /**
   * Made once and kept: `render` places it in the dialog, and `draw` only changes what it holds.
   */
  private body = <Layout type="column" align="center" spacing={16} />;

  override readonly record = seasonRecord;

  override render() {
    return (
      <Dialog titleRef={(title) => (this.title = title)} width={700} spacing={16} onClose={() => this.close()}>
        {this.body}
        <Line text="ui_pets270" fontSize={24} align="center" maxWidth={620} />
      </Dialog>
    );
  }

  override draw() {
    // Has to come first, as the month, the rows and `BestGrade` all read `smash.Data`.
    refreshData(seasonRecord.value);
    const { month, seasonRewards } = smash.Data;
    this.title.string = i18n.t("ui_pets272", { 1: month });
    // The body outlives a redraw, so without this a second draw would add another grade line and
    // list below the first.
    this.body.removeChildren();
    this.body.add(<BestGrade />);
    this.body.add(
      <Scroll width={650} most={810} spacing={8}>
        {seasonRewards.map((row) => (
          <PetSmashRewardItem row={row} />
        ))}
      </Scroll>,
    );
  }
}
