/*
 * Runs the race map by writing server data into the shared race state and then redrawing bars, sea
 * and balloons from it. A whole reply comes in through draw and a partial update through
 * refreshScore. Taps, the clock and finished tasks arrive as events through the handlers. Pop-ups
 * are queued and shown after the drawing, and while score icons are in the air the climb of the
 * balloons is put off a little. Balloons belong to columns and are reused for whatever guild the
 * column holds next.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { MapScale } from "#core/kit/map/MapScale.ts";
import { fetching, Retry } from "#core/net/Retry.ts";
import { unasked } from "#core/net/unasked.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { IslandCover } from "#core/view/IslandCover.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { fill, guard, instantiate, Node, Pool, use } from "#engine";
import { balloon, openTaskBoard, setRaceDot } from "../BalloonGuildProxy.ts";
import type { RaceGuildEntry, RacePop, RaceShowReply, RaceState } from "../wire.ts";
import { groupSize, PopType } from "../wireKinds.ts";
import { BalloonAirportNode } from "./BalloonAirportNode.tsx";
import { BalloonGuildItem } from "./BalloonGuildItem.tsx";
import { BalloonGuildTip } from "./BalloonGuildTip.tsx";
import { BalloonGuildUI } from "./BalloonGuildUI.tsx";
import { BalloonTaskScoreItem } from "./BalloonTaskScoreItem.tsx";
import { BalloonToGuildItem } from "./BalloonToGuildItem.tsx";
import { columnX, heightOf, waterLine } from "./geometry.ts";
import { RaceSea } from "./RaceSea.tsx";

/**
 * Merges the opening data of this view and the payloads of its events into the shared types;
 * undefined stands for an event without a payload.
 */
declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildView: RaceShowReply;
  }
  interface Events {
    /** A guild id. */
    BalloonGuildClickItem: number;
    BalloonGuildToMyGuild: number;
    BalloonGuildItemMove: Partial<RaceState>;
    BalloonGuildEndOrStart: undefined;
    BalloonGuildRefreshBoxItem: undefined;
    BalloonGuildTaskGotRewardAnim: undefined;
  }
}

/**
 * Times are in seconds. The ten icons leave 0.08 apart, the last one 0.8 after the start.
 */
const scoreFlight = { icons: 10, interval: 0.08, climbDelay: 0.3, countSeconds: 1.8 };

/** The plane passes above the middle of the screen, where the own balloon is. */
const planeLane = 300;

/** They close with the map. */
const raceViews = [
  ViewType.BalloonGuildGradeView,
  ViewType.BalloonGuildInfoView,
  ViewType.BalloonGuildLevelUpView,
  ViewType.BalloonGuildMatchView,
  ViewType.BalloonGuildRewardView,
  ViewType.BalloonGuildScoreInfoView,
  ViewType.BalloonGuildStartView,
  ViewType.BalloonGuildTaskView,
  ViewType.BalloonGuildToastView,
  ViewType.BalloonGuildTaskGiveUpView,
];

/** The race map: each guild of the group flies a balloon over the sea, as high as its score. */
export class BalloonGuildView extends BaseView<"BalloonGuildView"> {
  private pan = use(MapScale, { isInitial: true });
  private sea!: RaceSea;
  private overlay!: BalloonGuildUI;
  private plane!: BalloonAirportNode;
  private tip!: BalloonGuildTip;
  /**
   * Lies in the sea at the water line, so that a balloon's y is simply the height of its score.
   */
  private balloonLayer = <Node name="Balloons" y={waterLine} />;
  private markerLayer = <Node name="Markers" />;
  /**
   * The last child of the root, so that the icons fly above the bars and the tip.
   */
  private effects = <Node />;
  /** By column. */
  private balloons: BalloonGuildItem[] = [];
  private icons = new Pool(() => instantiate(BalloonTaskScoreItem));
  /**
   * True from the start of the score animation until the last icon has landed or the animation has
   * failed.
   */
  private isFlying = false;
  /** The server sends each pop-up once, so they are kept until they have shown. */
  private pops: RacePop[] = [];
  /** Its reply is drawn like any newer data of the view. */
  private reread = new Retry(
    fetching(ServerMsg.guild_race_show, {}, () => {}),
    this,
  );

