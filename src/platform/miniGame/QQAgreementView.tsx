import { colours, Dialog, Field, Line, TextButton } from "#core/kit/index.ts";
import type { ViewTaking } from "#core/tables/declared.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { UIView } from "#core/view/UIView.tsx";
import { Layout, RichText, sendRequest } from "#engine";
import { platform } from "../platform.ts";
import { settings } from "../settings.ts";

declare module "#core/feature.ts" {
  interface Views {
    QQAgreementView: { success: () => void };
  }
}

/** New players of the "qq" host have to agree to the terms before anything else. */
export class QQAgreementView extends BaseView<"QQAgreementView"> {
  private refusals = 0;

  override render() {
    const handlers = {
      onUserClick: () => read(settings.userAgreement || `${ServerMsg.path}/qq/user.txt`, ViewType.QQAgreementUser),
      onPrivacyClick: () =>
        read(settings.privacyPolicy || `${ServerMsg.path}/qq/privacy.txt`, ViewType.QQAgreementPrivacy),
    };
    return (
      <Dialog title="agreement1">
        <Field spacing={28}>
          <Line text="agreement2" maxWidth={520} lineHeight={40} color={colours.text} />
          <RichText text="agreement3" fontSize={28} color={colours.text} handlers={handlers} />
        </Field>
        <Layout type="row" spacing={30} height={96}>
          <TextButton name="BtnRefuse" text="agreement5" colour="blue" onClick={() => this.onRefuseClick()} />
          <TextButton name="BtnAccept" text="agreement4" onClick={() => this.onAcceptClick()} />
        </Layout>
      </Dialog>
    );
  }

  private onAcceptClick() {
    this.data.success();
    this.close();
  }

  /** Without an agreement there is no game. The first refusal may have been a slip. */
  private onRefuseClick() {
    const leave = () => platform.api.exitMiniProgram?.();
    this.refusals++;
    if (this.refusals > 1) leave();
    else {
      platform.api.showModal({
        title: i18n.t("host5"),
        confirmText: i18n.t("host4"),
        cancelText: i18n.t("ui_main10"),
        onConfirm: leave,
      });
    }
  }
}

/** Fetches one of the texts and shows it. When that fails the player taps again. */
function read(address: string, view: ViewTaking<string>) {
  const ui = UIView._ins;
  ui.showLoading(i18n.t("agreement6"));
  sendRequest({ method: "GET", address, headers: {}, timeoutMs: 10_000 }, (ending) => {
    ui.hideLoading();
    if (ending.kind === "load" && ending.status === 200) ui.showView(view, undefined, { data: ending.body });
  });
}
