/*
 * Shows the next online reward with its wait, and claims it. `draw` puts the stored reward on the
 * board and starts a local `Deadline`; the time label follows it, and its end calls `showWait`,
 * which enables the button. A claim first stores the reply and dispatches `RefreshOnline`. Once
 * the rewards have been shown, the view either closes or swaps the board, and that calls `draw`
 * for the next level.
 */
import { Deadline } from "#core/data/Deadline.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { Caption, colours, Dialog, TextButton, TimeLabel } from "#core/kit/index.ts";
import { ComIconBubbleClick } from "#core/kit/info/ComIconBubbleClick.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { formatNum } from "#core/utils/numbers.ts";
import { getRewardObj } from "#core/utils/rewards.ts";
import { formatTime, timeOr } from "#core/utils/times.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { MenuCover } from "#core/view/MenuCover.ts";
import { type Button, type Label, Node, RichText, Sprite, tween, use } from "#engine";

/**
 * The value arrives in milliseconds, so one hour is 3,600,000 here, while `OnlineItem` compares
 * seconds with 3600.
 */
const timeText = timeOr("ui_online3", (ms) => formatTime(ms, ms > 3_600_000));

/** The next reward for time spent in the game. */
export class OnlineView extends BaseView {
  private wait = new Deadline({ owner: this, onEnd: () => this.showWait() });
  private progress!: RichText;
  private board!: Node;
  private readonly bubble = use(ComIconBubbleClick);
  private icon!: Sprite;
  private count!: Label;
  private button!: Button;

  /**
   * The event restarts only the wait and leaves the board alone. After a claim the old reward
   * therefore stays visible until `swapBoard` has moved it out of sight.
   */
  override readonly handlers = { [EventConst.RefreshOnline]: this.startWait };

  override render() {
    // The board is kept in a field because `swapBoard` moves it by itself, while the lawn behind
    // it stays in place.
    this.board = (
      <Sprite src="image/kit/row_orange" size={[176, 180]} components={[this.bubble]}>
        <Sprite name="Icon" ref={(icon) => (this.icon = icon)} fit={[116, 116]} y={18} />
        <Caption ref={(count) => (this.count = count)} y={-54} fontSize={36} />
      </Sprite>
    );
    return (
      <Dialog title="ui_online1" spacing={20} onClose={() => this.close()}>
        <RichText
          name="Progress"
          ref={(progress) => (this.progress = progress)}
          fontSize={30}
          color={colours.text}
          isOnLight
        />
        <Node size={[560, 230]} components={[use(MenuCover, {})]}>
          <Sprite src="image/online/lawn" />
          {this.board}
        </Node>
        <TimeLabel name="Time" font="Title" fontSize={40} color={colours.text} format={timeText} deadline={this.wait} />
        <TextButton
          name="BtnGet"
          text="ui_online4"
          refusal="limit_rank23"
          ref={(button) => (this.button = button)}
          onClick={() => this.claimLevel()}
        />
      </Dialog>
    );
  }

  override draw() {
    const { rewards, finish } = LoginData.online;
    // The last reward may have been paid, and only the answer lost.
    if (finish) return this.close();
    // Only the first entry of `rewards` is shown: `{ gold: 500 }` gives the gold icon and the
    // formatted 500 after an x. With no entry, `type` is undefined, and the icon, bubble and count
    // are cleared instead of keeping the previous level's values.
    const [type, count = 0] = Object.entries(rewards)[0] ?? [];
    this.icon.src = type ? getRewardObj(type).icon : "";
    this.bubble.data = type ?? "";
    this.count.string = type ? `x${formatNum(count)}` : "";
    this.startWait();
  }

  /** Time in the background does not count, so the wait may have grown meanwhile. */
  private startWait() {
    this.wait.set(LoginData.online.remain);
    this.showWait();
  }

  /**
   * Runs at the start of a wait and again at its end, so the button and the text change together
   * without a full `draw`.
   */
  private showWait() {
    const { id, levelCnt } = LoginData.online;
    this.button.interactable = this.wait.isOver;
    // The text congratulates.
    this.progress.string = this.wait.isOver ? i18n.t("ui_online2", { 1: id, 2: levelCnt }) : `${id}/${levelCnt}`;
  }

  private claimLevel() {
    claim(
      ServerMsg.online_reward_got_reward,
      {},
      {
        // The reply is stored before the event goes out, since the handlers read
        // `LoginData.online`. The button is disabled after the event, because `startWait` has just
        // set it from the new wait; the next `draw` sets it again.
        onReply: (reply) => {
          LoginData.online = reply.online;
          if (reply.systemUnlock) DataProxy.refreshSystemUnlock(reply, true);
          EventCenter.dispatchEvent(EventConst.RefreshOnline);
          if (this.isValid) this.button.interactable = false;
        },
        // The view may have been closed while the rewards were shown, and then nothing is left to
        // update. `finish` comes from the reply that `onReply` stored.
        onShown: () => {
          if (!this.isValid) return;
          if (LoginData.online.finish) this.close();
          else this.swapBoard();
        },
      },
    );
  }

  /** The claimed level drops away, and the next one swings in from above. */
  private swapBoard() {
    // Each parallel track needs a tween of its own, which `move` creates. Both the fall and the
    // fade end after 0.4 seconds (0.1 + 0.3 for the fade), so `draw` changes the reward while the
    // board is invisible. The board, 180 high, then restarts at 0.7 × 180 = 126 and comes down to
    // 0.
    const { board } = this;
    const move = () => tween(board);
    tween(board)
      .together(
        move().to(0.4, { y: -100 }, "backOut"),
        move().delay(0.1).to(0.2, { angle: -10 }),
        move().delay(0.1).to(0.3, { opacity: 0 }),
      )
      .call(() => this.draw())
      .set({ opacity: 255, angle: 0, y: 0.7 * board.height })
      .together(
        move().to(0.4, { y: 0 }, "backOut"),
        move().delay(0.1).to(0.2, { angle: -4 }).to(0.25, { angle: 3 }).to(0.15, { angle: 0 }),
      )
      .start();
  }
}
