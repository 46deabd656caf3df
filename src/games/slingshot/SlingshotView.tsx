/*
 * Runs the board on which birds are shot at boxes, and keeps its parts in step with the shared
 * slingshot record. A shot passes from release through bombAction and checkHitBox to the server,
 * then through takeShot to endShot, which loads the next bird. Dialogs and pushes never call the
 * board; they change the record and send events, which the handlers turn into redraws. Since the
 * island can change while a flight or request is under way, those steps remember the owner's id
 * and compare it afterwards.
 */
import type { Payload } from "#core/declared.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { ask } from "#core/net/ask.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { IslandCover } from "#core/view/IslandCover.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { fill, guard, Node, Sprite, use, type Vec2 } from "#engine";
import { isTooWeak, landingPoint } from "./aim.ts";
import { BoardButtons } from "./BoardButtons.tsx";
import { BoardSigns } from "./BoardSigns.tsx";
import { boxPlaces } from "./Boxes.tsx";
import { flyBird, showGold, showImpact } from "./effects.tsx";
import { Island } from "./Island.tsx";
import { Lesson } from "./Lesson.tsx";
import { Sling } from "./Sling.tsx";
import {
  hasBird,
  home,
  isInShootingLesson,
  isResting,
  isVisiting,
  SlingshotProxy,
  slingshot,
} from "./SlingshotProxy.ts";
import { lessonStage, missed, type ShotReply } from "./wire.ts";

/**
 * Going out to a friend uses fromLeft; coming home and leaving the board use fromRight.
 */
const cloud = { fromLeft: 1, fromRight: 2 };

/** What closes with the board. */
const sideViews = [
  ViewType.SlingshotFriendView,
  ViewType.SlingshotNewsView,
  ViewType.SlingshotRefreshView,
  ViewType.SlingshotFreeView,
  ViewType.SlingshotExchangeView,
  ViewType.SlingshotRewardView,
  ViewType.Guide,
];

/** The text that tells why a release shoots no bird, if it does not. */
function refusalOf(pouch: Vec2) {
  // The order of the tests picks the text. At home, with no wait, no birds and the shooting lesson
  // done, the answer is "slingshot25", however far the pouch was pulled.
  const { refreshRemain, canAttackCnt } = slingshot.SlingshotData;
  // Birds are sold only where they may fly.
  if (refreshRemain > 0) return "slingshot27";
  if (isVisiting() && canAttackCnt < 1) return "slingshot28";
  // Holds in the shooting lesson even with a stone count of 0.
  if (!hasBird()) return "slingshot25";
  return isTooWeak(pouch) ? "slingshot26" : null;
}

/** The treasure hunt's board: the player shoots birds at the boxes over their own or a friend's island. */
export class SlingshotView extends BaseView {
  override readonly handlers = {
    [EventConst.initDayAndNight]: this.readAgain,
    [EventConst.SlingshotRefresh]: this.showNewIsland,
    [EventConst.SlingshotEnterFriend]: this.changeOwner,
    [EventConst.SlingshotRefreshStone]: this.loadBird,
    // Wrapped in a function so that the island is looked up when the push arrives; the field is
    // not filled until render has run.
    [EventConst.SlingshotAttack]: (shot: Payload<"SlingshotAttack">) => this.island.playGuestShot(shot),
    [EventConst.SlingshotRefreshOtherHead]: (friend: Payload<"SlingshotRefreshOtherHead">) =>
      this.signs.showOtherHead(friend),
  };
  /** From a release until its reply. */
  private isShooting = false;
  /**
   * Added last in render, so birds and impacts are drawn above the rest of the board.
   */
  private readonly effects = <Node />;
  private island!: Island;
  private sling!: Sling;
  private lesson!: Lesson;
  private buttons!: BoardButtons;
  private signs!: BoardSigns;

  override render() {
    return (
      <Node margins={fill} touch={{}} components={[use(MenuCover, { isWhole: true }), use(IslandCover)]}>
        <Sprite src="image/slingshot/scenery" />
        <Island ref={(island) => (this.island = island)} onHelp={() => this.signs.showHelp()} />
        <BoardButtons ref={(buttons) => (this.buttons = buttons)} onLeave={() => this.closeBtnClick()} />
        <Sling
          ref={(sling) => (this.sling = sling)}
          onGrab={() => this.lesson.hideHint()}
          onRelease={(pouch) => this.release(pouch)}
        />
        <Lesson ref={(lesson) => (this.lesson = lesson)} />
        <BoardSigns ref={(signs) => (this.signs = signs)} onRoundEnd={() => this.endRound()} />
        {this.effects}
      </Node>
    );
  }

