/*
 * Lets the player pay for a producer's upgrade step by step, wait or pay to shorten the wait, and
 * finish it. The buttons pass through send, which queues a move and blocks further upgrade moves
 * while one is pending. The view does not change its own numbers: events make refresh read the
 * cell again from the merge data and redraw the step, or the whole view when the item has changed.
 * Between events a local deadline drives the clock, the bar and the falling speed-up price.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { lacksDiamonds } from "#core/flows/more/more.ts";
import { Caption, Dialog, Line, PriceButton, TextButton } from "#core/kit/index.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { SoundType } from "#core/sound/SoundType.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatTime } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type Label, Node, ProgressBar, Skeleton, Sprite, stopTweens, tween } from "#engine";
import { upgradeOf } from "../model/MergeProxy.ts";
import { mergeData } from "../model/mergeData.ts";
import { mergeAction } from "../model/moveQueue.ts";
import { pendingMoves } from "../model/pendingMoves.ts";
import { isSame, upgradeSteps } from "../rules/items.ts";
import type { MergeAction, MergeCell } from "../rules/types.ts";
import { ProducerCard } from "./ProducerCard.tsx";
import { titleOf } from "./producerTexts.ts";

declare module "#core/feature.ts" {
  interface Views {
    /** `pos` is the key of the producer's cell. */
    MergeUpProduceView: MergeCell & { pos: string };
  }
}

type UpgradeMove = MergeAction<"upgradeProduce" | "speedUpProduceUpgrade" | "speedUpProduceFinish">;

/**
 * Must name the same kinds as UpgradeMove: one left out here would slip past the pending check in
 * send.
 */
const upgradeKinds: string[] = ["upgradeProduce", "speedUpProduceUpgrade", "speedUpProduceFinish"];
const stepWidth = 150;
const chime = () => SoundManager._ins.playEffect(SoundType.card_level_up);

/** A producer now and at its next level, and the four paid steps between them. */
export class MergeUpProduceView extends BaseView<"MergeUpProduceView"> {
  /**
   * Counts down the current wait on the client, and chimes when it runs out.
   */
  private step = new Deadline({ owner: this, onEnd: chime });
  private title!: Label;
  private now!: ProducerCard;
  private next!: ProducerCard;
  private arrow!: Node;
  private light!: Skeleton;
  private bar!: ProgressBar;
  private time!: Label;
  private offers!: Node;
  private payBlock!: Node;
  private speedUpBlock!: Node;
  private finishButton!: Node;
  private hearts!: PriceButton;
  private diamonds!: PriceButton;
  private speedUpButton!: PriceButton;

  override readonly handlers = {
    [EventConst.RefreshMergeUpProduceView]: this.refresh,
    // Any reply may bring the end of a step, and the board then makes no re-read.
    [EventConst.MergeRegreshData]: this.refresh,
  };

