/*
 * Shows the race rules as one dialog with five chapters.
 */
import { RulesDialog } from "#core/kit/info/RulesDialog.tsx";
import type { TextKey } from "#core/tables/TextKey.ts";
import { BaseView } from "#core/view/BaseView.ts";

/**
 * Yields guildMatchOrder1 to guildMatchOrder5, in this order.
 */
const chapters = [1, 2, 3, 4, 5].map((chapter) => `guildMatchOrder${chapter}` as TextKey);

/** The rules of the race. */
export class BalloonGuildHelpView extends BaseView {
  override render() {
    return <RulesDialog title="guildMatch8" width={690} chapters={chapters} onClose={() => this.close()} />;
  }
}
