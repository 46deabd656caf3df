/*
 * Shows what a race can bring: three prize boxes that only open a tip, and a grid of score boxes
 * to claim. stateOf works out a box's state from balloon.Data, and this state picks both the look
 * in renderBox and the answer to a tap in select. A claim's reply replaces the shared list, and an
 * event then makes the view draw itself again. The content is read from balloon.Data, not from
 * data passed on opening.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { Glow } from "#core/kit/effects/Glow.tsx";
import {
  Caption,
  colours,
  Dialog,
  Fit,
  Ground,
  Line,
  Name,
  RewardCell,
  SectionTitle,
  TextButton,
} from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import type { Reply } from "#core/net/wire.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { handleRewardsToArray } from "#core/utils/rewards.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { Button, type Label, Layout, Node, Sprite, use } from "#engine";
import { askAsMember, GuildProxy } from "../../guild.ts";
import { TouchAwayTip } from "../../TouchAwayTip.tsx";
import { balloon, setRaceDot } from "../BalloonGuildProxy.ts";
import { boxPicture, racePicture, scoreIcon } from "../pictures.ts";
import type { RaceScoreReward } from "../wire.ts";
import { listWidth } from "./pieces.tsx";

const cellSize: [number, number] = [200, 160];
const rewardsInTip = 3;

/**
 * The order of the checks decides. A box already got stays claimed whatever the grade. The grade
 * comes before the score, so a box with unlockGrade 4 is locked at gradeForRank 3 even when the
 * score is high enough. In an open grade the exact score is enough: for a box at 500, 500 is ready
 * and 499 is ahead.
 */
function stateOf({ got, score, unlockGrade }: RaceScoreReward) {
  if (got) return "claimed";
  if (balloon.Data.gradeForRank < unlockGrade) return "locked";
  return balloon.Data.score >= score ? "ready" : "ahead";
}

/**
 * Picture names under image/kit. This table and captions need a key for each state that stateOf
 * can return.
 */
const grounds = { claimed: "row_green", locked: "row_grey", ready: "row_orange", ahead: "row" };

const captions = {
  claimed: () => <Caption text="guildMatch61" fontSize={26} color={colours.stamp} outlineWidth={0} />,
  ready: () => <Caption text="guildMatch46" fontSize={28} outlineColor={colours.orangeEdge} />,
  // With unlockGrade 4, a guild at grade 3 reads the name of the grade. A guild already at grade 4
  // whose gradeForRank is still 3 reads the next-race text, because stateOf locks by gradeForRank.
  locked: ({ rankName, unlockGrade }: RaceScoreReward) => (
    <Line
      // A promotion counts from the next race on.
      text={balloon.Data.grade < unlockGrade ? rankName : "guildMatch_nextRace"}
      fontSize={22}
      color={colours.text}
      components={[use(Fit, { width: 182 })]}
    />
  ),
  ahead: ({ score }: RaceScoreReward) => (
    <Layout type="row" align="center" spacing={4} height={36}>
      <Sprite src={scoreIcon} fit={[34, 34]} />
      <Name string={String(score)} fontSize={28} />
    </Layout>
  ),
};

/**
 * The cast on the name's text is needed because place is a plain number here; render passes only
 * 1, 2 and 3.
 */
function PrizeBox({ place, x }: { place: number; x: number }) {
  const onClick = () => TipSuccess.show(i18n.t("guildMatch11"));
  return (
    <Node name={`Prize${place}`} size={[180, 160]} x={x} components={[use(Button, { onClick })]}>
      <Sprite src={racePicture(`boxs/prize_${place}`)} y={18} scale={place === 1 ? 1 : 0.85} />
      <Name text={`guildGift${place}` as TextKey} fontSize={26} y={-62} />
    </Node>
  );
}

/**
 * The reply becomes the data of the other view, so that view opens only after the reply has come,
 * and not at all if the request throws.
 */
const showDetails = async () =>
  openView(ViewType.BalloonGuildScoreInfoView, await askAsMember("/guild/race/show-score-contribute", {}));

/** The prizes of the first three, and the score boxes that every member can open. */
export class BalloonGuildRewardView extends BaseView {
  /**
   * claim dispatches this event once the new list is in balloon.Data, and draw then reads it from
   * there.
   */
  override readonly handlers = { [EventConst.BalloonGuildRefreshBoxItem]: this.draw };
  private boxes!: BaseList<RaceScoreReward>;
  private score!: Label;
  private tip!: TouchAwayTip;

