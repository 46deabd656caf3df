/*
 * Collects a name and an identity number, checks their form on the device and lets the server
 * decide. A good answer stores the status, runs the opener's successCall and closes the dialog;
 * the code for a minor stores that status and opens the curfew notice instead. The stored status
 * outlives the session, and getVerifiedStatus reads it back. Closing the dialog by hand never runs
 * successCall.
 */
import { colours, Dialog, Field, Input, Line, TextButton } from "#core/kit/index.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { Const } from "#core/state/Const.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { UIView } from "#core/view/UIView.tsx";
import { type Button, clock, type EditBox, host, RichText } from "#engine";
import { openPage } from "../openPage.ts";
import { checkIdCard, NumberStatus } from "./idCard.ts";

/** The server's error code for a minor. */
const isMinor = 41000;
/** Many names of minorities have a dot between their parts. */
const namePattern = /^(?=.{2,25}$)[\u4e00-\u9fa5]+(·[\u4e00-\u9fa5]+)*$/;
const storageKey = "UserVerifiedKey";

declare module "#core/feature.ts" {
  interface Views {
    UserVerifiedView: { successCall: () => unknown };
  }
}

/** The real-name check that the law requires of online games. */
export class UserVerifiedView extends BaseView<"UserVerifiedView"> {
  private nameBox!: EditBox;
  private numberBox!: EditBox;
  private okBtn!: Button;

  /** The verification status stored on this device. */
  static getVerifiedStatus(): NumberStatus {
    // A missing or unreadable entry parses to NaN, which is falsy and so becomes NotNumber.
    return Number.parseInt(host.storage.getItem(storageKey) ?? "", 10) || NumberStatus.NotNumber;
  }

  static saveVerified(isAdult: boolean) {
    host.storage.setItem(storageKey, String(isAdult ? NumberStatus.Adult : NumberStatus.Minor));
  }

  override render() {
    const handlers = { onPrivacyClick: () => openPage(Const.userAgentUrl) };
    return (
      <Dialog title="verify1" onClose={() => this.close()}>
        <Line text="verify2" align="center" maxWidth={540} />
        <Field spacing={24}>
          <Input ref={(box) => (this.nameBox = box)} placeholder="verify3" size={[500, 84]} maxLength={25} />
          <Input ref={(box) => (this.numberBox = box)} placeholder="verify4" size={[500, 84]} maxLength={18} />
        </Field>
        <RichText
          text="verify5"
          active={Boolean(Const.userAgentUrl)}
          fontSize={26}
          color={colours.soft}
          handlers={handlers}
        />
        <TextButton
          name="BtnSure"
          text="verify6"
          ref={(button) => (this.okBtn = button)}
          onClick={() => this.onClickBtnSure()}
        />
      </Dialog>
    );
  }

  private onClickBtnSure() {
    this.okBtn.interactable = false;
    // Each tap blocks the button for 3 s, whatever the checks or the server say, which keeps quick
    // taps from sending the request twice. The dialog may have closed by then, hence the test of
    // isValid.
    clock.after(3000, () => this.isValid && (this.okBtn.interactable = true));
    const { string: name } = this.nameBox;
    const { string: idCard } = this.numberBox;
    const status = checkIdCard(idCard);
    // The name is checked first, so two bad entries bring one toast. A dot must stand between
    // characters: at either end or doubled it fails the pattern.
    if (!namePattern.test(name)) TipDefeat.show(i18n.t("tips45"));
    else if (status === NumberStatus.NotNumber) TipDefeat.show(i18n.t("tips46"));
    else {
      // A number that belongs to a minor is sent too, because the server may still let the player
      // in. Error codes other than isMinor change nothing here, and the dialog stays open for
      // another try.
      HttpServer._ins.postReq(
        ServerMsg.player_check_id_card,
        { name, idCard },
        () => this.adultToWorld(status),
        (code) => code === isMinor && this.minorToWorld(),
      );
    }
  }

  /**
   * Neither closes the dialog nor calls successCall, so the player gets no further.
   */
  private minorToWorld() {
    UserVerifiedView.saveVerified(false);
    UIView._ins.showView(ViewType.UserVerifiedTipView);
  }

  /** Also for a minor at the right hour, who is asked again at the next start. */
  private adultToWorld(status: NumberStatus) {
    UserVerifiedView.saveVerified(status === NumberStatus.Adult);
    TipSuccess.show(i18n.t("tips61"));
    this.data.successCall();
    this.close();
  }
}
