import { popRows } from "#core/kit/tabs/popRows.ts";
import { TabPage } from "#core/kit/tabs/TabPages.ts";
import type { BaseList } from "#core/view/BaseList.tsx";
import type { ExBaseList } from "#core/view/ExBaseList.tsx";
import { fill, Node, type NodeProps, Sprite } from "#engine";
import { slide } from "./effects.ts";

const headerHeight = 290;

/** A tab of the privilege view that has a header over a list. Both move in and out with the tab. */
export abstract class PaidPrivilegeBaseNode<Row> extends TabPage {
  protected header!: Node;
  protected list!: BaseList<Row> | ExBaseList<Row>;
  protected abstract readonly banner: string;

  protected abstract renderList(place: NodeProps): Node;

  /** Redraws the tab from its current data. */
  abstract refreshView(): void;

  override render() {
    return (
      <Node>
        {this.renderList({ size: [750, 760], margins: { ...fill, top: headerHeight } })}
        <Node size={[750, headerHeight]} margins={{ centerX: 0, top: 4 }}>
          <Sprite name="TopNode" src={this.banner} ref={({ node }) => (this.header = node)} />
        </Node>
      </Node>
    );
  }

  override onEffectIn(done: () => void) {
    slide(this.header, -750, true, 0);
    popRows(this.list, done, { delay: 0.2, step: 0.06 });
  }

  override onEffectOut(done: () => void) {
    popRows(this.list, undefined, { isIn: false });
    slide(this.header, -750, false, 0.2, done);
  }
}
