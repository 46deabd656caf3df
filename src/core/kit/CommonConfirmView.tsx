import type { RichText } from "#engine";
import { BaseView } from "../view/BaseView.ts";
import { Dialog } from "./Dialog.tsx";
import { Message } from "./Message.tsx";
import { TextButton } from "./TextButton.tsx";

export interface ConfirmOptions {
  /** A rich text. */
  desc: string;
  /** Of its letters. */
  size?: number;
  /** Run when the player confirms. */
  func?: () => void;
}

/** A question with one answer; closing it is the other. */
export class CommonConfirmView extends BaseView<ConfirmOptions> {
  private desc!: RichText;

  override render() {
    return (
      <Dialog title="ui_main8" onClose={() => this.close()}>
        <Message ref={(text) => (this.desc = text)} />
        <TextButton name="BtnConfirm" text="ui_main59" onClick={() => this.confirm()} />
      </Dialog>
    );
  }

  override onOpen() {
    const { desc, size } = this.data;
    this.desc.string = desc;
    if (size) this.desc.fontSize = size;
  }

  private confirm() {
    this.data.func?.();
    this.close();
  }
}