  override render() {
    // Three dividers at -150, 0 and 150 cut a bar of four steps into equal parts. They are fixed,
    // so another number of steps would need other positions.
    const dividers = [-1, 0, 1].map((at) => <Sprite src="image/kit/white_12" size={[6, 34]} x={at * stepWidth} />);
    return (
      <Dialog titleRef={(title) => (this.title = title)} width={690} spacing={14} onClose={() => this.close()}>
        <Node size={[620, 440]}>
          <ProducerCard name="Now" ref={(card) => (this.now = card)} x={-162} />
          <ProducerCard name="Next" ref={(card) => (this.next = card)} x={162} />
          <Sprite ref={({ node }) => (this.arrow = node)} src="image/kit/arrow_big" fit={[76, 76]} y={46} />
          <Skeleton ref={(light) => (this.light = light)} src="spine/merge/levelUp" scale={4} active={false} />
        </Node>
        <Node size={[620, 104]}>
          <ProgressBar
            ref={(bar) => (this.bar = bar)}
            track="image/kit/progress_track"
            bar="image/kit/progress_green"
            size={[stepWidth * upgradeSteps, 40]}
            y={-28}
          >
            {dividers}
          </ProgressBar>
          <Sprite name="TimeBox" src="image/kit/pill" size={[146, 44]} y={22}>
            <Caption ref={(time) => (this.time = time)} fontSize={24} outlineWidth={3} />
            <Skeleton name="Running" src="spine/merge/light" animation="order" scale={0.62} y={-50} />
          </Sprite>
        </Node>
        <Line text="mergeDes190" />
        <Node size={[620, 140]} ref={(node) => (this.offers = node)}>
          <Node name="Pay" ref={(block) => (this.payBlock = block)}>
            <Line text="mergeDes192" x={-140} y={52} />
            <PriceButton
              name="BtnHeart"
              ref={(button) => (this.hearts = button)}
              x={-140}
              y={-16}
              size={[220, 88]}
              onClick={() => this.payHearts()}
            />
            <Line text="mergeDes193" x={140} y={52} />
            <PriceButton
              name="BtnDiamond"
              ref={(button) => (this.diamonds = button)}
              x={140}
              y={-16}
              size={[220, 88]}
              onClick={() => this.payDiamonds()}
            />
          </Node>
          <Node name="SpeedUp" ref={(block) => (this.speedUpBlock = block)}>
            <Line text="mergeDes187" y={52} />
            <PriceButton
              name="BtnSpeedUp"
              ref={(button) => (this.speedUpButton = button)}
              y={-16}
              size={[220, 88]}
              onClick={() => this.speedUp()}
            />
          </Node>
          <TextButton
            name="BtnFinish"
            ref={({ node }) => (this.finishButton = node)}
            text="mergeDes188"
            colour="orange"
            onClick={() => this.send({ type: "speedUpProduceFinish", pos1: this.data.pos })}
          />
        </Node>
      </Dialog>
    );
  }

  /**
   * Read from the data on each use, so it follows what refresh stores. It needs a producer, which
   * is why refresh closes the view when the cell has none.
   */
  private get upgrade() {
    return upgradeOf(this.data.produce!);
  }

  /**
   * Falls as the wait runs down and is rounded down: 90 seconds left at 0.05 diamonds a second
   * make 4.5, so 4.
   */
  private get speedUpPrice() {
    return Math.floor(this.step.left * this.upgrade.diamondsPerSecond);
  }

  override onOpen() {
    // Four times a second, so the clock, bar and price move without any event.
    this.schedule(() => this.showProgress(), 0.25);
    this.swingArrow();
  }

  override draw() {
    const { next } = this.upgrade;
    // A producer at its highest level has a view of its own.
    if (next.type <= 0) {
      openView(ViewType.MergeUpProduceMaxView, this.data);
      return this.close();
    }
    this.title.string = i18n.t("guildOctopus31", { 1: titleOf(this.data) });
    this.now.show(this.data, i18n.t("mergeDes189", { 1: this.data.lvl }));
    this.next.show(next, i18n.t("guildOctopus29", { 1: next.lvl }));
    this.showStep();
  }

  /**
   * Chooses one of three offers. With four steps, 4 done shows the finish button; 2 done with 30
   * seconds left shows the speed-up; 2 done with no time left shows the two prices for the next
   * step.
   */
  private showStep() {
    const { stepsDone, secondsLeft, heartPrice, diamondPrice } = this.upgrade;
    const isDone = stepsDone === upgradeSteps;
    // Set before showProgress, which reads the time left from it.
    this.step.set(isDone ? 0 : secondsLeft);
    // Each step has a price of its own.
    this.offers.subject = stepsDone;
    const offer = isDone ? this.finishButton : secondsLeft > 0 ? this.speedUpBlock : this.payBlock;
    for (const one of [this.finishButton, this.speedUpBlock, this.payBlock]) one.active = one === offer;
    this.hearts.data = { type: "heart", val: heartPrice };
    this.diamonds.data = { type: "diamond", val: diamondPrice };
    this.showProgress();
  }