  override readonly handlers: Handlers = {
    [EventConst.BalloonGuildClickItem]: this.showTip,
    [EventConst.BalloonGuildItemMove]: this.refreshScore,
    [EventConst.BalloonGuildEndOrStart]: this.refreshShowView,
    [EventConst.BalloonGuildToMyGuild]: this.panTo,
    // Wrapped in an arrow because the sea is not set before render, while this table is built with
    // the instance.
    [EventConst.BalloonGuildRefreshBoxItem]: () => this.sea.placeBoxes(),
    [EventConst.BalloonGuildTaskGotRewardAnim]: this.animTaskGotReward,
  };

  override render() {
    const root = (
      <Node margins={fill} touch={{}} components={[use(MenuCover, { isWhole: true }), use(IslandCover)]}>
        <Node name="Window" margins={fill} components={[this.pan]}>
          <RaceSea ref={(sea) => (this.sea = sea)} />
        </Node>
        <Node y={planeLane}>
          <BalloonAirportNode ref={(plane) => (this.plane = plane)} />
        </Node>
        {this.markerLayer}
        <BalloonGuildUI ref={(overlay) => (this.overlay = overlay)} />
        <BalloonGuildTip ref={(tip) => (this.tip = tip)} />
        {this.effects}
      </Node>
    );
    this.sea.node.add(this.balloonLayer);
    return root;
  }

  override onOpen() {
    this.pan.setIsLockScale(true);
    // A drag by the player ends the following, or a climbing balloon would pull the map back.
    this.pan.setFuncTouchMove(() => this.pan.stopFollowTarget());
    EventCenter.dispatchEvent(EventConst.GuildViewActive, false);
  }

  override onClose() {
    EventCenter.dispatchEvent(EventConst.GuildViewActive, true);
    for (const view of raceViews) UIView._ins.destroyView(view);
  }

  override onDestroy() {
    this.icons.clear();
  }

  /** Reads the race again, a second later so that the server is past the end of the phase too. */
  private refreshShowView() {
    // Repeated events within the second lead to one reread, counted from the last of them.
    this.unschedule(this.startReread);
    this.scheduleOnce(this.startReread, 1);
  }

  private startReread = () => unasked(() => this.reread.start());

  override draw() {
    const { pops, raceDot, guildEnterDot } = this.data;
    // Must come first: the drawing below reads the shared state and not this reply.
    balloon.DataProxy.refreshData(this.data);
    LoginData.guild.guildEnterDot = guildEnterDot;
    setRaceDot(raceDot);
    // An open board would go on offering the tasks of a phase that has ended.
    if (pops.length) this.closeBoard();
    // The splice also empties the list in the reply, so drawing the same data again doesn't queue
    // its pop-ups twice.
    this.pops.push(...pops.splice(0));
    this.drawGround();
    this.placeBalloons();
    // Checked after the balloons are placed, since the guild of an open tip may have left the map.
    if (!this.balloonOf(this.tip.gid)) this.tip.hide();
    // Not awaited, because it lasts until the player has closed the windows.
    guard(() => this.showWindows());
  }

  private closeBoard() {
    const { BalloonGuildTaskView, BalloonGuildTaskGiveUpView, BalloonGuildToastView } = ViewType;
    for (const view of [BalloonGuildTaskView, BalloonGuildTaskGiveUpView, BalloonGuildToastView]) {
      UIView._ins.hideView(view);
    }
  }

  private drawGround() {
    this.overlay.refreshUI();
    // Sets the height of the map, which the boxes and the pan below depend on.
    this.sea.placeIslands();
    // Also for the boxes in the view of the rewards.
    EventCenter.dispatchEvent(EventConst.BalloonGuildRefreshBoxItem);
    // The map may have become shorter.
    this.pan.onBoxChanged();
  }

  /** Shows the pending pop-ups one after another, then the first visit's guide or the plane. */
  private async showWindows() {
    // Each pop-up leaves the queue before it opens, so an overlapping run can't show it again.
    // Ones that arrive meanwhile are picked up by the same loop.
    for (let pop = this.pops.shift(); pop; pop = this.pops.shift()) await this.until(showPop(pop));
    if (services.getGuideStep?.(GuideEventType.GuideBalloonGuild) === 0)
      await this.until(openView(ViewType.BalloonGuildGuideView).closed);
    else if (balloon.Data.run === 1) this.plane.startFlights();
  }

