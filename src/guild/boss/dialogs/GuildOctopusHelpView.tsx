/*
 * Hands three chapter keys to the shared `RulesDialog` and closes when that dialog asks to; it
 * keeps no state.
 */
import { RulesDialog } from "#core/kit/info/RulesDialog.tsx";
import { BaseView } from "#core/view/BaseView.ts";

const chapters = ["guildOctopusOrder1", "guildOctopusOrder2", "guildOctopusOrder3"] as const;

/** The boss's rules, items and daily rewards. */
export class GuildOctopusHelpView extends BaseView {
  override render() {
    return <RulesDialog chapters={chapters} onClose={() => this.close()} />;
  }
}
