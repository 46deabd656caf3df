/*
 * Asks a question with two answers. Both answers first record a guide step and hide the dialog,
 * then lead on: the satisfied one to the rating call of the native shell, the dissatisfied one to
 * the feedback view. The dialog's own close button just hides it and records nothing.
 */
import { colours, Dialog, Line, TextButton } from "#core/kit/index.ts";
import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { Layout, Sprite } from "#engine";
import { callAndroid, callIos, shell } from "#platform/native/shell.ts";

/** Asks whether the player likes the game. Closed without an answer, it asks again at the next occasion. */
export class SurveyView extends BaseView {
  override render() {
    return (
      <Dialog title="ui_surveyDes1" onClose={() => this.hide()}>
        <Sprite src="image/setting/survey" />
        <Line text="ui_surveyDes2" align="center" maxWidth={540} fontSize={30} color={colours.text} />
        <Layout type="row" spacing={30} height={96}>
          <TextButton
            name="BtnDissatisfied"
            text="ui_surveyDes4"
            colour="blue"
            onClick={() => this.onClickDissatisfied()}
          />
          <TextButton name="BtnSatisfied" text="ui_surveyDes3" onClick={() => this.onClickSatisfied()} />
        </Layout>
      </Dialog>
    );
  }

  private onClickSatisfied() {
    this.markAnswered();
    // The answer is already recorded here, so outside a native shell it still counts and just the
    // rating call is left out.
    if (!shell) return;
    callIos("ratingApp:", String(LoginData.uid));
    callAndroid("AppActivity", "ratingApp");
  }

  private onClickDissatisfied() {
    this.markAnswered();
    openView(ViewType.FeedbackView);
  }

  private markAnswered() {
    // When no feature provides this service the step is skipped, and the dialog hides all the
    // same.
    services.setGuideStep?.(GuideEventType.SurveyViewShow, 1);
    this.hide();
  }
}
