import { Component, Node } from "#engine";
import type { TextKey } from "../../tables/TextKey.ts";
import { BaseList } from "../../view/BaseList.tsx";
import { listRow } from "../panels/listRow.tsx";
import { Empty } from "../panels/rows.tsx";
import { popRows } from "../tabs/popRows.ts";
import { rankRowHeight } from "./RankRow.tsx";

const spacing = 8;

interface Options<Entry> {
  /** The player's own entry, pinned below the list. */
  own?: Entry;
  /** What is ranked. Shown again under the same name, the list stays where the player has scrolled it. */
  of?: unknown;
  /** The row to scroll to. */
  index?: number;
  /** Seconds before the rows pop in. */
  delay?: number;
  /** Called when the rows have popped in, or stand where they stood. */
  done?: () => void;
}

/**
 * A ranking of any length with the player's own row pinned below it:
 * `<Ranking<Entry> size={[580, 800]} row={(entry) => <RankRow … />} />`, then `show(entries, { own })`.
 */
export class Ranking<Entry> extends Component {
  /** Draws an entry; the pinned row has the index -1. */
  row!: (entry: Entry, index: number) => Node;
  rowHeight = rankRowHeight;
  /** The text key for a ranking without entries. */
  empty: TextKey = "ui_log_empty";
  list!: BaseList<Entry>;
  private of: unknown;

  show(entries: Entry[], { own, of, index = 0, delay, done }: Options<Entry> = {}) {
    const { node, rowHeight } = this;
    const place = of !== undefined && of === this.of ? this.list.scrollView.offset : null;
    this.of = of;
    const { width, height } = node;
    const foot = own === undefined ? 0 : rowHeight + 12;
    node.removeChildren();
    node.add(
      <BaseList<Entry>
        name="List"
        ref={(list) => (this.list = list)}
        item={listRow([width, rowHeight], this.row)}
        size={[width, height - foot]}
        y={foot / 2}
        spacing={spacing}
      />,
    );
    if (!entries.length) node.add(<Empty name="Empty" text={this.empty} y={foot / 2} />);
    if (own !== undefined) {
      node.add(
        <Node name="Own" y={(rowHeight - height) / 2}>
          {this.row(own, -1)}
        </Node>,
      );
    }
    this.list.setDataProvider(entries);
    if (place) {
      this.list.scrollView.scrollToOffset(place);
      this.list.update(0);
      done?.();
      return;
    }
    if (index > 0) {
      this.list.scrollToIndex(index);
      this.list.update(0);
    }
    popRows(this.list, done, { delay });
  }
}
