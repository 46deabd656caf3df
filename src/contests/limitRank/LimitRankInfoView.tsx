/*
 * Shows one contest of the dashboard, in its running or its reward phase. The contest is looked up
 * in the shared record on each use, so draw and the claim's reply work on the same object. draw
 * refills the header, the current tab and the footer and sets the box; the ranking alone is
 * requested separately, when its tab is shown. The box's dot travels by event: a claim sends
 * RefreshLimitRankInfoViewBox, and showBox stores the value and passes it on to the main ranking
 * view.
 */
import { Deadline } from "#core/data/Deadline.ts";
import type { Flag } from "#core/data/wire.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { ComRewardType } from "#core/flows/ViewManager.ts";
import { ClaimButton } from "#core/kit/claims/ClaimButton.tsx";
import {
  Caption,
  colours,
  Dot,
  Fit,
  Ground,
  Line,
  Name,
  Panel,
  Rays,
  RewardCell,
  Tabs,
  TextButton,
} from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { RankBadge } from "#core/kit/ranks/RankRow.tsx";
import { fetching, Retry } from "#core/net/Retry.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Button, Node, Skeleton, use } from "#engine";
import { listWidth, MayorRow } from "../ranks/rankParts.tsx";
import { EndClock } from "./EndClock.tsx";
import { showLimitRankRewardView } from "./LimitRankCtl.ts";
import {
  contestOf,
  dashboard,
  LimitRankType,
  LimitRankViewType,
  limitRankImages,
  placeText,
  scoreText,
} from "./LimitRankM.ts";
import type { LimitRankEntry, LimitRankRankReward } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    LimitRankInfoView: { type: LimitRankViewType };
  }
  interface Events {
    RefreshLimitRankInfoViewBox: Flag;
  }
}

const rowSize: [number, number] = [listWidth, 140];
/**
 * Indexed by place minus one, so entry 0 belongs to first place.
 */
const podium = [
  { text: "limit_rank27", color: colours.yellowEdge },
  { text: "limit_rank28", color: colours.blueEdge },
  { text: "limit_rank29", color: colours.orangeEdge },
] as const;
/**
 * The statuses that the footer tells apart; those below missed show nothing there.
 */
const endReward = { missed: 2, ready: 3, claimed: 4 };

/**
 * Draws the prize for a range of places. The range's last place decides the look: [1, 1] finds
 * podium[0] and gets a badge and its own ground, while [4, 10] finds nothing at index 9 and reads
 * "4-10" on ground 0. Rewards are set from the right: three stand at x 46, 158 and 270.
 */
function LimitRankInfoRewardItem({ rankRange: [first, last], rewardsList }: LimitRankRankReward) {
  const words = podium[last - 1] ?? { text: "limit_rank30", values: { 1: `${first}-${last}` } };
  return (
    <Node size={rowSize}>
      <Ground src={`${limitRankImages}limitRankInfoView/limit_rank_item_bg${podium[last - 1] ? last : 0}`} />
      {podium[last - 1] && <RankBadge rank={last} x={-286} />}
      <Name
        {...words}
        fontSize={32}
        anchor={[0, 0.5]}
        x={podium[last - 1] ? -226 : -316}
        components={[use(Fit, { width: 240 })]}
      />
      {rewardsList.map(({ type, val }, index) => (
        <RewardCell data={{ type, cnt: val }} scale={0.9} x={270 - 112 * (rewardsList.length - 1 - index)} y={2} />
      ))}
    </Node>
  );
}

/** One contest: the prizes by place, the ranking, the stage rewards' box and, after its end, the prize. */
export class LimitRankInfoView extends BaseView<"LimitRankInfoView"> {
  /**
   * Naming the dashboard as the view's record is also why draw has to cope with a contest that has
   * changed or gone.
   */
  override readonly record = dashboard;
  /**
   * Header and footer are fixed frames whose children are thrown away and built anew on a redraw.
   */
  private header = <Node size={[listWidth, 250]} margins={{ centerX: 0, top: 16 }} />;
  private footer = <Node name="Footer" size={[listWidth, 110]} margins={{ centerX: 0, bottom: 24 }} />;
  private prizePage!: Node;
  private prizes!: BaseList<LimitRankRankReward>;
  private ranking!: Ranking<LimitRankEntry>;
  private box!: Skeleton;
  private boxDot!: Dot;
  /**
   * Reads the contest's id on each attempt, so a retry after a change of contest asks for the new
   * one. A reply that comes after the view has closed is dropped by the isValid test.
   */
  private players = new Retry((ended) => {
    const { aid } = this.contest;
    const show = ({ list }: { list: LimitRankEntry[] }) => this.isValid && this.ranking.show(list, { of: aid });
    fetching(ServerMsg.limit_rank_show_players, { aid }, show)(ended);
  }, this);
  /**
   * Kept across redraws, so new data does not throw the player back to the first tab.
   */
  private tab = 0;
  /**
   * The contest drawn last; 0 means that nothing has been drawn yet.
   */
  private aid = 0;

