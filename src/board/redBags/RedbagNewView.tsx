/*
 * Lets the player choose who receives a gift box, sends it, and plays the exchange before the
 * reward is shown. The heads hang on points of the box's skeleton, and showHeads swaps the whole
 * set: first the candidates, then receiver and player, then nobody. Touches are covered while a
 * gift is being sent, and while the box opens for a guided player. A failed request brings up the
 * close button and leaves the heads in place for another try.
 */
import { send } from "#core/flows/send.ts";
import { ComRewardType, ViewManager } from "#core/flows/ViewManager.ts";
import { hopTime } from "#core/kit/flights/hopRewards.tsx";
import { Caption, Celebration, colours, IconButton, Rays } from "#core/kit/index.ts";
import { coverTouches } from "#core/kit/locks/coverTouches.tsx";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Button, guard, Node, Skeleton, stopTweens, tween, use } from "#engine";
import { endChoice, QipanInfoData } from "../model/DiceProxy.ts";
import { RedbagNewItem } from "./RedbagNewItem.tsx";
import type { RedBagCandidate } from "./wire.ts";

const slots = 6;
const guide = GuideEventType.GuideRedbagEvent;

/** The player gives a gift box to one of up to six others, and gets the same reward. */
export class RedbagNewView extends BaseView {
  private spine!: Skeleton;
  private heads: Node[] = [];
  private hasFailed = false;
  private prompts = (
    <Node>
      <Caption text="ui_dice113" y={520} fontSize={52} outlineColor={colours.orangeEdge} outlineWidth={6} />
      <Caption text="ui_dice114" y={446} fontSize={32} color={0xffe27a} />
      <Caption text="ui_dice107" y={-470} fontSize={34} />
    </Node>
  );
  /** Shown only when there is nobody to choose, or after a failed request. */
  private closeButton = <IconButton kind="close" name="BtnClose" x={310} y={590} onClick={() => this.close()} />;

  override render() {
    return (
      <Celebration>
        <Rays side={900} />
        <Skeleton name="spine" ref={(spine) => (this.spine = spine)} src="spine/dice/giftBox" />
        <Node name="BtnBox" size={[260, 280]} components={[use(Button, { onClick: () => this.pointAtHeads() })]} />
        {this.prompts}
        {this.closeButton}
      </Celebration>
    );
  }

  override onOpen() {
    const candidates = QipanInfoData.redBagList.slice(0, slots);
    // With nobody to tap, the close button is the only way out; otherwise the player is expected
    // to choose.
    this.closeButton.active = candidates.length === 0;
    this.showHeads(
      candidates.map((person, slot) => (
        <RedbagNewItem name={`item${slot}`} person={person} onClick={() => this.send(person)} />
      )),
    );
    // Guided only at step 0 and with somebody to point at. Without a guide service the step is
    // undefined, which also counts as not guided.
    const isGuided = candidates.length > 0 && services.getGuideStep?.(guide) === 0;
    guard(() => this.openBox(isGuided), this.node);
  }

  /** A bag that could not be sent, as it seemed, has been sent. */
  override draw() {
    // The flag matters: a view opened with an empty list has to stay until the player closes it,
    // and only an empty list after a failure means the gift went through.
    if (this.hasFailed && !QipanInfoData.redBagList.length) this.close();
  }

  private async openBox(isGuided: boolean) {
    // A choice made while the box opens would leave the guide nothing to point at.
    const uncover = isGuided ? coverTouches(this) : null;
    try {
      await this.spine.played("gift01", { next: "gift02" });
    } finally {
      // Runs even when the animation is broken off, so the cover cannot outlast it.
      uncover?.();
    }
    if (isGuided) services.showGuide?.(guide, 0);
  }

  override onClose() {
    endChoice();
  }

  private showHeads(heads: Node[]) {
    // The old heads go first, because the new ones take the same points, counted from tx1. An
    // empty array therefore just clears the box.
    for (const head of this.heads) head.destroy();
    this.heads = heads.map((head, slot) => this.spine.point(`images/tx${slot + 1}`).add(head));
  }

  /** Who taps the box learns where to tap instead. */
  private pointAtHeads() {
    for (const [slot, head] of this.heads.entries()) {
      // A second tap on the box restarts the wave instead of running two tweens on one head.
      stopTweens(head);
      // Each head starts 0.06 seconds after the one before, so slot 5 waits 0.3 seconds.
      tween(head)
        .delay(slot * 0.06)
        .to(0.13, { scale: 1.2 }, "sineOut")
        .to(0.2, { scale: 1 }, "backOut")
        .start();
    }
  }

  private async send(receiver: RedBagCandidate) {
    const uncover = coverTouches(this);
    try {
      const request = send(ServerMsg.red_bag_send, { fid: receiver.uid }, { quiet: true });
      // A rejected request becomes null here and takes the failure branch below instead of
      // throwing.
      const reply = await this.until(request.catch(() => null));
      if (reply) {
        await this.playExchange(receiver);
        // On the board itself the reward would be lost among the pictures.
        const leave = () => this.scheduleOnce(() => this.close(), hopTime);
        ViewManager._ins.showGotReward(reply, leave, ComRewardType.comReward3);
      } else this.hasFailed = this.closeButton.active = true;
    } finally {
      uncover();
    }
  }

  private async playExchange(receiver: RedBagCandidate) {
    this.prompts.active = false;
    this.closeButton.active = false;
    // Receiver and player take points tx1 and tx2. Without onClick they get neither a button nor
    // the stranger tag.
    this.showHeads([<RedbagNewItem person={receiver} />, <RedbagNewItem person={LoginData} />]);
    await this.spine.played("gift03");
    this.showHeads([]);
    await this.spine.played("gift04", { next: "gift05" });
  }
}
