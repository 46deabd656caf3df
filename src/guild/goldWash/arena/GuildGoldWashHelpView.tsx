/*
 * Shows a single chapter in the shared rules dialog and closes itself when that dialog asks to.
 */
import { RulesDialog } from "#core/kit/info/RulesDialog.tsx";
import { BaseView } from "#core/view/BaseView.ts";

/** The rules of the map battle. */
export class GuildGoldWashHelpView extends BaseView {
  override render() {
    return <RulesDialog chapters={["guildGoldWash141"]} closeSound="normal_btn" onClose={() => this.close()} />;
  }
}
