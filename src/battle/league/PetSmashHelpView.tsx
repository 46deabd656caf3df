import { RulesDialog } from "#core/kit/info/RulesDialog.tsx";
import { BaseView } from "#core/view/BaseView.ts";

const chapters = ["PetBattleOrder1", "PetBattleOrder2", "PetBattleOrder3", "PetBattleOrder4"] as const;

/** The league's rules: seasons, fights, grades and rewards. */
export class PetSmashHelpView extends BaseView {
  override render() {
    return <RulesDialog chapters={chapters} onClose={() => this.close()} />;
  }
}
