/*
 * Binds a Facebook account and pays the reward, both through one button. While no reward is
 * waiting, the button starts the login in the Android shell; the `thirdLoginSuccess` event then
 * brings the token, which is sent to the server. The reply fills `LoginData`, and `draw` turns the
 * same button into the one that claims the reward.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { claim, submit } from "#core/flows/claim.ts";
import { colours, Dialog, Line, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { refreshEntries } from "#core/view/entries.ts";
import { type Label, Sprite } from "#engine";
import { callAndroid, shell } from "#platform/native/shell.ts";
import { socialProfile } from "./socialProfile.ts";

/**
 * True between binding and payment: a Facebook name is known, but the reward has not been paid.
 */
const isRewardWaiting = () => Boolean(LoginData.fbUname) && !LoginData.fbGotReward;

/** Binds the account to Facebook, for a reward that is paid once. */
export class FacebookBindingView extends BaseView {
  private btnLabel!: Label;

  override readonly handlers = { [EventConst.thirdLoginSuccess]: this.faceBookLoginSuccess };

  override render() {
    return (
      <Dialog title="ui_fb1" onClose={() => this.close()}>
        <Sprite src="image/setting/friends" />
        <Line text="ui_fb2" align="center" maxWidth={520} fontSize={28} color={colours.text} />
        <TextButton
          name="BtnBind"
          text="ui_fb3"
          size={[340, 96]}
          labelRef={(label) => (this.btnLabel = label)}
          onClick={() => this.onBtnClick()}
        />
      </Dialog>
    );
  }

  override onOpen() {
    // Once the mark is set, opening the dialog again sends nothing. The reply replaces the whole
    // of `clientDaily`, and the red points are refreshed because the `fb` dot depends on this
    // mark.
    if (LoginData.clientDaily.fbDayShow) return;
    HttpServer._ins.postReq(ServerMsg.player_set_client_daily, { key: "fbDayShow", val: 1 }, ({ clientDaily }) => {
      LoginData.clientDaily = clientDaily;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    });
  }

  override draw() {
    this.btnLabel.text = isRewardWaiting() ? "ui_fb4" : "ui_fb3";
  }

  private onBtnClick() {
    // A waiting reward comes before a new login. With no reward waiting and no shell, a click does
    // nothing.
    if (isRewardWaiting()) this.claimReward();
    else if (shell) callAndroid("AppActivity", "facebookLogin");
  }

  private claimReward() {
    claim(
      ServerMsg.third_account_got_facebook_rewards,
      {},
      {
        onReply: ({ fbGotReward }) => {
          // Has to be stored before `refreshEntries`, because the entry on the main screen is
          // hidden by this flag.
          LoginData.fbGotReward = fbGotReward;
          this.close();
          refreshEntries();
        },
      },
    );
  }

  private faceBookLoginSuccess(account: unknown) {
    const { token, userId } = account as { token: string; userId: string };
    const params = { fbToken: token, fbUserId: userId, name: socialProfile()?.name ?? "" };
    submit(ServerMsg.third_account_bound_facebook, params, {
      onReply: ({ fbUname, fbGotReward, name, headImg }) => {
        // Stored before the event below, since the `fb` dot reads both fields.
        Object.assign(LoginData, { fbUname, fbGotReward });
        EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
        // The reply may leave out the name or the picture; the player then keeps the present one,
        // and no change is announced.
        if (name) {
          LoginData.name = name;
          EventCenter.dispatchEvent(EventConst.onChangeName);
        }
        if (headImg) {
          LoginData.headImg = headImg;
          EventCenter.dispatchEvent(EventConst.onChangeHead);
        }
        // The dialog may have been closed before the reply; the data is kept all the same, and
        // only the redraw is skipped.
        if (this.isValid) this.draw();
        if (fbUname && shell) callAndroid("AppActivity", "saveFBUname", fbUname);
      },
    });
  }
}
