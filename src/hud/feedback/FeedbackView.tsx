/*
 * Shows a dialog with one multiline text box and sends what it holds to the server as a log entry.
 * The text is kept nowhere but in the box, which the button reads through the reference stored by
 * rendering. After sending, the dialog stays open until the reply arrives, then shows a toast and
 * hides.
 */
import { submit } from "#core/flows/claim.ts";
import { Dialog, Input, TextButton } from "#core/kit/index.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { type EditBox, Sprite } from "#engine";

/** Sends the player's feedback to the server's log. The text stays for the next opening. */
export class FeedbackView extends BaseView {
  private eEditBox!: EditBox;

  override render() {
    return (
      <Dialog title="ui_surveyDes5" spacing={24} onClose={() => this.hide()}>
        <Sprite src="image/setting/feedback" />
        <Input
          name="Text"
          ref={(box) => (this.eEditBox = box)}
          size={[560, 280]}
          placeholder="guild187"
          maxLength={200}
          multiline
        />
        <TextButton name="BtnSure" text="ui_surveyDes6" onClick={() => this.onClickBtnSure()} />
      </Dialog>
    );
  }

  private onClickBtnSure() {
    // The text is read at the tap and wrapped as one JSON string inside the request.
    const params = JSON.stringify({ content: this.eEditBox.string });
    submit(
      ServerMsg.player_log,
      { action: "用户反馈", params },
      {
        onReply: () => {
          TipSuccess.show(i18n.t("ui_surveyDes7"));
          this.hide();
        },
      },
    );
  }
}
