/*
 * Lets a guest bind an Apple account. The button hands over to the iOS shell, and the result comes
 * back as the `TwBindingSuccess` event, whose token `bindPost` sends to the server. The local
 * login state changes only on the server's reply, after which the dialog is redrawn.
 */
import { submit } from "#core/flows/claim.ts";
import { colours, Dialog, Field, ItemRow, Line, Name, TextButton, Tile } from "#core/kit/index.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { host, Node } from "#engine";
import { callIos, shell } from "#platform/native/shell.ts";

/** Binds a guest account to an Apple account. */
export class AccountBindingView extends BaseView {
  /**
   * The button and the line below share one place in the row; `draw` activates the button while
   * `bindApple` is 0, and the line once it is above 0.
   */
  private eAccountLogBtn!: Node;
  private eAccountTip!: Node;

  override readonly handlers = { [EventConst.TwBindingSuccess]: this.bindPost };

  override render() {
    this.eAccountLogBtn = (
      <TextButton
        name="BtnBind"
        text="ui_up_app10"
        colour="orange"
        isSmall
        onClick={() => shell && callIos("bandingApple:", "")}
      />
    );
    this.eAccountTip = <Line name="InUse" text="ui_up_app8" color={colours.greenEdge} />;
    return (
      <Dialog title="ui_set7" onClose={() => this.hide()}>
        <Field>
          <ItemRow
            tile={<Tile src="image/loading/icon_apple" colour="blue" />}
            action={
              <Node size={[160, 72]}>
                {this.eAccountLogBtn}
                {this.eAccountTip}
              </Node>
            }
          >
            <Name string="Apple" />
          </ItemRow>
        </Field>
        <Line text="ui_up_app9" align="center" maxWidth={560} />
      </Dialog>
    );
  }

  override draw() {
    this.eAccountLogBtn.active = LoginData.bindApple === 0;
    this.eAccountTip.active = LoginData.bindApple > 0;
  }

  private bindPost({ idToken }: { idToken: string }) {
    const onReply = () => {
      TipSuccess.show(i18n.t("ui_set28"));
      Global.isVisitor = false;
      // Must be set before `draw`, which reads it to swap the button for the line.
      LoginData.bindApple = 1;
      // Written to storage as well as to `Global.lastLogin`, so that the stored value and the one
      // in memory agree.
      host.storage.setItem("twLastLoginWay", "apple");
      Global.lastLogin = "apple";
      this.draw();
    };
    submit(ServerMsg.third_account_bound, { idToken, type: "apple" }, { onReply });
  }
}
