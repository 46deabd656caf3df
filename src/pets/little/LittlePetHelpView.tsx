import { RulesDialog } from "#core/kit/info/RulesDialog.tsx";
import { BaseView } from "#core/view/BaseView.ts";

/** Explains the own effect and the team effect. */
export class LittlePetHelpView extends BaseView {
  override render() {
    return <RulesDialog chapters={["littlePet34"]} onClose={() => this.close()} />;
  }
}
