/*
 * Asks a question in a dialog and runs the caller's `func` only on the confirm button. `render`
 * builds the pieces and keeps references to them, and `onOpen` then fills them from `this.data`.
 * Title, button label and icon are overridable members, so a variant changes them without a
 * `render` of its own.
 */
import { guard, type Label, type RichText } from "#engine";
import { i18n } from "../../text/i18n.ts";
import { BaseView } from "../../view/BaseView.ts";
import { TextButton } from "../buttons/TextButton.tsx";
import { Dialog } from "../panels/Dialog.tsx";
import { Message } from "./Message.tsx";

export interface ConfirmOptions {
  /** A rich text. */
  desc: string;
  /** The font size of the text. */
  size?: number;
  /** Run when the player confirms. */
  func?: () => void;
}

declare module "#core/feature.ts" {
  interface Views {
    CommonConfirmView: ConfirmOptions;
  }
}

/**
 * Finds a numbered list: the m flag lets any line of the text start with the number, so
 * "Rules:\n1. Pay" matches and "Pay 1.5" does not.
 */
const isNumbered = /^\d+[.、]/m;

/** A question with a confirm button; closing it declines. */
export class CommonConfirmView<
  Name extends "CommonConfirmView" | "CommonConfirmByDiamondView" = "CommonConfirmView",
> extends BaseView<Name> {
  /** An icon before the button's label. */
  protected icon?: string;
  private titleLabel!: Label;
  private desc!: RichText;
  private words!: Label;

  protected get title() {
    return i18n.t("ui_main8");
  }

  /**
   * Read in `onOpen`, so an override may build the label from `this.data`.
   */
  protected get answer() {
    return i18n.t("ui_main59");
  }

  override render() {
    return (
      <Dialog titleRef={(label) => (this.titleLabel = label)} closeSound="normal_btn" onClose={() => this.close()}>
        <Message ref={(text) => (this.desc = text)} />
        <TextButton
          name="BtnConfirm"
          labelRef={(label) => (this.words = label)}
          icon={this.icon}
          onClick={() => this.confirm()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    const { desc, size } = this.data;
    this.titleLabel.string = this.title;
    this.words.string = this.answer;
    this.desc.string = desc;
    if (isNumbered.test(desc)) this.desc.align = "left";
    // A missing size or 0 keeps the font size that `Message` sets.
    if (size) this.desc.fontSize = size;
  }

  private confirm() {
    const { func } = this.data;
    if (func) guard(func);
    this.close();
  }
}
