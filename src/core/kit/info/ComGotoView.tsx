/*
 * Fills a scrolling dialog with one row for each way in the view's data, using the title and
 * column that `render` has stored.
 */
import type { Label, Node } from "#engine";
import type { ResourcePop } from "../../data/wire.ts";
import { BaseView } from "../../view/BaseView.ts";
import { GetResourceItem } from "../more/GetResourceItem.tsx";
import { Dialog, Scroll } from "../panels/Dialog.tsx";

declare module "#core/feature.ts" {
  interface Views {
    ComGotoView: Partial<ResourcePop> | undefined;
  }
}

/** The ways to get something. It stays open behind what they lead to. */
export class ComGotoView extends BaseView<"ComGotoView"> {
  private title!: Label;
  private rows!: Node;

  override render() {
    return (
      <Dialog width={690} titleRef={(label) => (this.title = label)} onClose={() => this.close()}>
        <Scroll width={630} most={740} ref={(column) => (this.rows = column)} />
      </Dialog>
    );
  }

  override onOpen() {
    // Without data, or with parts of it missing, the dialog opens with an empty title or no rows.
    const { title = "", list = [] } = this.data ?? {};
    this.title.string = title;
    // Rows from an earlier opening would otherwise stay above the new ones.
    this.rows.removeChildren();
    for (const way of list) this.rows.add(<GetResourceItem way={way} />);
  }
}
