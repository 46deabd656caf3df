/*
 * Shows the running contest and, when its aid is above 0, the rewarding one as two tappable cards
 * in a panel. On each draw the contests come from contestOf, both deadlines are set and the nearer
 * one arms a shared timer whose end reads the dashboard record again. The cards are then rebuilt
 * from scratch, also whenever a red tip event arrives. Place and dot are sent on as events, which
 * is how the button on the main screen learns of them. Tapping a card, or the button on it, opens
 * the info view for that card's type.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, ComHead, colours, Dot, Fit, Ground, Line, Panel, TextButton } from "#core/kit/index.ts";
import { RankBadge } from "#core/kit/ranks/RankRow.tsx";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, Layout, Node, type NodeProps, Sprite, use } from "#engine";
import { PlayerInfoFrom } from "#social/card/PlayerInfoFrom.ts";
import { EndClock } from "./EndClock.tsx";
import { showLimitRankInfoView } from "./LimitRankCtl.ts";
import { contestOf, dashboard, LimitRankViewType, limitRankImages, placeText, scoreText } from "./LimitRankM.ts";
import type { LimitRankContest, LimitRankEntry } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /**
     * A dot that is missing, null or 0 leaves the decision to the contest's own dot.
     */
    RefreshLimitRankViewRedTip: { runningDot?: number | null; rewardDot?: number | null };
  }
}

/**
 * Pulled out as constants so that they can serve as computed keys in the tables below, which
 * card() then indexes by type.
 */
const { Running, Reward } = LimitRankViewType;

const looks = {
  [Running]: { badge: "limit_rank02", ends: "limit_rank07", outlineColor: colours.blueEdge },
  [Reward]: { badge: "limit_rank10", ends: "limit_rank24", outlineColor: colours.purpleEdge },
} as const;

/** The running contest, and the one whose prizes are being paid. */
export class LimitRankView extends BaseView {
  override readonly record = dashboard;
  private cards = <Layout type="column" align="center" spacing={24} width={700} margins={{ centerX: 0, top: 24 }} />;
  /** Fills the room of the second card while there is none. */
  private podium = <Sprite src={`${limitRankImages}stage`} size={[750, 620]} margins={{ centerX: 0, bottom: 0 }} />;
  /**
   * Held by the view and not by the cards: showCards throws the cards away on every red tip, while
   * these are set in draw and handed to each new EndClock.
   */
  private ends = { [Running]: new Deadline(), [Reward]: new Deadline() };
  /** One for both cards, which may end in the same second. */
  private firstEnd = new Deadline({ owner: this, onEnd: () => dashboard.read() });

  override readonly handlers = { [EventConst.RefreshLimitRankViewRedTip]: this.showCards };

  override render() {
    return (
      <Panel title="limit_rank21" onBack={() => this.close()}>
        {this.podium}
        {this.cards}
      </Panel>
    );
  }

  override draw() {
    const [running, rewarding] = [contestOf(Running), contestOf(Reward)];
    // Both deadlines must be set before showCards runs, since the cards built there take their
    // clocks from them.
    this.ends[Running].set(running.endRemain, running);
    // A rewarding contest with an aid of 0 or less may still carry an endRemain; passing 0 keeps
    // it out of the minimum below.
    this.ends[Reward].set(rewarding.aid > 0 ? rewarding.endRemain : 0, rewarding);
    // Zeros are dropped before the minimum is taken. With 500 seconds left for the running contest
    // and no rewarding one, the values are 500 and 0, and the timer gets 500; unfiltered it would
    // get 0.
    const left = Object.values(this.ends)
      .map((end) => end.left)
      .filter(Boolean);
    this.firstEnd.set(left.length ? Math.min(...left) : 0);
    // Sent on every draw, so the place kept for the main screen button follows each fresh reply.
    EventCenter.dispatchEvent(EventConst.RefreshLimitRankMainViewRank, running.myRank);
    this.showCards();
  }

