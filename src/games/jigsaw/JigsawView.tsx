/*
 * Runs the jigsaw screen: placing pieces, taking them out, asking for them, earning them by video
 * and claiming the reward. Taps on slots and rows lead to the piece menu, to the universal mode or
 * straight to a request. The screen never edits slots or counts itself: the reply replaces the
 * record in `JigsawProxy`, and the picture, list and prize are then redrawn from it. `draw` shows
 * the record at once, while `refreshJigsaw` also flies new pieces in and keeps the prize box
 * disabled until their flights have started, or have ended if the picture is complete.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EarnedReward, type VideoRewardType } from "#core/data/earned.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { HollowOut } from "#core/kit/guide/HollowOut.ts";
import { Caption, Ground, Panel, panelTop, TextButton, VideoButton } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { Hosted } from "#core/kit/panels/Hosted.ts";
import { TimePill } from "#core/kit/values/TimePill.tsx";
import type { Params } from "#core/net/wire.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { timeIn, timeOr } from "#core/utils/times.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, clock, fill, guard, lastTouch, Node, Skeleton, Sprite, use, type Vec2 } from "#engine";
import { askWorld } from "./askWorld.ts";
import { JigsawItem } from "./JigsawItem.tsx";
import { flightSeconds, JigsawPicture, jigsawsPos } from "./JigsawPicture.tsx";
import { JigsawPrize } from "./JigsawPrize.tsx";
import { heldCount, isComplete, JigsawProxy, jigsaws } from "./JigsawProxy.ts";
import { JigsawSlotMenu } from "./JigsawSlotMenu.tsx";
import { type JigsawReply, pieceNumbers } from "./wire.ts";

/**
 * Shared by the layout and `loadJigsaw`, which adds it to a slot's centre to get a place on the
 * screen.
 */
const pictureY = 25;
const guideSteps = { explain: 4, reward: 6 };

const timeText = timeOr("ui_jigsaw8", timeIn("ui_dice37"));
const refuse = (text: TextKey) => TipDefeat.show(i18n.t(text));
const hasVideosLeft = () => jigsaws.JigsawsData.freeVideoJigsaw < jigsaws.JigsawsData.freeVideoJigsawLimit;
const videoPiece = new EarnedReward(() => jigsaws.JigsawsData.freeVideoJigsaw);
/**
 * Index 0 is the universal row and indexes 1 to 9 are the piece numbers. With 10 universal pieces
 * and two of piece 1 the list is [10, 2, 0, ...].
 */
const listRows = () => [0, ...pieceNumbers].map(heldCount);

/** The picture, the player's pieces, and the prize for completing it. */
export class JigsawView extends BaseView {
  override readonly handlers = { [EventConst.JigsawItemClick]: this.itemClick };
  private readonly deadline = new Deadline();
  /** The row chosen last. */
  private nowIndex = -1;
  private picture!: JigsawPicture;
  private prize!: JigsawPrize;
  private list!: BaseList<number>;
  private btnGroup!: JigsawSlotMenu;
  private btnAddAllJigsaw!: Button;
  private videoHolder!: Node;
  private completeSpine!: Skeleton;
  private nbJigsawMask!: Node;
  private shade!: HollowOut;