  /**
   * Brings every part in line with the record. The call to endShot also clears an isShooting left
   * over from a request that ended while the board was closed, since onEnd skips a board that is
   * not running.
   */
  override onOpen() {
    const record = slingshot.SlingshotData;
    this.signs.closing.set(record.closeTime, record);
    this.signs.showOtherHead(undefined);
    this.buttons.showWayOut();
    this.island.show();
    this.lesson.resume(this.buttons.refreshBtn);
    this.endShot();
    if (!record.showOpenAnimation) return;
    // Cleared in the record, so opening the board again with the same record does not announce the
    // round twice.
    record.showOpenAnimation = 0;
    openView(ViewType.SlingshotStartView);
  }

  /** The holdings may have changed with the rest of the player's state. */
  private async readAgain() {
    const fid = slingshot.SlingshotEnterFid;
    const record = await this.until(ask("/slingshot/show", {}));
    // For the server that reply has ended a visit, so the visit is taken up again.
    const friend = fid > 0 && (await this.until(ask("/slingshot/show-friend", { fid })));
    // The player moved to another island during the requests, so these replies no longer fit what
    // is shown.
    if (fid !== slingshot.SlingshotEnterFid) return;
    // On a visit the friend's fields are laid over the player's own record. At home friend is
    // false, which Object.assign ignores.
    slingshot.SlingshotData = Object.assign(record, friend);
    SlingshotProxy.takeDots(record);
    SlingshotProxy.takeBags(record.bags);
    this.signs.closing.set(record.closeTime, record);
    // During a shot the picture is left alone, so boxes do not change under a flying bird.
    if (!this.isShooting) this.island.show();
    EventCenter.dispatchEvent(EventConst.SlingshotRefreshStone);
  }

  /** The birds are gone, and the dialogs offer what is refused now. Only the lesson goes on. */
  private endRound() {
    // Below that stage the dialogs and the guide stay open, as the lesson may be using them.
    if (slingshot.SlingshotData.guide >= lessonStage.over) for (const view of sideViews) UIView._ins.destroyView(view);
    guard(() => this.readAgain(), this.node);
  }

  /**
   * Owner and lesson flag are reset here, so the next opening starts on the player's own island.
   * Replies that are still to come find isRunning false and leave the nodes alone.
   */
  override onClose() {
    slingshot.SlingshotEnterFid = home;
    slingshot.tempGuide = false;
    this.island.leave();
    this.signs.hideHelp();
    this.effects.removeChildren();
    for (const view of sideViews) UIView._ins.destroyView(view);
    services.showInter?.();
  }

  // --- Shooting ---

  private loadBird() {
    // The count is always brought up to date, but the sling waits during a shot, because endShot
    // will load it.
    this.buttons.showBirdCount();
    if (!this.isShooting) this.sling.load(hasBird());
  }

  /**
   * A refused release costs nothing: it shows the reason and brings back the lesson's hint. Only a
   * lack of birds opens a shop window as well, the gift or the free one depending on paid.switch.
   */
  private release(pouch: Vec2) {
    const refusal = isResting() ? "slingshot23" : refusalOf(pouch);
    if (!refusal) return this.bombAction(landingPoint(pouch));
    TipDefeat.show(i18n.t(refusal));
    this.lesson.showHint();
    if (refusal === "slingshot25")
      openView(LoginData.paid?.switch ? ViewType.SlingshotGiftView : ViewType.SlingshotFreeView);
  }

  /**
   * Touches are covered for the length of the flight, and the finally block lifts the cover even
   * if the flight fails, or the board would stay blocked. If the owner has changed by the landing,
   * the shot ends without a request.
   */
  private async bombAction(target: Vec2) {
    const fid = slingshot.SlingshotEnterFid;
    const uncover = coverTouches(this);
    this.isShooting = true;
    try {
      await flyBird(this.effects, this.sling.launch(), target);
    } finally {
      uncover();
    }
    // A request that was under way at the release may have changed the island.
    if (fid === slingshot.SlingshotEnterFid) this.checkHitBox(target);
    else this.endShot();
  }

