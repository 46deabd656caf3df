/*
 * Asks the player to confirm an action of the task board and tells the caller the answer.
 * isConfirmed opens the dialog with a callback that resolves true, and resolves false once the
 * dialog has closed. The view picks question, price and tear-up line by the type, runs the
 * callback at most once per opening and then hides.
 */
import { colours, Dialog, Line, TextButton } from "#core/kit/index.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { type Label, markup, RichText } from "#engine";
import { balloon } from "./BalloonGuildProxy.ts";

export enum ToastType {
  Giveup = 1,
  BuyTask = 2,
  Refresh = 3,
  Delete = 4,
  DeleteGiveUp = 5,
}

declare module "#core/feature.ts" {
  interface Views {
    BalloonGuildToastView: { type: ToastType; func?: () => void; tearUpRemain?: number };
  }
}

const questions = {
  [ToastType.Giveup]: "guildMatch96",
  [ToastType.BuyTask]: "guildMatch75",
  [ToastType.Refresh]: "guildMatch77",
  [ToastType.Delete]: "guildMatch111",
  [ToastType.DeleteGiveUp]: "guildMatch112",
} as const;

/** Asks, and resolves with whether the player has confirmed. */
export const isConfirmed = (type: ToastType) =>
  new Promise<boolean>((resolve) => {
    // A promise keeps its first result: confirming resolves true before the dialog closes, so the
    // later false has no effect, and closing in any other way leaves just the false.
    const data = { type, func: () => resolve(true), tearUpRemain: balloon.TaskTearUpRemain };
    openView(ViewType.BalloonGuildToastView, data).closed.then(() => resolve(false));
  });

/** Asks before diamonds are spent on the task board, or a task is given up or torn up. */
export class BalloonGuildToastView extends BaseView<"BalloonGuildToastView"> {
  private question!: RichText;
  private tearUps!: Label;
  private func?: () => void;

  override render() {
    return (
      <Dialog title="guildMatch74" onClose={() => this.hide()}>
        <RichText
          name="Question"
          ref={(text) => (this.question = text)}
          fontSize={30}
          lineHeight={46}
          maxWidth={520}
          color={colours.text}
          isOnLight
        />
        <Line name="TearUps" ref={(label) => (this.tearUps = label)} text="guildMatch113" />
        <TextButton name="BtnConfirm" text="guildMatch78" onClick={() => this.confirm()} />
      </Dialog>
    );
  }

  /**
   * Taken anew at each opening, because confirm clears it.
   */
  override onOpen() {
    this.func = this.data.func;
  }

  override draw() {
    const { type, tearUpRemain = 0 } = this.data;
    // Each type but Refresh takes buyCost; with the starting values that is 20 for a refresh and
    // 60 for a bought task.
    const cost = type === ToastType.Refresh ? balloon.Data.refreshCost : balloon.Data.buyCost;
    this.question.text = questions[type];
    this.question.values = { 1: markup(`<color=#b056bc>${i18n.t("guildMatch79", { 1: cost })}</color>`) };
    this.tearUps.values = { 1: tearUpRemain };
    this.tearUps.node.active = type === ToastType.Delete || type === ToastType.DeleteGiveUp;
  }

  private confirm() {
    const { func } = this;
    // A second tap during the closing effect must not act again.
    this.func = undefined;
    // Must run before hide, or the closing could settle the promise with false first.
    func?.();
    this.hide();
  }
}
