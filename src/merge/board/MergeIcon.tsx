/*
 * Draws whatever item mergeData.board has in one cell and handles taps on it. updateData compares
 * the item's id with the one drawn last, and so chooses between a flight, a pop-up and a still
 * picture. An item worth announcing takes a detour: its picture stays hidden until the
 * announcement view has closed, then updateData runs again. A tap claims a reward item directly,
 * while producers and chests send an event with an ItemRequest.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours, Dot } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { isWX } from "#core/utils/channel.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { Component, guard, Node, Skeleton, Sprite, tween, type Vec2 } from "#engine";
import { platform } from "#platform/platform.ts";
import { mergeGuideStep, openBoard } from "../model/announcements.ts";
import { itemPicture, MergeProxy, upgradeOf } from "../model/MergeProxy.ts";
import { merge, mergeData } from "../model/mergeData.ts";
import { mergeAction } from "../model/moveQueue.ts";
import { chestType, energyCost, idOf, isMovable, isRewardItem, upgradeSteps } from "../rules/items.ts";
import { type MergeItem, type MergeProduce, mergeIconStatus } from "../rules/types.ts";
import { MergeStep } from "./boardGuide.ts";
import { MergeClock } from "./MergeClock.tsx";
import { rest, shake } from "./motions.ts";

/** `callback` is called when the board has no room. */
export interface ItemRequest {
  key: string;
  callback: () => void;
}

declare module "#core/feature.ts" {
  interface Events {
    NewMergeIcon: ItemRequest;
    NewMergeIconForReward: ItemRequest;
  }
}

/**
 * The scale animations of the picture end here, so one can follow another without a jump.
 */
const restScale = 0.9;
export const flightSeconds = 0.3;

function canUpgrade(produce: MergeProduce) {
  // Hearts matter only until the last step is done; after that the dot shows whatever their
  // number. A next type of 0 means there is nothing to upgrade to.
  const { next, isRunning, heartPrice, stepsDone } = upgradeOf(produce);
  return next.type > 0 && !isRunning && (LoginData.heart >= heartPrice || stepsDone === upgradeSteps);
}

/** The item of one cell. */
export class MergeIcon extends Component {
  /**
   * Set by the board when the icon is created. Drawing needs it, as cell looks the item up by it.
   */
  key = "";
  private icon!: Sprite;
  /** Carries the picture in flights and shakes, so that those leave its scale animations alone. */
  private carrier!: Node;
  private mask!: Sprite;
  private need!: Sprite;
  private eLock!: Sprite;
  private eNew!: Sprite;
  private eLight!: Skeleton;
  private glow!: Skeleton;
  private eRedDot!: Dot;
  private clock!: MergeClock;
  /**
   * 0 while the cell is empty.
   */
  private drawnId = 0;
  private isAnnouncing = false;

  override render() {
    return (
      <Node size={[98, 98]}>
        <Skeleton ref={(light) => (this.eLight = light)} src="spine/merge/light" animation="chest" active={false} />
        <Node ref={(node) => (this.carrier = node)}>
          <Sprite name="icon" ref={(icon) => (this.icon = icon)} scale={restScale} />
          <Skeleton ref={(glow) => (this.glow = glow)} src="spine/merge/glow" animation="animation" active={false} />
          <MergeClock ref={(clock) => (this.clock = clock)} x={28} y={-28} />
        </Node>
        <Sprite name="mask" ref={(mask) => (this.mask = mask)} src="image/miniGames/merge/veil" />
        <Sprite name="need" ref={(need) => (this.need = need)} src="image/miniGames/merge/tick" x={30} y={-30} />
        <Sprite
          name="eLock"
          ref={(lock) => (this.eLock = lock)}
          src="image/common/com_lock"
          fit={[32, 32]}
          x={-30}
          y={-30}
        />
        <Sprite
          name="eNew"
          ref={(badge) => (this.eNew = badge)}
          src="image/kit/dot"
          size={[40, 40]}
          x={-28}
          y={28}
          active={false}
        >
          <Caption text="ui_main60" fontSize={22} outlineColor={colours.redEdge} outlineWidth={2} />
        </Sprite>
        <Dot ref={(dot) => (this.eRedDot = dot)} x={34} y={34} scale={0.7} />
      </Node>
    );
  }

  /**
   * Looked up on each access, so it follows the board when the item changes during a wait.
   */
  private get cell() {
    return mergeData.board[this.key]!;
  }

  /** Draws the cell's item, flying in from a place on the stage if one is given. */
  updateData(from?: Vec2) {
    const { cell } = this;
    const id = idOf(cell);
    const isChanged = id !== this.drawnId;
    const isNormal = cell.status === mergeIconStatus.normal;
    this.drawnId = id;
    // The badge belongs to the item that was here, not to the cell.
    if (isChanged) this.eNew.node.active = false;
    // Has to come before the picture's visibility is set, because announce() sets isAnnouncing
    // ahead of its first wait.
    if (id && isNormal) this.announceIfNew();
    this.eLock.node.active = cell.status === mergeIconStatus.autoLock;
    this.mask.node.active = cell.status === mergeIconStatus.mask;
    this.eLight.node.active = cell.type === chestType;
    this.glow.node.active = isNormal && Boolean(cell.produce);
    this.eRedDot.count = isNormal && cell.produce !== undefined && canUpgrade(cell.produce);
    this.need.node.active = MergeProxy.isOrderNeed(cell);
    this.icon.node.active = id > 0 && !this.isAnnouncing;
    this.updateClock();
    if (!id) return;
    this.icon.src = itemPicture(cell);
    // A redraw of the same item without a starting place does neither, so frequent redraws do not
    // restart the animation.
    if (from) this.flyIn(from);
    else if (isChanged) {
      rest(this.icon.node, 0);
      tween(this.icon.node).to(0.7, { scale: restScale }, "backOut").start();
    }
  }

