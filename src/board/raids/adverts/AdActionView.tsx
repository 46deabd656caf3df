/*
 * Shows what came of pasting an advert: the car animation runs first, and its end swaps the car
 * for either the visitors or the failure picture. The reply in `data.info` is already complete
 * when the view opens, so everything here is display until the OK button is clicked. Only then do
 * the coins refresh and the new visitors reach the island's data and its listeners. The parts of
 * the outcome are gathered in the `result` node, which the render has placed from the start.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { AutoPress, Caption, Celebration, colours, Rays, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, markup, Node, RichText, Skeleton, Sprite, tween, use } from "#engine";
import { islandData } from "#town/model/IslandProxy.ts";
import { BetEnergyNode } from "../../bet/BetEnergyNode.tsx";
import { QipanInfoData } from "../../model/DiceProxy.ts";
import { Portrait, Speech } from "../Portrait.tsx";
import type { AdPasteReply, AdTarget, SpecialVisitor } from "../wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    AdActionView: { playerInfo: AdTarget; info: AdPasteReply };
  }
}

/**
 * At most this many visitors are drawn and named; further entries of `specialVisitors` are cut
 * off.
 */
const slots = 2;
/** The guide darkens the screen, so it leaves the player a moment to see what comes of it. */
const admireSeconds = 1.5;

/** A car drives off with the advert, and comes back with special visitors or with none. */
export class AdActionView extends BaseView<"AdActionView"> {
  private spine!: Skeleton;
  private betNode!: BetEnergyNode;
  private result = <Node name="Result" />;
  /**
   * The button is a field because `Celebration` receives it in `render` and `showResult` adds it
   * to the result later.
   */
  private okButton = (
    <TextButton
      name="okBtn"
      text="ui_dice11"
      y={-420}
      onClick={() => this.okBtnClick()}
      components={[use(AutoPress)]}
    />
  );

  override render() {
    return (
      <Celebration button={this.okButton}>
        <Skeleton name="spine" ref={(spine) => (this.spine = spine)} src="spine/dice/adCar" />
        {this.result}
        <BetEnergyNode name="betNode" ref={(badge) => (this.betNode = badge)} x={280} y={220} />
      </Celebration>
    );
  }

  override onOpen() {
    this.result.add(<Portrait of={this.data.playerInfo} x={-250} y={360} />);
    this.betNode.updateNode();
    SoundManager._ins.playEffect(SoundType.car_move);
    this.spine.play("drive", { onEnd: () => this.showResult() });
  }

  /**
   * Runs once the drive has ended. The button goes in after the outcome, and the guide follows
   * after `admireSeconds`.
   */
  private showResult() {
    const { result, data } = this;
    this.spine.node.active = false;
    if (data.info.success) this.showVisitors();
    else this.showStopped();
    result.add(this.okButton);
    this.scheduleOnce(() => services.showGuide?.(GuideEventType.GuideAdEvent, 2), admireSeconds);
  }

  private showStopped() {
    // Nothing was won that the bet could multiply, so its badge goes too.
    this.betNode.node.active = false;
    this.result.add(
      <Node name="failNode">
        <Speech text="ui_dice18" x={60} y={360} />
        <Sprite name="stopped" src="image/ad/stopped" y={30} />
        <Caption text="ui_dice87" y={-250} fontSize={42} outlineColor={colours.redEdge} />
      </Node>,
    );
  }

  private showVisitors() {
    const { result } = this;
    const { specialVisitors, addPerson } = this.data.info;
    const shown = specialVisitors.slice(0, slots);
    // The pairs become the values of the text by position: two visitors give `{ 1: first, 2:
    // second }`, which the text's placeholders pick up.
    const names = shown.map(({ name }, index) => [index + 1, markup(`<color=#FF0000>${i18n.t(name)}</color>`)]);
    const talkTip = (
      <Speech name="talkTip" x={60} y={360} scale={0}>
        <RichText
          text={shown.length > 1 ? "ui_dice126" : "ui_dice125"}
          values={Object.fromEntries(names)}
          fontSize={28}
          color={colours.text}
          maxWidth={410}
          isOnLight
        />
      </Speech>
    );
    // Index 0 puts the rays behind what `result` already holds, such as the portrait.
    result.add(<Rays side={900} y={40} />, 0);
    result.add(talkTip);
    // A success may bring no special visitor: the speech stays hidden then, while the count of
    // people below is still shown.
    talkTip.active = shown.length > 0;
    tween(talkTip).to(0.2, { scale: 1 }, "backOut").start();
    const counts = shown.map((visitor, index) => this.addVisitor(visitor, index, shown.length));
    result.add(
      <Caption name="cntLabel" text="ui_dice124" values={{ 1: Math.round(addPerson) }} y={-270} fontSize={44} />,
    );

    // The count tags pop up first.
    if (QipanInfoData.rollBet > 1) this.scheduleOnce(() => this.multiply(shown, counts), 0.8);
  }

  /**
   * Turns the single counts into the full ones after the bet badge has flown. With a `rollBet` of
   * 3 and a visitor's `bet` of 6, `addVisitor` has written x2, and this writes x6. The flight goes
   * to the first label only, but the loop updates each of them. Without visitors there is no label
   * to fly to, and it stops.
   */
  private async multiply(visitors: SpecialVisitor[], counts: Label[]) {
    const [label] = counts;
    if (!label) return;
    await this.betNode.playFlyAction({ label, from: 0, to: 0, skipCount: true });
    for (const [index, count] of counts.entries()) count.string = `x${visitors[index]!.bet}`;
  }

  /** Returns the label of the visitor's count. */
  private addVisitor({ id, bet }: SpecialVisitor, index: number, among: number): Label {
    let count!: Label;
    const tag = (
      <Sprite src="image/kit/pill" size={[140, 64]} y={-190} scale={0}>
        <Caption
          name="personTipLabel"
          ref={(label) => (count = label)}
          string={`x${Math.ceil(bet / QipanInfoData.rollBet)}`}
          fontSize={42}
          outlineColor={colours.pillEdge}
        />
      </Sprite>
    );
    // Centres the row with 290 between neighbours: two visitors stand at x -145 and 145, a single
    // one at 0. The picture depends on the place as well as on the visitor's id.
    this.result.add(
      <Sprite name={`visitor${index}`} src={`image/ad/role_${id}_${index}`} x={(index - (among - 1) / 2) * 290} y={50}>
        {tag}
      </Sprite>,
    );
    // The tags pop up in turn, at 0.3 and 0.5 seconds for two visitors. The last one ends at 0.8,
    // which is when `showVisitors` starts `multiply`; a change here has to keep the two in step.
    tween(tag)
      .delay(0.3 + 0.2 * index)
      .to(0.3, { scale: 1 }, "backOut")
      .start();
    return count;
  }

  private okBtnClick() {
    const { visitorInfo } = this.data.info;
    EventCenter.dispatchEvent(EventConst.RefreshCoins);
    this.close();
    if (!visitorInfo?.listNew.length) return;
    // The data is stored before the events go out, so that listeners which read `islandData` find
    // the new visitors.
    islandData.visitorInfo = visitorInfo;
    EventCenter.dispatchEvent(EventConst.IslandRoleCreate, visitorInfo.listNew);
    EventCenter.dispatchEvent(EventConst.RefreshVisitorQipao);
  }
}
