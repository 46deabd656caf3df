/*
 * Displays the address of the community page and opens that page when the player confirms. The
 * text and the button both read settings.communityPage, so what is shown and what is opened agree.
 * Confirming also hides the dialog, as closing it does.
 */
import { colours, Dialog, Line, TextButton } from "#core/kit/index.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Sprite } from "#engine";
import { openPage } from "../openPage.ts";
import { settings } from "../settings.ts";

/** Shows how to reach customer service, for players who cannot sign in. */
export class ServiceView extends BaseView {
  override render() {
    return (
      <Dialog title="ui_up_app5" onClose={() => this.hide()}>
        <Sprite src="image/dialogs/service" />
        <Line
          text="ui_up_app6"
          values={{ 1: settings.communityPage }}
          align="center"
          fontSize={28}
          maxWidth={480}
          color={colours.text}
        />
        <TextButton name="BtnSure" text="ui_main42" colour="orange" onClick={() => this.onClickBtnSure()} />
      </Dialog>
    );
  }

  private onClickBtnSure() {
    openPage(settings.communityPage);
    this.hide();
  }
}