  override render() {
    const root = (
      <Panel title="ui_jigsaw1" onBack={() => this.close()}>
        <Ground src="image/jigsaw/table" margins={{ ...fill, top: -30 }} />
        <Node name="Backdrop" margins={fill} touch={{ start: () => this.hideBtngroup() }} />
        {/* Its origin is the middle of the screen. */}
        <Node y={panelTop() / 2}>
          {this.renderTime()}
          <JigsawPicture ref={(made) => (this.picture = made)} y={pictureY} onSlot={(slot) => this.loadJigsaw(slot)} />
          <Skeleton ref={(made) => (this.completeSpine = made)} src="spine/jigsaw/complete" y={96} active={false} />
          <JigsawPrize ref={(made) => (this.prize = made)} y={-304} onClick={() => this.rewardGroupTouch()} />
          {this.renderPieces()}
          <JigsawSlotMenu
            ref={(menu) => (this.btnGroup = menu)}
            onUse={() => this.useJigsaw()}
            onAsk={() => this.reqBtnClick()}
          />
        </Node>
      </Panel>
    );
    // Added after the panel's own content, so that while active it lies over the panel and
    // receives the taps meant for the slots.
    root.add(
      <Node
        name="nbJigsawMask"
        ref={(mask) => (this.nbJigsawMask = mask)}
        margins={fill}
        active={false}
        // A button, so that the second tap of a double tap neither ends the mode at once nor takes the piece out again.
        components={[use(Button, { onClick: () => this.closeNBJigsawUse(lastTouch), sound: null, pressedScale: 1 })]}
      >
        <HollowOut ref={(shade) => (this.shade = shade)} block="none" margins={fill} opacity={170} />
        <Caption text="ui_jigsaw15" fontSize={36} y={-390} />
      </Node>,
    );
    return root;
  }

  private renderTime() {
    return (
      <TimePill
        size={[440, 52]}
        y={468}
        isPlain
        time={{ name: "Time", fontSize: 26, format: timeText, deadline: this.deadline }}
      />
    );
  }

  private renderPieces() {
    return (
      <Node>
        <Sprite src="image/kit/dialog_field" size={[690, 170]} y={-458}>
          <BaseList
            name="PieceList"
            ref={(list) => (this.list = list as BaseList<number>)}
            item={JigsawItem}
            layoutType="horizontal"
            spacing={10}
            size={[660, 150]}
          />
        </Sprite>
        <Node ref={(holder) => (this.videoHolder = holder)} x={-160} y={-604} />
        <Hosted item="PaidVipTipDouble" x={-250} y={-590} scale={0.8} />
        <TextButton
          name="btnAddAllJigsaw"
          ref={(button) => (this.btnAddAllJigsaw = Object.assign(button, { sound: SoundType.jigsaw_load }))}
          text="ui_jigsaw5"
          refusal="ui_jigsaw12"
          size={[290, 92]}
          x={200}
          y={-604}
          onClick={() => this.useAllJigsaw()}
        />
      </Node>
    );
  }

  override onOpen() {
    // The menu points at a row, and scrolling would move that row away from under it.
    this.list.scrollView.began.on(() => this.hideBtngroup());
    if (!jigsaws.JigsawsData.showOpenAnimation) return;
    // Cleared in the local record, so that reopening the view does not show the start view again
    // unless a new record sets the flag.
    jigsaws.JigsawsData.showOpenAnimation = 0;
    openView(ViewType.SlingshotStartView);
  }

  override draw() {
    const { closeTime } = jigsaws.JigsawsData;
    this.deadline.set(closeTime);
    this.picture.draw();
    // `picture.draw` has just put the ordinary marks back, so the blinking ones must be restored
    // if the universal mode is on.
    this.picture.showOverlays(this.nbJigsawMask.active);
    this.prize.enable();
    this.showHoldings();
    this.showVideoButton();
  }

  override onEffectComplete() {
    services.showGuide?.(GuideEventType.GuideJigsawGet, guideSteps.explain);
  }

  override onClose() {
    services.showInter?.();
  }

  private hideBtngroup() {
    this.btnGroup.node.active = false;
    this.prize.hidePreview();
  }

  /**
   * Usable when at least one empty slot has its own piece in the bag; universal pieces don't
   * count. With slot 4 empty and one piece 4 held it is enabled; with spare pieces for filled
   * slots only, it is not.
   */
  private updateBtnAllJigsaw() {
    const { pieces } = jigsaws.JigsawsData;
    this.btnAddAllJigsaw.interactable = pieceNumbers.some((number) => !pieces[number - 1] && heldCount(number) > 0);
  }

  // --- Placing pieces ---

