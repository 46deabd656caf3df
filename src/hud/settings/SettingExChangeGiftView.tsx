/*
 * Shows a dialog with one input and sends the typed code to the server through claim. The reply
 * updates the mail dot, tells listeners to redraw, and closes the dialog.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim } from "#core/flows/claim.ts";
import { Dialog, Input, TextButton } from "#core/kit/index.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { type EditBox, Sprite } from "#engine";

/** Redeems a gift code. */
export class SettingExChangeGiftView extends BaseView {
  /**
   * Set by the ref in render, so it can be read only once the dialog is built.
   */
  private input!: EditBox;

  override render() {
    return (
      <Dialog title="ui_set40" onClose={() => this.close()}>
        <Sprite src="image/setting/gift" />
        <Input name="Code" ref={(box) => (this.input = box)} size={[520, 84]} placeholder="ui_set41" maxLength={64} />
        <TextButton name="BtnRedeem" text="ui_set42" onClick={() => this.exchangeBtnClick()} />
      </Dialog>
    );
  }

  private exchangeBtnClick() {
    const redeem = this.input.string.trim();
    // Trimming turns a code of spaces alone into an empty string, which ends here with a hint and
    // no request.
    if (!redeem) return TipDefeat.show(i18n.t("ui_set41"));
    claim(
      ServerMsg.player_redeem_get_reward,
      { redeem },
      {
        onReply: ({ mailDot }) => {
          // Stored before the event, because listeners read LoginData when they redraw.
          LoginData.mailDot = mailDot;
          EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
          this.close();
        },
      },
    );
  }
}
