import { Message } from "#core/kit/dialogs/Message.tsx";
import { Dialog } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";

/** Explains the own effect and the team effect. */
export class LittlePetHelpView extends BaseView {
  override render() {
    return (
      <Dialog title="park5" onClose={() => this.close()}>
        <Message ref={(body) => Object.assign(body, { align: "left", fontSize: 28, text: "littlePet34" })} />
      </Dialog>
    );
  }
}
