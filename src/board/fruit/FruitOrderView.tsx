/*
 * Runs the screen on which an order's boxes are packed and its rewards are collected. Both lists
 * are filtered from the shared record in QipanInfoData, and `showBoxes` draws them again whenever
 * a new record is announced. While rewards wait, they take the visible section of the belts and
 * the order's boxes stand one section behind. Collecting them stores the next record first, rolls
 * the belts on, and then redraws everything in its resting place.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { isOnBoard } from "#core/flows/navigation/ways.ts";
import { Banner, colours, IconButton, Line, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, type Label, Node, Sprite, stage, tween } from "#engine";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { ConveyorBelt } from "./ConveyorBelt.tsx";
import { FruitBoxItem } from "./FruitBoxItem.tsx";
import { FruitCounters } from "./FruitCounters.tsx";
import { allowUnlockPopUps } from "./unlockFruitOrder.ts";
import { type FruitBox, FruitBoxStatus } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    /** The new counts of the four fruits. */
    RefreshFruitOrderCnts: number[];
  }
}

const guide = GuideEventType.GuideFruitOrder;
/** Above the screen's foot, behind the desk. */
const personPlace = { x: -230, y: 188 };

/**
 * Statuses 1 to 6 belong on the order's belts and 7 in the reward list; a box with HasGotReward is
 * in neither.
 */
const orderBoxes = () => QipanInfoData.fruit.boxes.filter(({ status }) => status < FruitBoxStatus.CanGotReward);
const rewardBoxes = () => QipanInfoData.fruit.boxes.filter(({ status }) => status === FruitBoxStatus.CanGotReward);

/** The airport's hall: the order's boxes on two belts, and the rewards that the plane has brought back. */
export class FruitOrderView extends BaseView {
  private belts: ConveyorBelt[] = [];
  private boxItems: FruitBoxItem[] = [];
  private rewardItems: FruitBoxItem[] = [];
  private counters!: FruitCounters;
  private person!: Node;
  private talk!: Node;
  private talkLabel!: Label;
  private btnGotReward!: Node;
  private lockNode!: Node;

  override render() {
    const top = Global.isNotchMobile ? 90 : 20;
    this.person = <Sprite name="PersonNode" src="image/fruit/pilot" {...personPlace} />;
    this.talk = (
      <Sprite name="PersonTalk" src="image/dice/note" size={[440, 110]} x={120} y={272}>
        <Line
          name="PersonTalkLabel"
          ref={(label) => (this.talkLabel = label)}
          y={3}
          fontSize={28}
          color={colours.text}
          maxWidth={400}
        />
      </Sprite>
    );
    this.btnGotReward = (
      <TextButton name="BtnGotReward" text="fruit9" x={120} y={166} onClick={() => this.onClickBtnGotReward()} />
    );
    // Added last in the tree, so it lies over everything and takes the touches until `onOpen`
    // switches it off after the belts have rolled in.
    this.lockNode = <Node name="LockNode" margins={fill} touch={{}} />;
    return (
      <Node margins={fill} touch={{}}>
        <Sprite src="image/fruit/hall" size={[750, Math.max(1624, stage.height)]} />
        <Node size={[750, 130]} margins={{ top, centerX: 0 }}>
          <Node size={[460, 24]}>
            <Banner title="fruit5" width={460} />
          </Node>
          <IconButton kind="close" name="BtnClose" x={310} onClick={() => this.onClickBtnClose()} />
        </Node>
        <FruitCounters ref={(counters) => (this.counters = counters)} y={460} />
        <ConveyorBelt ref={(belt) => this.belts.push(belt)} y={270} direction={-1} />
        <ConveyorBelt ref={(belt) => this.belts.push(belt)} y={-70} delay={0.1} />
        <Line text="fruit11" y={-308} color={colours.text} />
        <Node name="Desk" size={[750, 0]} margins={{ bottom: 0 }}>
          {this.person}
          <Sprite src="image/fruit/desk" y={75} />
          {this.talk}
          {this.btnGotReward}
        </Node>
        {this.lockNode}
      </Node>
    );
  }

  override readonly handlers = {
    [EventConst.RefreshFruitOrderBoxs]: this.showBoxes,
    [EventConst.RefreshFruitOrderCnts]: (bags: number[]) => this.counters.spend(bags),
  };

  override async onOpen() {
    EventCenter.dispatchEvent(EventConst.MenuTopActive, false);
    services.nextGuide?.(guide, 1);
    this.enterPilot();
    await this.until(Promise.all(this.belts.map((belt) => belt.rollIn())));
    this.lockNode.active = false;
    services.showGuide?.(guide, 2);
    services.showGuide?.(guide, 6);
  }

  override draw() {
    this.showBoxes();
    this.counters.show();
    this.updatePersonTalk(false);
  }

