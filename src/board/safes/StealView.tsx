/*
 * Runs a robbery from the first tap to the result. `boxClickFunc` gives the tapped safe the next
 * amount and records it in `opened`, from which the keys left, the running total and the end are
 * derived. After the last key `showResult` activates the result panel, whose `onLeave` closes the
 * view. Closing resets the board's step status and dispatches RefreshStealInfo with true.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { Caption, colours } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { formatNum, sumOf } from "#core/utils/numbers.ts";
import { anyOf } from "#core/utils/random.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { fill, Node, RichText, Skeleton, Sprite } from "#engine";
import { BetEnergyNode } from "../bet/BetEnergyNode.tsx";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { flyLoot } from "../raids/loot.ts";
import { Portrait, Speech } from "../raids/Portrait.tsx";
import { Safe } from "./Safe.tsx";
import { StealResult } from "./StealResult.tsx";

const places = [
  { x: -162, y: 180 },
  { x: 162, y: 180 },
  { x: -162, y: -146 },
  { x: 162, y: -146 },
];
const keyCount = 3;
const words = { font: "Title", fontSize: 34, outlineColor: colours.pillEdge, outlineWidth: 4 } as const;

/** The player opens three of four safes. Whichever is tapped, it holds the next amount of the server's list. */
export class StealView extends BaseView {
  /**
   * Without a robbery in the record the list is empty, so `keysLeft` is -1 and `onOpen` goes
   * straight to the guard.
   */
  private robbery = QipanInfoData.stealInfo ?? { configList: [], success: false, headImg: "1", nowAvatarFrame: 1 };
  private opened: number[] = [];
  private safes: Safe[] = [];
  private keys: Sprite[] = [];
  private ownLabel!: RichText;
  private result!: StealResult;
  private betNode!: BetEnergyNode;

  override render() {
    const total = formatNum(Math.round(sumOf(this.robbery.configList)));
    return (
      <Node margins={fill} touch={{}}>
        <Sprite src="image/steal/vault" />
        <Portrait of={this.robbery} x={-250} y={550} />
        <Speech text="ui_dice80" x={60} y={550} />
        <Sprite src="image/kit/dark_24" size={[560, 116]} y={410}>
          <Caption name="countLabel" text="ui_dice81" values={{ 1: total }} y={28} {...words} />
          <RichText name="ownLabel" ref={(label) => (this.ownLabel = label)} y={-26} {...words} />
        </Sprite>
        <Skeleton src="spine/dice/robber" animation="idle" x={-230} y={-640} />
        {places.map((place, index) => (
          <Safe
            name={`box${index + 1}`}
            ref={(safe) => this.safes.push(safe)}
            {...place}
            onClick={(safe: Safe) => this.boxClickFunc(safe)}
          />
        ))}
        <RichText name="keyLabel" text="ui_dice82" x={130} y={-372} {...words} color={0xffe27a} />
        {[1, 2, 3].map((number) => (
          <Sprite
            name={`key${number}`}
            ref={(key) => this.keys.push(key)}
            src="image/steal/steal_key1"
            x={130 + (number - 2) * 120}
            y={-460}
          />
        ))}
        <StealResult
          name="resultPanel"
          ref={(result) => (this.result = result)}
          active={false}
          onLeave={() => this.closeBtnClick()}
        />
        <BetEnergyNode name="betNode" ref={(badge) => (this.betNode = badge)} x={300} y={410} />
      </Node>
    );
  }

  /** One safe always stays shut. */
  private get keysLeft() {
    // Four amounts give min(3, 3) = 3 keys at first and 2 after one opening; a list of two gives a
    // single key.
    return Math.min(keyCount, this.robbery.configList.length - 1) - this.opened.length;
  }

  override onOpen() {
    this.showOwn();
    this.betNode.updateNode();
    if (this.keysLeft <= 0) return this.showResult();
    this.scheduleOnce(() => {
      this.wiggleOne();
      this.schedule(() => this.wiggleOne(), 3);
    }, 1);
  }

  override onEffectComplete() {
    if (this.keysLeft > 0) services.showGuide?.(GuideEventType.GuideStealEvent, 0);
  }

  override onClose() {
    QipanInfoData.stepStatus = "space";
    EventCenter.dispatchEvent(EventConst.RefreshStealInfo, true);
  }

  /** The safe that the guide talks about: the open one, or any when a restart has cut the robbery short. */
  getGuideNode() {
    return this.safes.find(({ isOpen }) => isOpen)?.node ?? this.safes[0]!.node;
  }

  private wiggleOne() {
    const shut = this.safes.filter(({ isOpen }) => !isOpen);
    // The last shut safe stays still, so the wiggling ends after the third opening although the
    // timer runs on.
    if (shut.length > 1) anyOf(shut)!.wiggle();
  }

  private boxClickFunc(safe: Safe) {
    // Taps in the 2 seconds before the result find no key left and are dropped.
    if (this.keysLeft <= 0) return;
    const { configList } = this.robbery;
    // The count of opened safes picks the amount, not the place of the tapped one: with [50, 0,
    // 200, 10] the second tap yields 0 on whichever safe.
    const gold = configList[this.opened.length]!;
    this.opened.push(gold);
    // The maximum covers the whole list, including the amount that is never reached, so it can
    // happen that no opened safe counts as the richest.
    safe.open(gold, Math.abs(gold - Math.max(...configList)) < 0.1);
    this.showOwn();
    // `opened` has already grown here, so with three keys the first tap gives index 2: the keys
    // are used up from right to left.
    this.keys[this.keysLeft]!.src = "image/steal/steal_key2";
    if (this.keysLeft === 0) this.scheduleOnce(() => this.showResult(), 2);
  }

  private showOwn() {
    const [own, total] = [sumOf(this.opened), sumOf(this.robbery.configList)];
    // The share is rounded up, so 1 of 300 reads as 1 percent, not 0. A total of 0 is caught, as
    // the division would give NaN.
    this.ownLabel.values = { 1: formatNum(own), 2: total ? Math.ceil((100 * own) / total) : 0 };
    this.ownLabel.text = "ui_dice83";
  }

  private showResult() {
    const { result, opened } = this;
    result.node.active = true;
    // Perfect means that none of the opened safes was empty; the one left shut does not matter.
    const isPerfect = opened.every((gold) => gold > 0);
    if (this.robbery.success) return result.showLoot(sumOf(opened), isPerfect, this.betNode);
    this.betNode.node.active = false;
    return result.showGuard();
  }

  private closeBtnClick() {
    this.close();
    if (this.robbery.success) flyLoot();
  }
}
