/*
 * Fills a tab with a single vertical list. `draw` replaces all of its rows with what `rows`
 * returns, and runs again when the `refreshOn` event arrives, so a subclass just supplies the row
 * class, the event and the data. The effects work on that same list, so `render` has to come
 * first.
 */
import { Follow } from "#core/kit/index.ts";
import { popRows } from "#core/kit/tabs/popRows.ts";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import type { EventConst } from "#core/tables/EventConst.ts";
import type { BaseItem } from "#core/view/BaseItem.ts";
import { BaseList } from "#core/view/BaseList.tsx";
import { endFinger } from "#core/view/hands.ts";
import { fill, Node, use } from "#engine";

/** A tab of the shop that is one list, whose rows pop in and out. */
export abstract class ShopListTab<Row> extends TabPage {
  protected baseList!: BaseList<Row>;
  /**
   * `render` reads this and `refreshOn`, so a subclass must have set both by then.
   */
  protected abstract readonly item: new () => BaseItem<Row>;
  /** The event on which it reads its rows again. */
  protected abstract readonly refreshOn: EventConst;

  protected abstract rows(): Row[];

  override render() {
    return (
      <Node components={[use(Follow, { events: [this.refreshOn], run: () => this.draw() })]}>
        <BaseList
          name="baseList"
          ref={(list) => (this.baseList = list as BaseList<Row>)}
          item={this.item}
          layoutType="vertical"
          spacing={14}
          top={44}
          bottom={20}
          size={[750, 1000]}
          margins={fill}
          touch={{ start: endFinger }}
        />
      </Node>
    );
  }

  override draw() {
    this.baseList.replaceAll(this.rows());
  }

  override onEffectIn(done: () => void) {
    popRows(this.baseList, done, { delay: 0.2 });
  }

  override onEffectOut(done: () => void) {
    popRows(this.baseList, done, { isIn: false });
  }
}
