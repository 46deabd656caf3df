/*
 * Shows the tournament's rules as three chapters in the shared rules dialog, whose close callback
 * closes the view itself.
 */
import { RulesDialog } from "#core/kit/info/RulesDialog.tsx";
import { BaseView } from "#core/view/BaseView.ts";

/** The tournament's rules: schedule, qualification and bets. */
export class PetPeakHelpView extends BaseView {
  override render() {
    return (
      <RulesDialog
        title="guild170"
        chapters={["ui_pets461", "ui_pets462", "ui_pets463"]}
        onClose={() => this.close()}
      />
    );
  }
}