  override readonly handlers = { [EventConst.RefreshLimitRankInfoViewBox]: this.showBox };

  private get contest() {
    return contestOf(this.data.type);
  }

  private get isRunningPhase() {
    return this.data.type === LimitRankViewType.Running;
  }

  override render() {
    // Prize page and ranking share the same room, since showTab activates one and hides the other.
    const room = { left: 20, right: 20, top: 376, bottom: 146 };
    this.prizePage = (
      <Node margins={room}>
        <Line text="limit_rank14" margins={{ centerX: 0, top: 0 }} />
        <BaseList<LimitRankRankReward>
          ref={(list) => (this.prizes = list)}
          item={listRow(rowSize, LimitRankInfoRewardItem)}
          spacing={10}
          margins={{ left: 0, right: 0, top: 46, bottom: 0 }}
        />
      </Node>
    );
    return (
      <Panel title="limit_rank21" onBack={() => this.close()}>
        {this.header}
        <Tabs
          name="Tabs"
          names={["limit_rank12", "limit_rank13"]}
          width={listWidth}
          margins={{ centerX: 0, top: 280 }}
          onSelect={(index) => this.showTab(index)}
        />
        {this.prizePage}
        <Ranking<LimitRankEntry>
          name="Ranking"
          ref={(ranking) => (this.ranking = ranking)}
          row={(entry) => this.rankRow(entry)}
          empty="limit_rank06"
          margins={room}
        />
        {this.footer}
      </Panel>
    );
  }

  /**
   * Runs again whenever the view is redrawn, so it must not assume that the contest is still the
   * one shown before.
   */
  override draw() {
    const { aid } = this.contest;
    // Its time to claim is over.
    if (!(aid > 0)) return this.close();
    // The stage reward view belongs to the former contest, so it goes when the id changes. On the
    // first draw this.aid is 0 and the step is skipped.
    if (this.aid && aid !== this.aid) UIView._ins.destroyView(ViewType.LimitRankRewardView);
    this.aid = aid;
    this.showHeader();
    this.showTab(this.tab);
    this.showFooter();
    // Comes after showHeader, which creates the box and its dot anew.
    this.showBox(this.contest.dot);
  }

  /**
   * Rebuilds the card for the phase: a running contest has a button that leads to its task, a
   * rewarding one has rays and the time left to claim. The refs to the box and its dot are
   * replaced here, so the old ones must not be used afterwards.
   */
  private showHeader() {
    const { contest, isRunningPhase } = this;
    const outlineColor = isRunningPhase ? colours.blueEdge : colours.purpleEdge;
    const left = { outlineColor, anchor: [0, 0.5] as [number, number], x: -314 };
    this.header.removeChildren();
    this.header.add(<Ground src={`${limitRankImages}card_${this.data.type}`} />);
    this.header.add(
      <Node>
        {!isRunningPhase && <Rays side={260} x={240} y={14} />}
        <Caption {...left} string={contest.title} fontSize={40} y={76} />
        <Caption
          {...left}
          string={`${i18n.t("limit_rank05")}${placeText(contest.myRank)}  ${scoreText(contest)}`}
          fontSize={26}
          y={22}
          components={[use(Fit, { width: 460 })]}
        />
        {isRunningPhase ? (
          <TextButton
            name="BtnGoto"
            string={contest.scoreKey}
            colour="orange"
            isSmall
            size={[280, 72]}
            x={-176}
            y={-54}
            onClick={() => DataProxy.gotoAimNew(contest.goto)}
          />
        ) : (
          <EndClock {...left} text="limit_rank24" deadline={new Deadline().set(contest.endRemain, contest)} y={-44} />
        )}
        <Node name="BtnBox" size={[160, 200]} x={240} components={[use(Button, { onClick: () => this.openStages() })]}>
          <Skeleton ref={(box) => (this.box = box)} src="spine/limitRank/box" y={-44} />
          <Dot ref={(mark) => (this.boxDot = mark)} x={56} y={64} />
          <Caption text="limit_rank17" outlineColor={outlineColor} fontSize={28} y={-72} />
        </Node>
      </Node>,
    );
  }

