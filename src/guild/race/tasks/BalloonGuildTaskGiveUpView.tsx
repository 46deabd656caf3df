/*
 * Offers a given-up task again, with its details and the buttons that the current limits allow.
 * Taking the task sends the request here and passes the update on as an event, while tearing up is
 * only announced. The task board view handles both events and changes the record. The limits come
 * from balloon, where the board writes them on each redraw.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { ComHead, colours, Dialog, Ground, TextButton } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { Button, escapeMarkup, markup, Node, RichText } from "#engine";
import { balloon } from "../BalloonGuildProxy.ts";
import { isConfirmed, ToastType } from "../BalloonGuildToastView.tsx";
import type { RaceRunningTask } from "../wire.ts";
import { acceptTask, buyTask } from "./accept.ts";
import { TaskDetails } from "./TaskDetails.tsx";
import { ButtonRow, DiamondButton, LockNote, lockOf, TearUpButton } from "./TaskPanel.tsx";

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildTaskGiveUpView: RaceRunningTask;
  }
}

/** A task that a member has given up: anybody may take it again, and officers may tear it up. */
export class BalloonGuildTaskGiveUpView extends BaseView<"BalloonGuildTaskGiveUpView"> {
  private content = <Node size={[600, 450]} />;

  override render() {
    return (
      <Dialog title="guildMatch38" width={660} onClose={() => this.hide()}>
        {this.content}
      </Dialog>
    );
  }

  override draw() {
    const { data: task, content } = this;
    // The name is escaped before the colour tag goes around it, so markup characters inside the
    // name are shown as text and cannot break the tag.
    const name = markup(`<color=#a56159>${escapeMarkup(task.name)}</color>`);
    // Zero still counts: the button stays at 0 and goes only when the number is negative.
    const canTearUp = balloon.TaskTearUpRemain >= 0;
    const hasTurn = balloon.TaskRemainAccept > 0 || balloon.TaskRemainBuy > 0;
    // A reason from lockOf comes first. guildMatch30 appears only when lockOf gives none and both
    // counts are used up; with 0 free takes and 1 to buy there is no lock, and the diamond button
    // is drawn.
    const lock = lockOf(task) ?? (hasTurn ? null : "guildMatch30");
    content.removeChildren();
    content.add(
      <Node>
        <ComHead data={task} scale={0.85} x={-226} y={166} />
        <RichText
          text="guildMatch108"
          values={{ 1: name }}
          fontSize={28}
          lineHeight={40}
          maxWidth={430}
          color={colours.text}
          x={-156}
          y={166}
          anchor={[0, 0.5]}
          align="left"
          isOnLight
        />
        <Node size={[600, 190]}>
          <Ground src="image/kit/row" />
          <TaskDetails task={task} canTearUp={canTearUp} y={2} />
        </Node>
        <ButtonRow y={-176}>
          {canTearUp && <TearUpButton onClick={() => this.tearUp(task.uuid!)} />}
          {lock ? <LockNote text={lock} /> : this.renderTake(task.uuid!)}
        </ButtonRow>
      </Node>,
    );
  }

  private renderTake(id: number) {
    // Serves both buttons, which hand over a request already under way. When it yields no update,
    // the dialog stays open and no event goes out.
    const take = async (taking: ReturnType<typeof buyTask>) => {
      const update = await taking;
      if (!update) return;
      EventCenter.dispatchEvent(EventConst.BalloonGuildAcceptTask, update);
      this.hide();
    };
    // Free takes go first: with 1 free and 2 to buy, the accept button is drawn. draw calls this
    // method only without a lock, so at 0 free takes there is at least one left to buy.
    const button =
      balloon.TaskRemainAccept > 0 ? (
        <TextButton name="BtnAccept" text="guildMatch50" onClick={() => take(acceptTask({ id }))} />
      ) : (
        <DiamondButton name="BtnBuy" price={balloon.Data.buyCost} onClick={(price) => take(buyTask({ id }, price))} />
      );
    // A member who already has a task still sees the button, but it is not interactable, and
    // onRefuse holds the message that tells why.
    Object.assign(button.getComponent(Button)!, {
      interactable: !balloon.PlayerIsHasTask,
      onRefuse: () => TipDefeat.show(i18n.t("guildMatch73")),
    });
    return button;
  }

  private async tearUp(id: number) {
    if (!(await isConfirmed(ToastType.DeleteGiveUp))) return;
    // The board view's handler sends the request for this event, so the dialog closes without
    // waiting for the server.
    EventCenter.dispatchEvent(EventConst.BalloonGuildRefreshTaskDelete, { isGiveup: true, id });
    this.hide();
  }
}
