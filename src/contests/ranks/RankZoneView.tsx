/*
 * Shows the output and pet score rankings, for the player's zone or all zones, under a header with
 * a countdown. Both tab groups feed `RankLists`, which holds the chosen pair and its reply. `draw`
 * reads them from there and renews tabs, dots, countdown, list and scenery. Like buttons in the
 * rows reach the dots through an event, without a full redraw.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { Caption, colours, Dot, Line, Name, Panel, Rays, Tabs } from "#core/kit/index.ts";
import { ComIconBubbleClick } from "#core/kit/info/ComIconBubbleClick.ts";
import { Ranking } from "#core/kit/ranks/Ranking.tsx";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTimeUnit } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node, RichText, Skeleton, Sprite, type ToggleGroup, use } from "#engine";
import { RankLists } from "./RankLists.ts";
import { hasLikeLeft, RankZoneItem } from "./RankZoneItem.tsx";
import { rankTypes, type ScoreType, scoreTypes } from "./RankZoneM.ts";
import { listBetween, listWidth, MayorRow, ownHead, scoreText, ZoneTabs } from "./rankParts.tsx";
import type { RankEntry, RankZoneReply } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    RankZoneView: { data: RankZoneReply; scoreType: ScoreType };
  }
}

const listedPlaces = 50;

/** The rankings of output and pet score, in the player's zone and over all zones. */
export class RankZoneView extends BaseView<"RankZoneView"> {
  private lists!: RankLists<ScoreType>;
  /**
   * When the countdown ends, the header text is written once more and changes to the opened
   * wording.
   */
  private opening = new Deadline({ owner: this, onEnd: () => this.showTopDesc() });
  private eTopDesc!: RichText;
  private scenery!: Node;
  private zoneTabs!: ToggleGroup;
  private scoreTabs!: ToggleGroup;
  /**
   * The own row has a layout of its own, so the list gets the marker "own" and `renderOwnRow`
   * takes the values from the current reply.
   */
  private ranking!: Ranking<RankEntry | "own">;

  /**
   * Sent by the like button after it has stored the new counts, so the dots follow a like at once.
   */
  override readonly handlers = { [EventConst.RefreshRankZoneToggleRed]: this.refreshRedDot };

  override render() {
    return (
      <Panel title="ui_rank1" onBack={() => this.close()}>
        <Sprite src="image/rankZone/header" margins={{ centerX: 0, top: 8 }}>
          <Node ref={(node) => (this.scenery = node)} />
          <Sprite src="image/kit/pill" size={[420, 44]} y={-80}>
            <RichText name="eTopDesc" ref={(text) => (this.eTopDesc = text)} fontSize={24} color={colours.white} />
          </Sprite>
        </Sprite>
        <ZoneTabs
          margins={{ centerX: 0, top: 238 }}
          ref={(group) => (this.zoneTabs = group)}
          onSelect={(rankType) => this.lists.select({ rankType })}
        />
        <Ranking<RankEntry | "own">
          ref={(ranking) => (this.ranking = ranking)}
          {...listBetween(332, 116)}
          row={(entry) => (entry === "own" ? this.renderOwnRow() : this.renderRow(entry))}
        />
        <Tabs
          name="ScoreTabs"
          names={["rankzone05", "rankzone06"]}
          dots={[false, false]}
          width={listWidth}
          margins={{ centerX: 0, bottom: 20 }}
          ref={(group) => (this.scoreTabs = group)}
          onSelect={(index) => this.lists.select({ scoreType: scoreTypes[index] })}
        />
      </Panel>
    );
  }

  override onOpen() {
    const { data, scoreType } = this.data;
    this.lists = new RankLists(this, scoreType, data, {
      // A reply may come after the view has closed, when its nodes can no longer be drawn.
      onChange: () => this.isValid && this.draw(),
      onFail: () => this.isValid && this.selectTabs(),
    });
  }

