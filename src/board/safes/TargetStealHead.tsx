/*
 * Shows portrait, gold and bet badge of the next robbery, and plays their departure and return. A
 * RefreshStealInfo of true books `leave`, one of false calls `comeBack` if the head has left;
 * `hasLeft` carries that state between them. Portrait, offer and badge are separate nodes, so that
 * each can be animated by itself. The event handlers are attached on load and removed on destroy.
 */
import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { Caption, ComHead, colours, Fit } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { Component, type Label, Node, Sprite, stopTweens, tween, use } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { formatLoot } from "../raids/loot.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** False after a landing. */
    RefreshStealInfo: boolean;
  }
}

/** A point of a cubic curve that starts at 0 and has both control points in one place. */
const curve = (t: number, control: number, end: number) => 3 * (1 - t) * t * control + t ** 3 * end;

/** Stands on the steal cell and shows the next victim with the gold on offer. */
export class TargetStealHead extends Component {
  private head!: ComHead;
  private gold!: Label;
  private bet!: Label;
  private hasLeft = false;
  private item = (
    <Node name="ItemNode">
      <ComHead ref={(head) => (this.head = head)} y={50} scale={0.8} />
    </Node>
  );
  private offer = (
    <Sprite src="image/kit/dark_24" size={[170, 68]} y={-24}>
      <Caption text="ui_dice98" y={17} fontSize={22} outlineWidth={0} />
      <Caption
        name="StealLabel"
        ref={(label) => (this.gold = label)}
        y={-13}
        color={0xfff647}
        components={[use(Fit, { width: 150 })]}
      />
    </Sprite>
  );
  private betNode = (
    <Node x={62} y={80}>
      <Sprite src="image/dice/bet_badge" scale={0.5} />
      <Caption
        name="BetLabel"
        ref={(label) => (this.bet = label)}
        y={2}
        fontSize={24}
        outlineColor={colours.pinkEdge}
      />
    </Node>
  );
  private handlers: Handlers = {
    [EventConst.RefreshStealInfo]: this.refreshStealInfo,
    [EventConst.RefreshBetEnergyCount]: this.showBet,
  };

  override render() {
    return (
      <Node name="TargetStealHead">
        {this.item}
        {this.offer}
        {this.betNode}
      </Node>
    );
  }

  override onLoad() {
    this.showVictim();
    this.showBet();
    // `step` counts from 1: a steal cell at index 4 matches step 5.
    const { qipan, step } = QipanInfoData;
    // It would hide the player's figure, which stands here since before the restart.
    if (qipan.indexOf("steal") === step - 1) this.stayAway();
    EventCenter.onEvents(this.handlers, this);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
  }

  private showVictim() {
    const { headImg, gold } = QipanInfoData.nextStealInfo;
    this.head.data = { uid: 0, headImg };
    this.gold.string = formatLoot(gold);
  }

  /**
   * Runs again on RefreshBetEnergyCount; a bet of 1 hides the badge.
   */
  private showBet() {
    this.bet.string = `x${QipanInfoData.bet}`;
    this.betNode.active = QipanInfoData.bet > 1;
  }

  /**
   * True comes from StealView as it closes. An earlier booking is cancelled first, so two such
   * events within 2 seconds lead to one departure.
   */
  private refreshStealInfo(isRobbed: boolean) {
    if (isRobbed) {
      this.unschedule(this.leave);
      this.scheduleOnce(this.leave, 2);
    } else if (this.hasLeft) this.comeBack();
  }

  /**
   * Stops the running tweens before it writes the resting values, since a tween still at work
   * would overwrite them. Only `item` gets a position, as the other two are never moved.
   */
  private reset() {
    for (const node of [this.item, this.offer, this.betNode]) {
      stopTweens(node);
      Object.assign(node, { scale: 1, angle: 0, opacity: 255 });
    }
    this.item.position = { x: 0, y: 0 };
  }

  /**
   * Hides by scale, which is also how `leave` ends, so `betNode.active` remains the business of
   * `showBet`.
   */
  private stayAway() {
    this.hasLeft = true;
    for (const node of [this.item, this.offer, this.betNode]) node.scale = 0;
  }

  /**
   * An arrow field, so that `unschedule` gets the same function that was scheduled.
   */
  private leave = () => {
    const { item } = this;
    this.reset();
    this.hasLeft = true;
    // At t = 0.5, x is 0.75 * -140 + 0.125 * -250 = -136.25 and y is 0.75 * 200 + 0.125 * 40 =
    // 155; at t = 1 the portrait is at (-250, 40).
    const fly = (t: number) => (item.position = { x: curve(t, -140, -250), y: curve(t, 200, 40) });
    tween(item).to(0.5, {}, "linear", fly).start();
    tween(item).to(0.5, { scale: 0 }, "quartIn").start();
    tween(item).to(0.3, { angle: 30 }).start();
    tween(this.offer).to(0.3, { scale: 0 }, "backIn").start();
    tween(this.betNode).delay(0.1).to(0.3, { scale: 0 }, "backIn").start();
    SoundManager._ins.playEffect(SoundType.steal_end);
  };

  private comeBack() {
    this.reset();
    this.hasLeft = false;
    this.showVictim();
    Object.assign(this.item, { y: 200, scale: 0.2, opacity: 0 });
    tween(this.item).to(0.6, { y: 0, scale: 1, opacity: 255 }, "quartIn").start();
    // Offer and badge are shrunk at once but grow only after 0.6 seconds, when the portrait has
    // come down.
    for (const node of [this.offer, this.betNode]) {
      node.scale = 0;
      tween(node).delay(0.6).to(0.5, { scale: 1 }, "backOut").start();
    }
    SoundManager._ins.playEffect(SoundType.steal_show);
  }
}
