/*
 * Shows the store account and the guest sign-in as two rows, marks the one used last and offers a
 * button to switch to the other. Global.lastLogin decides which row gets the button, and
 * shell.system decides whether the account is Apple's or Google's. A tap announces the change to
 * the loading screen's listeners, starts the chosen sign-in and closes the dialog.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { colours, Dialog, Field, ItemRow, Line, Name, TextButton, Tile } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Node } from "#engine";
import { gameStart } from "../native/gameStart.ts";
import { shell } from "../native/shell.ts";
import { twVisitorLogin } from "../start/visitor.ts";

/** Lets overseas players choose between their account and a guest sign-in. */
export class AccountChangeView extends BaseView {
  override render() {
    const maker = shell.system === "iOS" ? "Apple" : "Google";
    // Anything but "visitor" counts as the store account, so exactly one row is marked as in use.
    const isVisitor = Global.lastLogin === "visitor";
    const login = (name: string, text: TextKey, start: () => void) => (
      <TextButton name={name} text={text} isSmall size={[170, 72]} onClick={() => this.login(start)} />
    );
    const inUse = () => (
      <Node size={[170, 72]}>
        <Name text="ui_up_app8" fontSize={30} color={colours.greenEdge} />
      </Node>
    );
    return (
      <Dialog title="ui_up_app13" onClose={() => this.hide()}>
        <Field>
          <ItemRow
            tile={<Tile src={`image/loading/icon_${maker.toLowerCase()}`} colour="blue" />}
            action={isVisitor ? login("BtnAccount", "ui_set22", gameStart) : inUse()}
          >
            <Name string={maker} />
          </ItemRow>
          <ItemRow
            tile={<Tile src="image/loading/icon_visitor" />}
            action={isVisitor ? inUse() : login("BtnVisitor", "ui_fb6", twVisitorLogin)}
          >
            <Name text="ui_fb6" />
          </ItemRow>
        </Field>
        <Line text="ui_up_app7" align="center" maxWidth={560} />
      </Dialog>
    );
  }

  /**
   * The event goes out before `start`, so listeners have reacted by the time the sign-in begins.
   * The dialog closes without waiting for its result.
   */
  private login(start: () => void) {
    EventCenter.dispatchEvent(EventConst.RefreshTWLoadUI, true);
    start();
    this.close();
  }
}
