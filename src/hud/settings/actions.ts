/*
 * Holds the actions of the settings dialog that reach beyond it: choosing the agreement's page,
 * deleting the account and taking over a social profile. The last two change local state only in
 * the server's reply.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { submit } from "#core/flows/claim.ts";
import { ViewManager } from "#core/flows/ViewManager.ts";
import { platform } from "#core/platform.ts";
import { Const } from "#core/state/Const.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { isTW, isZR } from "#core/utils/channel.ts";
import { TipSuccess } from "#core/view/toasts/TipSuccess.tsx";
import { clock } from "#engine";
import { shell } from "#platform/native/shell.ts";
import { settings } from "#platform/settings.ts";
import { socialProfile } from "../binding/socialProfile.ts";

/** The page behind the link to the agreement; empty without one. */
export function agreementPage(): string {
  // The order matters: past the second check only TW is left, where iOS has a page and other
  // systems get an empty string, which hides the link.
  if (isZR()) return settings.privacyPage;
  if (!isTW()) return Const.userAgentUrl;
  return shell?.system === "iOS" ? settings.overseasPrivacyPage : "";
}

export function askToDeleteAccount() {
  const onReply = () => {
    Global.isVisitor = false;
    // The restart is handed to the clock instead of being called within the reply's own handler.
    clock.after(0, () => platform.restart());
  };
  ViewManager._ins.showAlert({
    title: i18n.t("ui_main8"),
    desc: i18n.t("ui_up_app15"),
    confirmBtnLabel: i18n.t("mail16"),
    cancelBtnLabel: i18n.t("ui_main10"),
    // Nothing is sent until the player confirms.
    confirmCallback: () => submit(ServerMsg.player_del_account, {}, { onReply }),
  });
}

/** Takes name and head from the player's Facebook account. */
export function updateFromSocialProfile() {
  const profile = socialProfile();
  // Without a profile there is nothing to send.
  if (!profile) return;
  submit(ServerMsg.player_auto, profile, {
    onReply: ({ name, headImg }) => {
      // Name and head are taken from the reply, but the gender from the profile that was sent.
      Object.assign(LoginData, { name, gender: profile.gender, auth: 1 });
      // A reply without a head keeps the present one and raises no head event.
      if (headImg) {
        LoginData.headImg = headImg;
        EventCenter.dispatchEvent(EventConst.onChangeHead);
      }
      EventCenter.dispatchEvent(EventConst.onChangeName);
      TipSuccess.show(i18n.t("ui_set39"));
    },
  });
}