  override onClose() {
    // The dice board has a bar of its own.
    if (!isOnBoard()) EventCenter.dispatchEvent(EventConst.MenuTopActive, true);
    EventCenter.dispatchEvent(EventConst.RefreshAirportTip);
    // The guide holds them back until the plane returns. When its packing has failed, none has left.
    if (!services.isGuideEnd?.(guide) && !QipanInfoData.fruit.backRemain) allowUnlockPopUps();
    // A view may close in the middle of a fill, so every item is brought out of its animation.
    for (const item of [...this.boxItems, ...this.rewardItems]) item.reset();
  }

  /** The guide points at the first box's button. */
  getGuideNode() {
    return this.boxItems[0]?.Btn ?? null;
  }

  /**
   * `showBoxes` does not call this, so whoever changes whether rewards wait has to call it as
   * well. The button and the text depend on the same condition.
   */
  updatePersonTalk(isAnimated: boolean) {
    const isWaiting = rewardBoxes().length > 0;
    this.btnGotReward.active = isWaiting;
    this.talkLabel.text = isWaiting ? "fruit12" : "fruit10";
    if (isAnimated) this.popTalk();
  }

  private popTalk() {
    this.talk.scale = 0;
    tween(this.talk).to(0.4, { scale: 1 }, "backOut").start();
  }

  /**
   * The pilot slides from (-530, 88) to (-230, 188) while he shrinks from 1.1 to 1. His speech
   * bubble stays at scale 0 until he has arrived, 0.6 seconds after the start.
   */
  private enterPilot() {
    this.talk.scale = 0;
    Object.assign(this.person, { x: personPlace.x - 300, y: personPlace.y - 100, scale: 1.1 });
    tween(this.person)
      .delay(0.2)
      .to(0.4, { ...personPlace, scale: 1 })
      .call(() => this.popTalk())
      .start();
  }

  private showBoxes() {
    const rewards = rewardBoxes();
    this.drawList(orderBoxes(), this.boxItems, "boxList");
    this.drawList(rewards, this.rewardItems, "rewardList");
    // Must follow the record on both belts alike: with rewards the box list moves one section
    // aside, without them it returns to the middle.
    for (const belt of this.belts) belt.showRewards(rewards.length > 0);
  }

  /**
   * Item k shows box k. Items are created when there are too few and are kept afterwards: with
   * four items and three boxes the fourth is only made inactive.
   */
  private drawList(boxes: FruitBox[], items: FruitBoxItem[], list: "boxList" | "rewardList") {
    while (items.length < boxes.length) {
      // Items alternate between the belts: 0 and 2 go on the first, 1 and 3 on the second. The ref
      // pushes the new item into `items`, which is what ends this loop.
      const belt = this.belts[items.length % this.belts.length]!;
      belt[list].add(<FruitBoxItem ref={(item) => items.push(item)} onPacked={() => this.offerOnceFill()} />);
    }
    for (const [index, item] of items.entries()) {
      const box = boxes[index];
      item.node.active = Boolean(box);
      if (box) item.updateBox(box);
    }
  }

  /** After the first box the guide packs all the others. */
  private offerOnceFill() {
    services.showGuide?.(guide, 3, () => {
      // The guide calls back later, when the view may already be closed.
      if (!this.node.isValid) return;
      Global.isUnlockWait = true;
      this.onClickBtnOnceFill();
    });
  }

  private onClickBtnOnceFill() {
    // Spare items beyond the current boxes still hold an old record, so the slice keeps them from
    // being clicked.
    for (const item of this.boxItems.slice(0, orderBoxes().length)) item.onClickBtn();
  }

  private onClickBtnGotReward() {
    claim(
      ServerMsg.fruit_got_all_rewards,
      {},
      {
        onReply: ({ fruit }) => {
          // The record is stored without `takeBoxes`, whose event would run `showBoxes` and take
          // the rewards off the belt before it has rolled. Only the box list is drawn here, still
          // out of sight behind the rewards.
          QipanInfoData.fruit = fruit;
          if (!this.node.isValid) return;
          this.btnGotReward.active = false;
          this.drawList(orderBoxes(), this.boxItems, "boxList");
        },
        onShown: () => this.node.isValid && this.playNextOrder(),
      },
    );
  }

  /**
   * Rolling moves a whole belt by one section, which brings the waiting boxes to the middle. On
   * the first belt they stand at 750 and the belt ends at -750, so they are seen at 0. `showBoxes`
   * and `rest` then set both values to 0. They have to run together, without a wait between them,
   * or the boxes would jump.
   */
  private async playNextOrder() {
    await this.until(Promise.all(this.belts.map((belt) => belt.rollOn())));
    this.showBoxes();
    for (const belt of this.belts) belt.rest();
    this.updatePersonTalk(true);
  }

  private onClickBtnClose() {
    this.close();
    // The view closes without waiting for this reply. The fresh record is stored before the event,
    // so that listeners read the new state.
    HttpServer._ins.getReq(ServerMsg.fruit_show, {}, ({ fruit }) => {
      QipanInfoData.fruit = fruit;
      EventCenter.dispatchEvent(EventConst.RefreshAirportNode, true);
    });
  }
}
