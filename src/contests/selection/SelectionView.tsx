/*
 * Presents a running or joinable issue of the town selection and lets the player pay to join it.
 * The issue comes either as the view's data, which draw passes to take, or from a request in
 * onOpen, whose reply goes to turnTo. All content is built by take, which picks the terms or the
 * ranking by status and starts the count-down that closes the view. Joining submits the entry and
 * passes the reply to take again, so the same dialog changes from terms to ranking.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { submit } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { colours, Dialog, Field, Ground, IconButton, Line, Name, TextButton, TimeLabel } from "#core/kit/index.ts";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { RankBadge } from "#core/kit/ranks/RankRow.tsx";
import { HttpServer } from "#core/net/HttpServer.ts";
import { tgaLog } from "#core/net/logs.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Layout, Node, Sprite, use } from "#engine";
import { SelectionStatus } from "./enter.ts";
import { paperTitles } from "./papers.ts";
import { Figure, Paper } from "./pieces.tsx";
import type { SelectionMember, SelectionShowReply } from "./wire.ts";

/**
 * Undefined is allowed because the view can open without an issue; onOpen then asks for one.
 */
declare module "#core/feature.ts" {
  interface Views {
    SelectionView: SelectionShowReply | undefined;
  }
}

/**
 * Horizontal positions shared by the ranking's headings and its rows, so that both stay aligned
 * when one is changed.
 */
const columns = { rank: -222, name: -170, score: 70, gold: 204 };
const perMinute = (speed: number) => <Name text="ui_selection10" values={{ 1: formatNum(speed) }} fontSize={30} />;

const SelectionItem = ({ name, score, rewardGold }: SelectionMember, rank: number, isSelf: boolean) => (
  <Node name="SelectionItem" size={[540, 88]}>
    <Ground src={`image/comRank/row_${isSelf ? "own" : "plain"}`} />
    <RankBadge rank={rank} scale={0.8} x={columns.rank} y={2} />
    <Line string={name} color={colours.text} size={[170, 36]} overflow="cut" anchor={[0, 0.5]} x={columns.name} y={2} />
    <Name string={formatNum(score)} fontSize={26} x={columns.score} y={2} />
    <Name string={formatNum(rewardGold)} fontSize={26} color={colours.yellowEdge} x={columns.gold} y={2} />
  </Node>
);

/** An issue of the town selection: its terms until the player has joined, then its ranking. */
export class SelectionView extends BaseView<"SelectionView"> {
  private content = <Layout type="column" align="center" spacing={18} width={580} components={[use(MenuCover)]} />;
  private closeButton = (
    <IconButton
      kind="close"
      name="BtnClose"
      margins={{ right: -24, top: -24 }}
      onClick={() => this.leave("newspaper_close")}
    />
  );
  private issue?: SelectionShowReply;
  /**
   * Serves both phases: take sets it to the time left for joining or to the time left in the
   * contest. Either way its end closes the view, and as the view owns it, the callback waits while
   * the view is hidden.
   */
  private issueEnd = new Deadline({ owner: this, onEnd: () => this.close() });

  override render() {
    return (
      <Dialog title="ui_selection1">
        {this.content}
        {this.closeButton}
      </Dialog>
    );
  }

  override onOpen() {
    // An issue that was passed in is drawn by draw, so asking again would be a needless request.
    if (this.data) return;
    const show = (reply: SelectionShowReply) => this.isValid && this.turnTo(reply);
    HttpServer._ins.getReq(ServerMsg.selection_show, {}, show, () => this.close());
  }

  override draw() {
    if (this.data) this.take(this.data);
  }

  override onEffectComplete() {
    services.showGuide?.(GuideEventType.GuideUnlockSelection, 2);
  }

  /**
   * Can run several times in one view, so it replaces the content instead of adding to it. The
   * record is refreshed before the validity check, since a reply to joining matters even if the
   * view has gone by then.
   */
  private take(issue: SelectionShowReply) {
    DataProxy.refreshSelection(issue, true);
    if (!this.isValid) return;
    const hasJoined = issue.status === SelectionStatus.running;
    const seconds = hasJoined ? issue.endRemain : issue.hideRemain;
    // Decided and resting issues have nothing to show here. The test for seconds is needed because
    // Deadline.set with 0 starts nothing and calls no onEnd, so the view would stay open with a
    // finished count-down.
    if (issue.status > SelectionStatus.running || seconds <= 0) return this.close();
    this.issue = issue;
    // Counts from the arrival of the reply, not from this call: 60 seconds drawn 5 seconds after
    // arrival show as 55. Setting it again after joining stops the earlier count first.
    this.issueEnd.set(seconds, issue);
    // Before joining, the player leaves by the cancel button among the terms, which logs a
    // different choice; the ranking has no such button and needs this one.
    this.closeButton.active = hasJoined;
    this.content.removeChildren();
    for (const node of [this.header(issue), ...(hasJoined ? this.ranking(issue) : this.terms(issue))])
      this.content.add(node);
  }