  override render() {
    const root = (
      <Dialog title="guildMatch10" width={680} spacing={6} onClose={() => this.hide()}>
        <Node size={[listWidth, 160]}>
          <PrizeBox place={2} x={-204} />
          <PrizeBox place={1} x={0} />
          <PrizeBox place={3} x={204} />
        </Node>
        <Line text="guildMatch47" fontSize={24} />
        <SectionTitle text="guildMatch45" />
        <BaseList<RaceScoreReward>
          name="Boxes"
          ref={(list) => (this.boxes = list)}
          item={listRow(cellSize, (box: RaceScoreReward) => this.renderBox(box))}
          layoutType="grid"
          size={[listWidth, 504]}
          spacingX={10}
          spacingY={10}
        />
        <Node size={[listWidth, 88]}>
          <Line text="guildMatch20" fontSize={28} anchor={[0, 0.5]} x={-300} y={-8} />
          <Name ref={(label) => (this.score = label)} anchor={[0, 0.5]} x={-156} y={-8} />
          <TextButton
            name="BtnDetails"
            text="guildMatch48"
            colour="blue"
            isSmall
            size={[190, 72]}
            x={210}
            y={-8}
            onClick={showDetails}
          />
        </Node>
      </Dialog>
    );
    // Added after the dialog's content, so that the tip comes later in order than the boxes it is
    // shown for.
    root.add(<TouchAwayTip ref={(tip) => (this.tip = tip)} />);
    return root;
  }

  override onOpen() {
    // The scroll belongs here and not in draw, since draw also runs after each claim and would
    // send the player back to the first box.
    this.boxes.scrollToIndex(0);
  }

  override draw() {
    this.boxes.replaceAll(balloon.Data.scoreRewards);
    this.score.string = String(balloon.Data.score);
  }

  /**
   * The look is settled when the cell is built, so a new score or a claim shows only after draw
   * has replaced the list.
   */
  private renderBox(box: RaceScoreReward) {
    const state = stateOf(box);
    // The tap's closure names cell before it is assigned. That works because the closure runs only
    // on a tap, when cell has its value.
    const cell: Node = (
      <Node name={`Box${box.id}`} size={cellSize} components={[use(Button, { onClick: () => this.select(box, cell) })]}>
        <Ground src={`image/kit/${grounds[state]}`} />
        {state === "ready" && <Glow side={140} y={20} />}
        <Sprite src={boxPicture(box.icon, state === "claimed")} y={22} />
        {state === "locked" && <Sprite src="image/kit/lock" fit={[40, 40]} x={44} y={-4} />}
        <Node name="State" y={-46}>
          {captions[state](box)}
        </Node>
      </Node>
    );
    return cell;
  }

  private select(box: RaceScoreReward, cell: Node) {
    // Worked out again at the tap and not taken from the drawn cell, so the answer follows
    // balloon.Data as it is at that moment.
    const state = stateOf(box);
    if (state === "ready") this.claim(box);
    else if (state === "claimed") TipDefeat.show(i18n.t("guildMatch61"));
    else {
      // A locked box and one still ahead show their rewards instead, at most three of them. The
      // row's width counts 112 for a cell and 12 for a gap: three rewards give 3 * 124 - 12 = 360.
      const rewards = handleRewardsToArray(box.rewards).slice(0, rewardsInTip);
      const row = (
        <Layout type="row" align="center" spacing={12} size={[rewards.length * 124 - 12, 117]}>
          {rewards.map((reward) => (
            <RewardCell data={reward} />
          ))}
        </Layout>
      );
      this.tip.show(cell, row);
    }
  }

  /**
   * Nothing is marked as claimed before the server's reply, so the box stays ready if none comes.
   * The list has to be stored before the event goes out, because draw reads it from balloon.Data.
   * The rewards shown at the end are those of the tapped box, not of the reply.
   */
  private claim({ id, rewards }: RaceScoreReward) {
    const onReply = (reply: Reply<"/guild/race/got-score-reward">) => {
      setRaceDot(reply.raceDot);
      balloon.Data.scoreRewards = reply.scoreRewards;
      EventCenter.dispatchEvent(EventConst.BalloonGuildRefreshBoxItem);
      GuildProxy.refreshGuildCoins(reply);
      ViewManager._ins.showGotReward({ rewards });
    };
    submit(ServerMsg.guild_race_got_score_reward, { id }, { onReply });
  }
}
