/*
 * Shows the terms with links to both texts and waits for one of two buttons. Accepting calls the
 * opener's `success` and closes the view; refusing never closes it, but leads out of the game, at
 * first by way of a host dialog.
 */
import { colours, Dialog, Field, Line, TextButton } from "#core/kit/index.ts";
import { i18n } from "#core/text/i18n.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { Layout, RichText } from "#engine";
import { platform } from "../platform.ts";
import { agreementLinks } from "./agreementLinks.ts";

declare module "#core/feature.ts" {
  interface Views {
    QQAgreementView: { success: () => unknown };
  }
}

/** New players of the "qq" host have to agree to the terms before anything else. */
export class QQAgreementView extends BaseView<"QQAgreementView"> {
  /**
   * Counts for as long as this view lives, so a new view starts again with a free first refusal.
   */
  private refusals = 0;

  override render() {
    return (
      <Dialog title="agreement1">
        <Field spacing={28}>
          <Line text="agreement2" maxWidth={520} lineHeight={40} color={colours.text} />
          <RichText text="agreement3" fontSize={28} color={colours.text} handlers={agreementLinks} />
        </Field>
        <Layout type="row" spacing={30} height={96}>
          <TextButton name="BtnRefuse" text="agreement5" colour="blue" onClick={() => this.onRefuseClick()} />
          <TextButton name="BtnAccept" text="agreement4" onClick={() => this.onAcceptClick()} />
        </Layout>
      </Dialog>
    );
  }

  private onAcceptClick() {
    // `success` has to run before `close`: the opener waits for the closing and then checks
    // whether the player agreed.
    this.data.success();
    this.close();
  }

  /** Refusing quits the game, but the first refusal may have been a slip. */
  private onRefuseClick() {
    const leave = () => platform.api.exitMiniProgram?.();
    this.refusals++;
    if (this.refusals > 1) leave();
    else {
      // Cancelling has no handler, so the player is simply back at the terms.
      platform.api.showModal({
        title: i18n.t("host5"),
        confirmText: i18n.t("host4"),
        cancelText: i18n.t("ui_main10"),
        onConfirm: leave,
      });
    }
  }
}