  /**
   * Serves both as the event handler and as the last step of draw, which passes nothing and so
   * relies on the empty default.
   */
  private showCards({ runningDot, rewardDot }: { runningDot?: number | null; rewardDot?: number | null } = {}) {
    const [running, rewarding] = [contestOf(Running), contestOf(Reward)];
    // A passed dot counts when it is not 0. With runningDot 1 and running.dot 0 the card is lit;
    // with runningDot 0 and running.dot 1 it is lit too, so putting a dot out needs a change in
    // the contest itself.
    const dots = [runningDot || running.dot, rewardDot || rewarding.dot] as const;
    this.podium.active = !(rewarding.aid > 0);
    this.cards.removeChildren();
    this.cards.add(this.card(Running, running, dots[0] > 0));
    if (rewarding.aid > 0) this.cards.add(this.card(Reward, rewarding, dots[1] > 0));
    // Sent for false as well, which is what puts out the dot on the main screen button when
    // neither card is lit.
    EventCenter.dispatchEvent(EventConst.RefreshLimitRankOpenBtnRedTip, dots[0] + dots[1] > 0);
  }

  private card(type: LimitRankViewType, contest: LimitRankContest, isLit: boolean) {
    const { badge, ends, outlineColor } = looks[type];
    const open = () => showLimitRankInfoView(type);
    const left = { outlineColor, anchor: [0, 0.5] as [number, number], x: -314 };
    // The dot means a prize on the rewarding card alone. A lit running card shows the dot but
    // keeps the orange button and its usual text.
    const hasPrize = type === Reward && isLit;
    // The leaders are centred on the second one: x is 218 * (index - 1), giving -218, 0 and 218
    // for the first three, so the row suits a list of three.
    return (
      <Node name={`Card_${type}`} size={[700, 540]} components={[use(Button, { onClick: open, pressedScale: 0.98 })]}>
        <Ground src={`${limitRankImages}card_${type}`} />
        <Caption {...left} name="Title" string={contest.title} fontSize={44} y={212} />
        <Sprite src="image/kit/level_plate" size={[140, 48]} x={252} y={214}>
          <Caption text={badge} fontSize={26} outlineColor={colours.orangeEdge} y={1} />
        </Sprite>
        <EndClock {...left} text={ends} deadline={this.ends[type]} y={158} />
        {contest.list.map((leader, index) => (
          <LimitRankMainItem data={leader} type={type} x={218 * (index - 1)} y={-6} />
        ))}
        {contest.list.length === 0 && <Caption text="limit_rank06" outlineColor={outlineColor} />}
        <Caption {...left} name="Place" string={i18n.t("limit_rank05") + placeText(contest.myRank)} y={-172} />
        <Caption {...left} name="Score" string={scoreText(contest)} y={-218} components={[use(Fit, { width: 400 })]} />
        <TextButton
          name="BtnOpen"
          text={hasPrize ? "limit_rank11" : "limit_rank08"}
          colour={hasPrize ? "green" : "orange"}
          size={[210, 88]}
          x={216}
          y={-196}
          onClick={open}
        />
        <Dot count={isLit} x={310} y={-158} />
      </Node>
    );
  }
}

/** One of a contest's leaders. */
const LimitRankMainItem = ({ data, type, ...place }: NodeProps & { data: LimitRankEntry; type: LimitRankViewType }) => (
  <Sprite name="LimitRankMainItem" src={`${limitRankImages}limitRankView/${type}_bg`} {...place}>
    <ComHead from={PlayerInfoFrom.FromRank} data={{ ...data, uid: data.uid === LoginData.uid ? 0 : data.uid }} y={46} />
    <RankBadge rank={data.rank} scale={0.8} x={-66} y={92} />
    <Line string={data.name} color={colours.text} align="center" size={[180, 36]} overflow="cut" y={-42} />
    <Caption string={formatNum(data.score)} outlineColor={colours.orangeEdge} y={-84} />
  </Sprite>
);
