/*
 * Shows a picture and a fixed text in a dialog; UserVerifiedView opens it when the server answers
 * that the player is a minor.
 */
import { colours, Dialog, Line } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Sprite } from "#engine";

/** Tells minors when they may play. */
export class UserVerifiedTipView extends BaseView {
  override render() {
    return (
      <Dialog title="verify1" onClose={() => this.close()}>
        <Sprite src="image/dialogs/curfew" />
        <Line text="verify7" fontSize={30} maxWidth={540} color={colours.text} />
      </Dialog>
    );
  }
}