  /**
   * The board decides which box was hit and sends its number. A miss is sent too, as its reply
   * still carries the bird count and the dots.
   */
  private checkHitBox(target: Vec2) {
    const idx = this.island.boxes.numberAt(target);
    const fid = slingshot.SlingshotEnterFid;
    showImpact(this.effects, target, idx === missed ? "miss" : "hit");
    if (idx !== missed) SoundManager._ins.playEffect(SoundType.slingshot_hit);
    const options = {
      onReply: (reply: ShotReply) => this.takeShot(reply, idx, fid),
      onEnd: () => this.isRunning && this.endShot(),
    };
    const isSent = isVisiting()
      ? submit(ServerMsg.slingshot_friend_attack, { fid, idx }, options)
      : submit(ServerMsg.slingshot_attack, { idx }, options);
    // When nothing was sent, the shot is ended here, or isShooting would stay set and the sling
    // stay empty.
    if (!isSent) this.endShot();
  }

  private endShot() {
    // Must come before loadBird, which leaves the sling alone while a shot is on.
    this.isShooting = false;
    this.loadBird();
    this.lesson.showHint();
  }

  /**
   * Birds, items and bags belong to the player and are taken wherever the player is by now. The
   * island, its remaining shots and the falling box count only if the board still shows the island
   * that was shot at; otherwise the rewards are just announced.
   */
  private takeShot(reply: ShotReply, idx: number, fid: number) {
    const record = slingshot.SlingshotData;
    const isShown = this.isRunning && fid === slingshot.SlingshotEnterFid;
    record.stone = reply.stone;
    if (isShown && isVisiting()) record.canAttackCnt = reply.canAttackCnt;
    SlingshotProxy.takeDots(reply);
    if (idx === missed) return;
    SlingshotProxy.takeItems(reply);
    SlingshotProxy.takeBags(reply.bags);
    if (!isShown) return ViewManager._ins.showGotReward(reply);
    // Stored before showHit, so the record is current when the remaining boxes are shown.
    SlingshotProxy.takeIsland(reply);
    this.showHit(reply, idx);
    // Tested against the old stage. If the guide were stored first, the hit that ends the shooting
    // lesson would fail this test and the lesson would not move on.
    if (isVisiting() || !isInShootingLesson()) return;
    record.guide = reply.guide;
    this.lesson.resume(this.buttons.refreshBtn);
  }

  /**
   * Box numbers start at 1, so box 1 takes its place from boxPlaces[0]. Gold rises from the box
   * itself and the remaining boxes follow a second later; without gold, the reward window and the
   * boxes are shown at once.
   */
  private showHit(reply: ShotReply, idx: number) {
    const gold = reply.rewards?.gold;
    this.island.boxes.knockDown(idx);
    if (gold) {
      showGold(this.effects, boxPlaces[idx - 1]!, gold);
      this.scheduleOnce(() => this.island.showRemainingBoxes(), 1);
    } else {
      ViewManager._ins.showGotReward(reply, null, ComRewardType.comReward3);
      this.island.showRemainingBoxes();
    }
  }

  // --- From island to island ---

  private showNewIsland() {
    this.island.leave();
    this.island.show(true);
  }

  /**
   * The owner in the shared state has already changed when this runs, so isVisiting tells where
   * the player is going. The swap happens behind the cloud, and is skipped if the board has
   * stopped running by then.
   */
  private async changeOwner() {
    const change = () => {
      if (!this.isRunning) return;
      this.buttons.showWayOut();
      this.island.show();
    };
    this.island.leave();
    await ViewManager._ins.behindCloud(change, isVisiting() ? cloud.fromLeft : cloud.fromRight);
  }

  /**
   * On a visit this button leads home and not off the board: takeRecord resets the owner and sends
   * the events that bring changeOwner into play.
   */
  private closeBtnClick() {
    if (!isVisiting()) return this.leave();
    SoundManager._ins.playEffect(SoundType.normal_btn);
    // Without the own island's record the only way out is to close the board.
    HttpServer._ins.getReq(ServerMsg.slingshot_show, {}, SlingshotProxy.takeRecord, () => this.leave());
  }

  private async leave() {
    await ViewManager._ins.behindCloud(() => {
      SoundManager._ins.playEffect(SoundType.normal_close_btn);
      this.close();
    }, cloud.fromRight);
  }
}