  private itemClick({ idx, pos, isSlot = false }: { idx: number; pos: Vec2; isSlot?: boolean }) {
    // Row 0 never opens the menu: it starts the universal mode, or refuses when no universal piece
    // is held. Empty slots come through here as well, and `isSlot` makes the bubble hang below the
    // slot.
    this.hideBtngroup();
    this.nowIndex = idx;
    if (idx > 0) this.btnGroup.show(idx, pos, isSlot ? "slot" : "row");
    else if (heldCount(0) < 1) refuse("ui_jigsaw10");
    else this.initNBJigsawUse();
  }

  private loadJigsaw(idx: number) {
    this.hideBtngroup();
    const { x, y } = jigsawsPos[idx - 1]!;
    // A filled slot gives its piece back at once, and an empty one opens the menu. The offsets
    // work against those in the menu's `show`: slot 5 has its centre at x 0, so -50 is passed, the
    // menu makes it -80, and the bubble's own 80 brings it back to 0, right under the slot.
    if (jigsaws.JigsawsData.pieces[idx - 1]) this.updateSlot({ idx, isLoad: false, isAllInOne: false });
    else this.itemClick({ idx, pos: { x: x - 50, y: pictureY + y - 150 }, isSlot: true });
  }

  private useJigsaw() {
    // Hiding the menu leaves `nowIndex` alone, so it still names the chosen piece below.
    this.hideBtngroup();
    if (heldCount(this.nowIndex) < 1) refuse("ui_jigsaw12");
    else this.updateSlot({ idx: this.nowIndex, isLoad: true, nbJigsaw: false });
  }

  private reqBtnClick() {
    this.hideBtngroup();
    askWorld(this.nowIndex);
  }

  private useAllJigsaw() {
    this.hideBtngroup();
    submit(ServerMsg.jigsaw_update_all, {}, { onReply: (reply) => this.takeReply(reply) });
  }

  private initNBJigsawUse() {
    this.nbJigsawMask.active = true;
    // The opening covers the nine slots: the picture's offset of 25 plus the slots' middle at
    // 70.755 is about 96, and three cells of 196 make 588, just inside 596.
    void this.shade.rectTo(0, { x: 1, y: 96 }, 596, 596, 20, 2.5);
    this.picture.showOverlays(true);
  }

  /** Every tap ends the universal mode; one on an empty slot also fills it. */
  private closeNBJigsawUse(point: Vec2) {
    this.nbJigsawMask.active = false;
    this.picture.showOverlays(false);
    // Undefined when the tap missed the slots. Slot numbers start at 1, so testing `idx` for truth
    // cannot mistake a real slot for a miss.
    const idx = this.picture.slotAt(point);
    if (idx && jigsaws.JigsawsData.pieces[idx - 1]) refuse("ui_jigsaw9");
    else if (idx) this.updateSlot({ idx, isLoad: true, nbJigsaw: true });
  }

  /**
   * Placing and taking out share this request. Nothing changes on the screen until the reply
   * comes.
   */
  private updateSlot(params: Params<"/jigsaw/update">) {
    submit(ServerMsg.jigsaw_update, params, { onReply: (reply) => this.takeReply(reply) });
  }

  private takeReply(reply: JigsawReply) {
    // The record belongs to the login data and outlives the view, so it is updated even if the
    // view has closed; the nodes may be touched only after the check.
    JigsawProxy.refreshJigsawData(reply);
    if (!this.isValid) return;
    this.refreshJigsaw();
    this.showHoldings();
  }

  private showHoldings() {
    // Replaces every row, since a single reply can change several counts.
    this.list.replaceAll(listRows());
    this.prize.initRewardCnt();
    this.updateBtnAllJigsaw();
  }

