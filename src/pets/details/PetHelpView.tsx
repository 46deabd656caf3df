import { Message } from "#core/kit/dialogs/Message.tsx";
import { Dialog } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";

/** Explains how a pet's attributes come about. */
export class PetHelpView extends BaseView {
  override render() {
    return (
      <Dialog title="ui_pets427" onClose={() => this.close()}>
        <Message ref={(body) => Object.assign(body, { align: "left", fontSize: 28, text: "ui_pets426" })} />
      </Dialog>
    );
  }
}