  /**
   * An arrow function, because `schedule` receives it without its object.
   */
  private showTopDesc = () => {
    const { left } = this.opening;
    // `left` is in seconds and the formatter takes milliseconds: 90 left is passed as 90000. At 0
    // the other text is used.
    this.eTopDesc.string = left ? i18n.t("rankzone04", { 1: formatTimeUnit(left * 1000) }) : i18n.t("rankzone03");
  };

  private refreshRedDot() {
    // The dots are matched to `scoreTypes` by position, so the names in `ScoreTabs` must keep that
    // order.
    for (const [index, dot] of this.scoreTabs.node.findComponents(Dot).entries()) {
      dot.count = hasLikeLeft(scoreTypes[index]!);
    }
  }

  /**
   * Also called when a list fails to load, to undo the tab movement of the tap.
   */
  private selectTabs() {
    this.zoneTabs.selected = rankTypes.indexOf(this.lists.rankType);
    this.scoreTabs.selected = scoreTypes.indexOf(this.lists.scoreType);
  }

  override draw() {
    const { rankType, scoreType, reply } = this.lists;
    this.selectTabs();
    this.refreshRedDot();
    // The timer is needed just while the start lies ahead; once it is over the text no longer
    // changes.
    if (!this.opening.set(reply.remainBeginCompeteSecond, reply).isOver) this.schedule(this.showTopDesc, 1);
    // Called directly as well, so the text is right at once and also when no timer was set.
    this.showTopDesc();
    this.ranking.show(reply.list, { own: "own", of: `${rankType} ${scoreType}` });
    // Built anew, since the prize depends on the reply's frame and on the score type, and the
    // total ranking shows champions in its place.
    this.scenery.removeChildren();
    this.scenery.add(
      rankType === "zone" ? (
        <Prize frame={reply.rewardAvatar} scoreType={scoreType} />
      ) : (
        <Skeleton name="ePeopleNode" src="spine/rankZone/champions" animation="idle" y={20} />
      ),
    );
  }

  private renderRow(entry: RankEntry) {
    const { rankType, scoreType } = this.lists;
    // Rows of the total ranking get no like button, whatever their place.
    return <RankZoneItem entry={entry} scoreType={scoreType} isZone={rankType === "zone"} />;
  }

  private renderOwnRow() {
    const { reply, rankType, scoreType } = this.lists;
    const isOutput = scoreType === "speed";
    // Places 1 to 50 count as listed. 0 means no score and 51 lies beyond the list, so both show
    // the other text.
    const isListed = reply.myRank > 0 && reply.myRank <= listedPlaces;
    return (
      <MayorRow player={ownHead()} rank={reply.myRank} score={scoreText(reply.myScore, isOutput)}>
        <Line name="eRankInfoLabel" text={isOutput ? "rankzone08" : "rankzone07"} fontSize={24} />
        <Name
          name="Listed"
          active={rankType === "zone" || Global.language !== "zh"}
          text={isListed ? "tips37" : "ui_rank2"}
          fontSize={26}
          color={isListed ? colours.stamp : colours.short}
        />
      </MayorRow>
    );
  }
}

/** The avatar frame that a listed place wins, between cheering people or pets; a tap explains it. */
const Prize = ({ frame, scoreType }: { frame: number; scoreType: ScoreType }) => (
  <Node name="eRewardNode" y={28}>
    <Rays side={230} />
    <Skeleton src={scoreType === "speed" ? "spine/rankZone/people" : "spine/rankZone/pets"} animation="idle" />
    <Sprite src="image/rankZone/trophy" y={10} />
    <Sprite
      name="eRewardIcon"
      src={`image/comIcon/comIcon_avatarFrame${frame}`}
      y={10}
      components={[use(ComIconBubbleClick, { data: `avatarFrame${frame}` })]}
    />
    <Caption text="rankzone010" y={-62} fontSize={28} outlineColor={colours.orangeEdge} />
  </Node>
);
