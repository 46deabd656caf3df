import type { ViewTaking } from "#core/declared.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { UIView } from "#core/view/UIView.tsx";
import { sendRequest } from "#engine";
import { settings } from "../settings.ts";

/** The click handlers of a rich text that links to the user agreement and the privacy policy. */
export const agreementLinks = {
  onUserClick: () => read(settings.userAgreement || `${ServerMsg.path}/qq/user.txt`, ViewType.QQAgreementUser),
  onPrivacyClick: () => read(settings.privacyPolicy || `${ServerMsg.path}/qq/privacy.txt`, ViewType.QQAgreementPrivacy),
};

/** Fetches one of the texts and shows it. When that fails the player taps again. */
function read(address: string, view: ViewTaking<string>) {
  const ui = UIView._ins;
  ui.showLoading(i18n.t("agreement6"));
  sendRequest({ method: "GET", address, headers: {}, timeoutMs: 10_000 }, (ending) => {
    ui.hideLoading();
    if (ending.kind === "load" && ending.status === 200) ui.showView(view, undefined, { data: ending.body });
  });
}
