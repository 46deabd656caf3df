import { BaseView } from "#core/view/BaseView.ts";
import { RulesDialog } from "../../core/kit/info/RulesDialog.tsx";

const chapters = [1, 2, 3, 4].map((chapter) => `PetBattleOrder${chapter}`);

/** The league's rules: seasons, fights, grades and rewards. */
export class PetSmashHelpView extends BaseView {
  override render() {
    return <RulesDialog chapters={chapters} onClose={() => this.close()} />;
  }
}