  /**
   * Switches the tab and loads its content; draw also calls it to refresh the current one.
   */
  private showTab(index: number) {
    this.tab = index;
    this.prizePage.active = index === 0;
    this.ranking.node.active = index === 1;
    // Ends the former attempts before anything else, so that leaving the ranking stops its retries
    // and a return starts a fresh request.
    this.players.stop();
    if (index === 0) this.prizes.replaceAll(this.contest.rankRewards);
    else this.players.start();
  }

  private rankRow(entry: LimitRankEntry) {
    // Only the speed contest has a score icon, that of gold; the others show the bare number.
    const scoreIcon = this.contest.type === LimitRankType.speed ? getRewardObj("gold").icon : undefined;
    return <MayorRow player={entry} rank={entry.rank} score={formatNum(entry.score)} scoreIcon={scoreIcon} />;
  }

  private showFooter() {
    const { myRank } = this.contest;
    // For -1, placeText returns words instead of a number, so the prefix that goes before a place
    // is left out.
    const place = (myRank === -1 ? "" : i18n.t("limit_rank15")) + placeText(myRank);
    this.footer.removeChildren();
    this.footer.add(<Ground src="image/comRank/row_own" />);
    this.footer.add(<Name name="OwnPlace" string={place} fontSize={30} anchor={[0, 0.5]} x={-320} />);
    const end = this.footerEnd();
    if (end) this.footer.add(end);
  }

  /**
   * Chooses the footer's right side. While the contest runs it is the player's score. Afterwards 2
   * gives the line for a missed prize, 3 a button to claim it, 4 the same button as claimed, and a
   * lower status nothing.
   */
  private footerEnd() {
    const { endRewardStatus } = this.contest;
    const right = { fontSize: 28, anchor: [1, 0.5] as [number, number], x: 320 };
    if (this.isRunningPhase)
      return <Name {...right} string={scoreText(this.contest)} components={[use(Fit, { width: 400 })]} />;
    if (endRewardStatus === endReward.missed) return <Line {...right} text="limit_rank23" />;
    if (endRewardStatus < endReward.ready) return null;
    const state = endRewardStatus === endReward.claimed ? "claimed" : "ready";
    return <ClaimButton state={state} texts={{ ready: "ui_online3" }} x={250} onClaim={() => this.claimPrize()} />;
  }

  /**
   * Shows whether stage rewards wait in the box. It is both the event's handler and the last step
   * of draw, so both ways leave the box, the record and the main view in agreement.
   */
  private showBox(dot: Flag) {
    const { isRunningPhase } = this;
    // The box is lit only in the running phase; a dot in the reward phase is stored and passed on
    // but does not change the box.
    const isFull = isRunningPhase && dot > 0;
    this.box.play(isFull ? "loop" : "still", { loop: true });
    this.boxDot.count = isFull;
    // Written back to the record, so the next draw, which starts from contest.dot, shows the same
    // state.
    this.contest.dot = dot;
    // The null marks the phase that this view knows nothing about, as opposed to a dot of 0.
    const dots = isRunningPhase ? { runningDot: dot, rewardDot: null } : { runningDot: null, rewardDot: dot };
    EventCenter.dispatchEvent(EventConst.RefreshLimitRankViewRedTip, dots);
  }

  private openStages() {
    // Stage rewards can be looked at only while the contest runs; later a tap on the box brings a
    // toast.
    if (this.isRunningPhase) return showLimitRankRewardView(this.contest.aid);
    TipDefeat.show(i18n.t("slingshot23"));
  }

  private claimPrize() {
    claim(
      ServerMsg.limit_rank_got_end_rewards,
      {},
      {
        style: ComRewardType.comReward1,
        // The status goes into the record even if the view has closed, so a later opening shows
        // the prize as claimed. Only the footer needs a view that is still valid. The dot goes out
        // last and reaches showBox by the event.
        onReply: ({ endRewardStatus, dot }) => {
          this.contest.endRewardStatus = endRewardStatus;
          if (this.isValid) this.showFooter();
          EventCenter.dispatchEvent(EventConst.RefreshLimitRankInfoViewBox, dot);
        },
      },
    );
  }
}
