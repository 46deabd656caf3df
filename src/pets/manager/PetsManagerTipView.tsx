/*
 * Asks for a confirmation with a text and an action that both come from the opener, so the dialog
 * knows nothing of the pet itself.
 */
import { Message } from "#core/kit/dialogs/Message.tsx";
import { Dialog, TextButton } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import type { RichText } from "#engine";

declare module "#core/feature.ts" {
  interface Views {
    PetsManagerTipView: { desc: string; func: () => void };
  }
}

/** The last question before a pet is released. */
export class PetsManagerTipView extends BaseView<"PetsManagerTipView"> {
  private desc!: RichText;

  override render() {
    return (
      <Dialog title="ui_pets49" onClose={() => this.hide()}>
        <Message ref={(text) => (this.desc = text)} />
        <TextButton name="BtnConfirm" text="guild134" colour="red" onClick={() => this.confirm()} />
      </Dialog>
    );
  }

  override onOpen() {
    this.desc.string = this.data.desc;
  }

  private confirm() {
    // Runs on the confirm button alone; closing the dialog drops the action without calling it.
    this.data.func();
    this.hide();
  }
}