  private showProgress() {
    const { stepsDone, stepSeconds } = this.upgrade;
    const { left } = this.step;
    const box = this.time.node.parent!;
    box.active = left > 0;
    // Centres the clock over the step in progress. With four steps, 0 done gives -225 and 3 done
    // gives 225.
    box.x = (stepsDone - (upgradeSteps - 1) / 2) * stepWidth;
    this.time.string = formatTime(left * 1000, true, true);
    // A step that has run out stays full until the server confirms it.
    const running = this.speedUpBlock.active ? 1 - left / stepSeconds : 0;
    // With 1 of 4 steps done and 30 of 120 seconds left, running is 0.75 and the bar stands at
    // 1.75 / 4, about 0.44.
    this.bar.progress = (stepsDone + running) / upgradeSteps;
    this.speedUpButton.data = { type: "diamond", val: this.speedUpPrice };
  }

  /**
   * Closes the view when the cell is empty or no longer holds a producer. The same item gets a new
   * step display; a changed one gets a full redraw and the celebration.
   */
  private refresh() {
    const before = this.data;
    const cell = mergeData.board[before.pos];
    if (!cell?.produce) return this.close();
    // The board's cell does not carry its own key in its type, so pos is put back for the next
    // refresh and for the moves.
    this.data = { ...cell, pos: before.pos };
    if (isSame(cell, before)) return this.showStep();
    this.draw();
    // At the highest level draw has already opened the other view and closed this one, so nothing
    // is left to animate.
    if (this.upgrade.next.type > 0) this.celebrate();
  }

  private payHearts() {
    // Holding exactly the price is enough.
    if (this.upgrade.heartPrice > LoginData.heart) TipDefeat.show(i18n.t("mergeDes200"));
    else this.send({ type: "upgradeProduce", pos1: this.data.pos, useDiamond: 0 });
  }

  private payDiamonds() {
    if (!lacksDiamonds(this.upgrade.diamondPrice))
      this.send({ type: "upgradeProduce", pos1: this.data.pos, useDiamond: 1 });
  }

  private speedUp() {
    // Once the local wait is over, the speed-up block can still be on screen until the server's
    // answer arrives, so a tap in that gap must not send a paid move.
    if (this.step.isOver || lacksDiamonds(this.speedUpPrice)) return;
    this.send({ type: "speedUpProduceUpgrade", pos1: this.data.pos });
  }

  private send(move: UpgradeMove) {
    // A second tap before the reply would pay for a second step.
    if (pendingMoves.list.some(({ type }) => upgradeKinds.includes(type))) return;
    // A step paid with hearts has its wait ahead and chimes when the deadline ends. Diamonds, a
    // speed-up and the finish chime as soon as the move is accepted.
    const startsWait = move.type === "upgradeProduce" && !move.useDiamond;
    mergeAction(move, true, (isAccepted) => {
      if (isAccepted && !startsWait) chime();
    });
  }

  private swingArrow() {
    tween(this.arrow).to(0.4, { x: 8 }, "sineInOut").to(0.4, { x: -8 }, "sineInOut").repeat().start();
  }

  /**
   * Runs after draw, so the cards already show the new levels. The arrow's tween serves as the
   * timeline: sound and first card at 0.3 seconds, second card at 0.5, and swinging again from
   * 1.5.
   */
  private celebrate() {
    // Ends the repeating swing, which would otherwise go on beside this sequence and be doubled
    // when swingArrow is called again.
    stopTweens(this.arrow);
    this.light.node.active = true;
    this.light.play("animation");
    tween(this.arrow)
      .delay(0.3)
      .call(() => {
        SoundManager._ins.playEffect(SoundType.yanhua);
        this.now.pop();
      })
      .delay(0.2)
      .call(() => this.next.pop())
      .delay(1)
      .call(() => this.swingArrow())
      .start();
  }
}
