/*
 * Shows a text on a small panel with one button to confirm. `render` builds the panel and keeps
 * its label, and `onOpen` then writes the text from the view's data into it. The confirm button
 * runs the callback and closes; the panel's own close button closes without running it.
 */
import { Label } from "#engine";
import { BaseView } from "../view/BaseView.ts";
import { colours } from "./colours.ts";
import { Dialog } from "./Dialog.tsx";
import { TextButton } from "./TextButton.tsx";

export interface AlertOptions {
  title?: string;
  desc?: string;
  confirmCallback?: () => void;
}

/** Tells or asks the player something. */
export class ComAlert extends BaseView<AlertOptions> {
  private message!: Label;

  override render() {
    return (
      <Dialog title="ui_main8" height={520} onClose={() => this.close()}>
        <Label
          ref={(label) => (this.message = label)}
          size={[520, 0]}
          y={40}
          overflow="grow"
          fontSize={32}
          color={colours.text}
        />
        <TextButton name="BtnConfirm" text="ui_main9" y={-170} onClick={() => this.confirm()} />
      </Dialog>
    );
  }

  /**
   * Without a `desc` the label is set to an empty text.
   */
  override onOpen() {
    this.message.string = this.data.desc ?? "";
  }

  /**
   * The callback is optional and runs while the alert is still open; closing comes after it.
   */
  private confirm() {
    this.data.confirmCallback?.();
    this.close();
  }
}
