/*
 * Shows the fetched fight history as a list in a dialog. The view asks the server for nothing
 * itself: the reply arrives as its data when it is opened, `render` builds the empty list, and
 * `draw` fills it with the entries.
 */
import { Dialog } from "#core/kit/index.ts";
import { ListField } from "#core/kit/panels/ListField.tsx";
import { listRow } from "#core/kit/panels/listRow.tsx";
import type { Reply } from "#core/net/wire.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { historyRowSize, PetSmashHistoryItem } from "./PetSmashHistoryItem.tsx";
import type { PetBattleHistoryEntry } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetSmashHistoryView: Reply<"/pet-fight/show-history">;
  }
}

const listSize: [number, number] = [620, 820];

/** The player's latest league fights. */
export class PetSmashHistoryView extends BaseView<"PetSmashHistoryView"> {
  /**
   * Set by the ref in `render`, so it can't be used before that has run.
   */
  private list!: BaseList<PetBattleHistoryEntry>;

  override render() {
    return (
      <Dialog title="ui_pets235" width={700} onClose={() => this.close()}>
        <ListField
          width={650}
          ref={(list) => (this.list = list)}
          item={listRow(historyRowSize, (entry: PetBattleHistoryEntry) => <PetSmashHistoryItem entry={entry} />)}
          size={listSize}
          spacing={8}
          empty="ui_petNoData"
        />
      </Dialog>
    );
  }

  override draw() {
    // Replaces the rows rather than adding to them, so drawing again leaves no duplicates.
    this.list.replaceAll(this.data.list);
  }
}
