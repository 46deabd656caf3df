import { RulesDialog } from "#core/kit/info/RulesDialog.tsx";
import { BaseView } from "#core/view/BaseView.ts";

/** Explains how a pet's attributes come about. */
export class PetHelpView extends BaseView {
  override render() {
    return <RulesDialog title="ui_pets427" chapters={["ui_pets426"]} onClose={() => this.close()} />;
  }
}