  /**
   * With countSeconds the score labels run up during the climb; without it they show the new score
   * at once.
   */
  private placeBalloons(countSeconds?: number) {
    const { groups } = balloon.Data;
    for (const [column, entry] of groups.entries()) {
      // A new balloon starts at the height of lastScore, so it climbs to its score right after
      // being added.
      const item = (this.balloons[column] ??= this.addBalloon(entry, column));
      item.data = entry;
      item.node.active = true;
      const y = heightOf(entry.score);
      // Compared with the present height, so a balloon in mid-climb gets a fresh move even if its
      // score is unchanged.
      if (y === item.node.y) continue;
      if (countSeconds) item.countUp(countSeconds);
      if (item.isOwn) this.pan.startFollowTarget(item.node);
      item.moveTo(y, () => item.isOwn && this.pan.stopFollowTarget());
    }
    // Balloons beyond the present group are hidden and kept, ready for a larger group.
    for (const { node } of this.balloons.slice(groups.length)) node.active = false;
  }

  private addBalloon(entry: RaceGuildEntry, column: number) {
    const item = instantiate(BalloonGuildItem);
    item.data = entry;
    this.balloonLayer.add(item.node).position = { x: columnX(column), y: heightOf(entry.lastScore) };
    // The marker holds the item and not the entry, so it keeps up when the column gets another
    // guild.
    this.markerLayer.add(<BalloonToGuildItem target={item} bars={this.overlay} />);
    if (item.isOwn) this.pan.focusTo(item.node.toWorld());
    return item;
  }

  /**
   * Hidden balloons keep their last data, so without the check of active a guild that has left
   * could still be found.
   */
  private balloonOf(gid: number) {
    return this.balloons.find(({ node, data }) => node.active && data.gid === gid);
  }

  private showTip(gid: number) {
    const item = this.balloonOf(gid);
    // Balloons in the left half open the bubble to the right and the others to the left, towards
    // the middle of the map.
    if (item) this.tip.show(item.data, item.node, this.balloons.indexOf(item) < groupSize / 2 ? 1 : -1);
  }

  private panTo(gid: number) {
    const item = this.balloonOf(gid);
    if (!item) return;
    // Otherwise the following of a climbing own balloon would work against this pan.
    this.pan.stopFollowTarget();
    this.pan.focusTo(item.node.toWorld(), 0.3);
  }

  /** Applies a task that a member has finished. */
  private refreshScore(update: Partial<RaceState>) {
    balloon.DataProxy.refreshData(update);
    this.drawGround();
    // The flag is read when the update arrives; the climb then waits 0.3 seconds.
    if (this.isFlying) this.scheduleOnce(() => this.placeBalloons(scoreFlight.countSeconds), scoreFlight.climbDelay);
    else this.placeBalloons();
  }

  /** Flies the score of the player's finished task into the guild's balloon, then returns to the board. */
  private async animTaskGotReward() {
    const own = this.balloonOf(LoginData.guild.gid);
    if (!own) return;
    // Touches stay covered until the finally block, which runs even when a wait or a flight fails.
    const uncover = coverTouches(this);
    this.isFlying = true;
    UIView._ins.hideView(ViewType.BalloonGuildTaskView);
    try {
      const flights: Promise<void>[] = [];
      while (flights.length < scoreFlight.icons) {
        await this.after(scoreFlight.interval);
        flights.push(this.flyScore(own.node));
      }
      // The last icons are still in the air when the loop ends.
      await this.until(Promise.all(flights));
    } finally {
      this.isFlying = false;
      uncover();
    }
    // Outside the try, so the board opens only after a complete animation.
    await openTaskBoard();
  }

  /**
   * An icon goes back to the pool only after landing, so no two flights share one. Half the
   * balloon's height of 160 sends it 80 above the balloon's origin.
   */
  private async flyScore(target: Node) {
    const icon = this.icons.take();
    this.effects.add(icon.node);
    await icon.fly(target, target.height / 2);
    this.icons.put(icon);
  }
}

/**
 * Resolves when the window closes. Every type other than StartMatch opens the level-up window.
 */
const showPop = (pop: RacePop) =>
  (pop.type === PopType.StartMatch
    ? openView(ViewType.BalloonGuildStartView, pop)
    : openView(ViewType.BalloonGuildLevelUpView, pop)
  ).closed;