  private header({ level, des }: SelectionShowReply) {
    const left = { anchor: [0, 0.5] as [number, number], x: -76 };
    return (
      <Node size={[580, 196]}>
        <Paper level={level} x={-190} />
        <Name {...left} name="NewsTitle" text={paperTitles[level]} fontSize={40} y={70} />
        <Line {...left} name="NewsTxt" text={des} maxWidth={360} fontSize={24} y={2} />
        <Layout {...left} type="row" align="center" height={40} y={-68}>
          <Line text="ui_selection26" color={colours.text} />
          <TimeLabel
            name="TimeLabel"
            fontSize={26}
            color={colours.short}
            format={formatTimeUnit}
            deadline={this.issueEnd}
          />
        </Layout>
      </Node>
    );
  }

  private terms(issue: SelectionShowReply) {
    const { lastSpeed, firstSpeed, firstReward, joinGold } = issue;
    return [
      <Field name="NodeInfo" spacing={10}>
        <Figure text="selection_last" value={perMinute(lastSpeed)} />
        <Figure text="ui_selection8" value={perMinute(firstSpeed)} />
        <Figure
          text="ui_selection9"
          value={<Name string={formatNum(firstReward.gold)} fontSize={30} color={colours.yellowEdge} />}
        />
      </Field>,
      <Layout type="row" align="center" spacing={8} height={44}>
        <Line text="ui_selection34" />
        <Sprite src={getRewardObj("gold").icon} fit={[40, 40]} />
        <Name name="BtnGoldLabel" string={formatNum(joinGold)} fontSize={30} />
      </Layout>,
      <Layout type="row" align="center" spacing={24} height={96}>
        <TextButton
          name="BtnCancel"
          ref={(button) => (button.sound = "normal_close_btn")}
          text="ui_selection27"
          colour="blue"
          onClick={() => this.leave("newspaper_wait")}
        />
        <TextButton
          name="BtnJoin"
          ref={(button) => (button.sound = null)}
          text="ui_selection28"
          onClick={() => this.join(issue)}
        />
      </Layout>,
    ];
  }

  private ranking({ members, myRank }: SelectionShowReply) {
    // Assigned by the ref while the field below is built, so it must not be used before that.
    let list!: Ranking<SelectionMember>;
    const field = (
      <Field name="NodeList" spacing={4}>
        <Node size={[540, 40]}>
          <Line text="ui_selection22" fontSize={24} x={columns.rank} />
          <Line text="ui_selection23" fontSize={24} anchor={[0, 0.5]} x={columns.name} />
          <Line text="ui_selection24" fontSize={24} x={columns.score} />
          <Line text="ui_selection25" fontSize={24} x={columns.gold} />
        </Node>
        <Ranking<SelectionMember>
          name="PlayerList"
          ref={(ranking) => (list = ranking)}
          size={[540, 568]}
          rowHeight={88}
          row={(member, index) => SelectionItem(member, index + 1, index + 1 === myRank)}
        />
      </Field>
    );
    // Ranks begin at 1 and indexes at 0: with myRank 3 the list is given index 2, and the row of
    // index 2 compares 3 with myRank and is drawn as the player's own.
    list.show(members, { index: myRank - 1 });
    return [field];
  }

  private join({ joinGold }: SelectionShowReply) {
    const canPay = LoginData.gold >= joinGold;
    // The join button has its own sound set to null, because the right sound depends on the gold.
    // Having exactly the price is enough.
    SoundManager._ins.playEffect(canPay ? SoundType.normal_btn : SoundType.money_not_enough);
    // Its `speed` is the one that counts in the contest.
    if (canPay) submit(ServerMsg.selection_start, {}, { except: ["speed"], onReply: (reply) => this.take(reply) });
    else TipDefeat.show(i18n.t("ui_selection33"));
  }

  /**
   * Logs the grade under the way of leaving, such as newspaper_wait with B. Closing by the
   * count-down or after a failed request calls close directly and logs nothing here.
   */
  private leave(how: "newspaper_wait" | "newspaper_close") {
    tgaLog("newspaper", { [how]: this.issue?.level });
    this.close();
  }
}
