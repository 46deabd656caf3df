import { Dialog, Empty, Field } from "#core/kit/index.ts";
import { listRow } from "#core/kit/panels/listRow.tsx";
import type { Reply } from "#core/net/wire.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { BaseView } from "#core/view/BaseView.ts";
import { Node } from "#engine";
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
  private list!: BaseList<PetBattleHistoryEntry>;
  private empty = <Empty name="Empty" text="ui_petNoData" />;

  override render() {
    return (
      <Dialog title="ui_pets235" width={700} onClose={() => this.close()}>
        <Field width={650}>
          <Node size={listSize}>
            <BaseList<PetBattleHistoryEntry>
              name="List"
              ref={(list) => (this.list = list)}
              item={listRow(historyRowSize, (entry: PetBattleHistoryEntry) => <PetSmashHistoryItem entry={entry} />)}
              size={listSize}
              spacing={8}
            />
            {this.empty}
          </Node>
        </Field>
      </Dialog>
    );
  }

  override onOpen() {
    this.list.setDataProvider(this.data.list);
    this.empty.active = this.data.list.length === 0;
  }
}