  private refreshJigsaw() {
    // The picture compares the new record with the slots it drew last, so the delay is 0 when no
    // slot was newly filled.
    let delay = this.picture.refresh();
    if (isComplete()) {
      // Adds a flight's time so that the last piece lands first. If the ninth piece is placed
      // alone, the start takes 0.12 seconds and this adds 0.25 - 0.09 = 0.16, so the celebration
      // waits 0.28 seconds while the flight itself takes 0.17.
      delay += flightSeconds(pieceNumbers.length);
      guard(() => this.celebrate(delay));
    }
    this.prize.disable();
    // A timer from an earlier reply would enable the box in the middle of the new flights. It can
    // be cancelled because the callback is an arrow field, the same function object each time.
    this.unschedule(this.setBtnRewardAnimation);
    if (delay > 0) this.scheduleOnce(this.setBtnRewardAnimation, delay);
    else this.setBtnRewardAnimation();
  }

  private async celebrate(delay: number) {
    // Touches stay covered from here until the animation ends, including the wait for the last
    // flight.
    const uncover = coverTouches(this);
    const { completeSpine } = this;
    try {
      await this.after(delay);
      completeSpine.node.active = true;
      SoundManager._ins.playEffect(SoundType.jigsaw_load_all);
      await completeSpine.played("one_click");
    } finally {
      // In `finally`, so that a failed wait or animation cannot leave the screen covered.
      completeSpine.node.active = false;
      uncover();
    }
  }

  // --- Rewards ---

  private setBtnRewardAnimation = () => {
    this.prize.enable();
    services.showGuide?.(GuideEventType.GuideJigsawGet, guideSteps.reward);
  };

  private rewardGroupTouch() {
    // Read before `hideBtngroup`, which hides the preview as well. Read later it would be false,
    // and a second tap on the box would reopen the preview instead of closing it.
    const wasShown = this.prize.isPreviewShown;
    this.hideBtngroup();
    if (wasShown) return;
    // An incomplete picture only shows what could be won; the claim is sent for a complete one.
    if (!isComplete()) return this.prize.showPreview();
    const onReply = (reply: JigsawReply) => {
      this.takeReply(reply);
      // On `clock`, so that the reward also shows when the view closes meanwhile.
      clock.after(500, () => ViewManager._ins.showGotReward(reply as object));
    };
    submit(ServerMsg.jigsaw_got_reward, {}, { onReply });
  }

  private showVideoButton() {
    const { freeVideoJigsaw: used, freeVideoJigsawLimit: limit } = jigsaws.JigsawsData;
    const mayWatch = () => {
      // The end of the event is checked before the video limit, so after closing time that is the
      // reason given even if no videos are left. Null means that the video may be watched.
      const refusal = this.deadline.isOver ? "ui_jigsaw8" : hasVideosLeft() ? null : "ui_jigsaw14";
      if (refusal) refuse(refusal);
      return !refusal;
    };
    // Built anew because the numbers in its text are fixed when it is made. With 1 of 2 videos
    // used it gets 1 and 2.
    this.videoHolder.removeChildren();
    this.videoHolder.add(
      <VideoButton
        name="BtnVideo"
        text="ui_jigsaw2"
        values={{ 1: limit - used, 2: limit }}
        size={[370, 92]}
        tag={ServerMsg.video_got_random_jigsaw}
        onPress={() => this.hideBtngroup()}
        mayWatch={mayWatch}
        earned={videoPiece}
        onReward={(earnedBy) => this.claimVideoPiece(earnedBy)}
      />,
    );
  }

  private claimVideoPiece(rewardType: VideoRewardType) {
    const onReply = (reply: JigsawReply) => {
      // Comes before the check of the view, so that the earned reward is settled even when the
      // view has closed meanwhile.
      videoPiece.done();
      JigsawProxy.refreshJigsawData(reply);
      if (!this.isValid) return;
      // Only the holdings and the button are redrawn: the new piece goes to the bag, not into a
      // slot.
      this.showHoldings();
      this.showVideoButton();
    };
    claim(ServerMsg.video_got_random_jigsaw, { rewardType }, { onReply });
  }
}
