/*
 * Asks the player to fetch a new version and lets nobody back into the game. The button opens the
 * store page first; then it takes the same way out as closing the dialog, which hides the view and
 * quits.
 */
import { colours, Dialog, Line, Name, TextButton } from "#core/kit/index.ts";
import { platform } from "#core/platform.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Sprite } from "#engine";
import { openPage } from "../openPage.ts";

declare module "#core/feature.ts" {
  interface Views {
    UpAppView: string;
  }
}

/** A mandatory update from the store. Its data is the store page's URL. */
export class UpAppView extends BaseView<"UpAppView"> {
  override render() {
    return (
      <Dialog title="ui_up_app1" spacing={24} onClose={() => this.leave()}>
        <Sprite src="image/dialogs/update" />
        <Name text="ui_up_app2" />
        <Line text="ui_up_app3" align="center" fontSize={30} maxWidth={540} color={colours.text} />
        <TextButton name="BtnUpData" text="ui_up_app4" onClick={() => this.onClickBtnUpData()} />
      </Dialog>
    );
  }

  private onClickBtnUpData() {
    // Comes before leave(), since the game may be gone once quitGame has run.
    openPage(this.data);
    this.leave();
  }

  private leave() {
    this.hide();
    platform.quitGame();
  }
}