  updateClock() {
    this.clock.updateClock(this.cell.produce);
  }

  private flyIn(from: Vec2) {
    rest(this.icon.node, restScale);
    rest(this.carrier);
    // Only the carrier is displaced, and it travels back to (0, 0), so the icon's own node can
    // stay at its cell.
    this.carrier.position = this.node.toLocal(from);
    tween(this.carrier)
      .to(flightSeconds, { x: 0, y: 0 }, "sineIn")
      .delay(0.05)
      .call(() => this.smokeEffect())
      .start();
  }

  private announceIfNew() {
    const { type, lvl, produce } = this.cell;
    const id = idOf(this.cell);
    // With a limit of 5, a level 4 item passes unannounced and unrecorded, and a level 5 item is
    // announced once.
    if (merge.mergeUnlockAtlas[id] || type === chestType || lvl < mergeData.newElementPopLimit) return;
    // Marked before the guide is checked, which is what keeps items met there from being announced
    // later.
    merge.mergeUnlockAtlas[id] = 1;
    // What the player has met in the guide is not announced afterwards.
    if (mergeGuideStep() < MergeStep.farewell) return;
    mergeData.mergeUnlockAtlas[id] ||= 1;
    const isUpgrading = UIView._ins.isShowList([ViewType.MergeUpProduceView, ViewType.MergeUpProduceMaxView]);
    // Type and level are copied, since the cell may hold something else by the time the view
    // opens. The second's delay applies to a producer while an upgrade view is showing.
    guard(() => this.announce({ type, lvl }, produce && isUpgrading ? 1 : 0));
  }

  /** Presents the item, whose picture then flies to its cell. */
  private async announce(item: MergeItem, delay: number) {
    this.isAnnouncing = true;
    // Otherwise automatic merging would carry on behind the announcement.
    openBoard()?.auto.stop();
    try {
      await this.after(delay);
      const pos = this.node.toWorld();
      await this.until(openView(ViewType.MergeUnlockIconView, { ...item, pos }).closed);
    } finally {
      // Runs even if a wait fails, so the picture is not left hidden.
      this.isAnnouncing = false;
    }
    this.updateData();
    // The badge appears only if the announced item is still in this cell.
    this.eNew.node.active = this.drawnId === idOf(item);
  }

  /** A tap on the selected cell. */
  onClick() {
    const { cell, key } = this;
    const request = { key, callback: () => shake(this.carrier, 5) };
    this.eNew.node.active = false;
    // An item that cannot be moved loses its badge but does nothing else.
    if (!isMovable(cell)) return;
    if (isRewardItem(cell)) {
      mergeAction({ type: "gotElementReward", pos1: key }, true);
      this.smokeEffect();
      this.updateData();
    } else if (cell.produce) this.produce(cell.produce, request);
    else if (cell.rewardList?.length) EventCenter.dispatchEvent(EventConst.NewMergeIconForReward, request);
  }

  private produce({ remain }: MergeProduce, request: ItemRequest) {
    // Cooling is checked first, so a cooling producer never opens the energy view.
    if (remain > 0) {
      TipDefeat.show(i18n.t("tips47"));
      SoundManager._ins.playEffect(SoundType.sound_error);
    } else if (mergeData.mergeEnergy.energy < Math.max(1, energyCost(mergeData, this.cell))) {
      MergeProxy.OpenMergeEnergy();
      TipDefeat.show(i18n.t("tips48"));
      if (isWX() && !LoginData.wxSubscribe.mergeEnergy) platform.api.requestSubscribeMessage?.("mergeEnergy");
    } else EventCenter.dispatchEvent(EventConst.NewMergeIcon, request);
  }

  /** Flies a copy of the picture to a place on the stage. */
  iconFlyTo(goal: Vec2) {
    const { topLayer } = UIView._ins.layerMap;
    // A copy flies in the top layer, so the cell can be emptied or redrawn in the meantime.
    const copy = topLayer.add(<Sprite src={this.icon.src} scale={restScale} />);
    copy.position = topLayer.toLocal(this.node.toWorld());
    tween(copy)
      .to(flightSeconds, topLayer.toLocal(goal), "sineIn")
      .call(() => copy.destroy())
      .start();
  }

  private smokeEffect() {
    const puff = this.node.add(<Skeleton src="spine/merge/smoke" ref={(smoke) => smoke.play("animation")} />, 0);
    SoundManager._ins.playEffect(SoundType.merge_down);
    // The puff is a new node each time and has to be removed once it has played.
    tween(puff)
      .delay(1)
      .call(() => puff.destroy())
      .start();
  }

  /** The hint's pulse. */
  actionTip() {
    // Starts from the resting scale, even if a pop-up was still running. The pulse takes 1.1
    // seconds and ends at the same scale.
    rest(this.icon.node, restScale);
    tween(this.icon.node)
      .to(0.2, { scale: 0.99 }, "sineOut")
      .to(0.2, { scale: restScale }, "sineIn")
      .to(0.5, { scale: 1.17 }, "sineOut")
      .to(0.2, { scale: restScale }, "sineIn")
      .start();
  }
}
