/*
 * Lists the collected coins in a dialog, with the sum on top and one foldable row per island
 * below. The entries come in as the view's data; draw adds them up and rebuilds all rows from
 * them.
 */
import { DataProxy } from "#core/flows/DataProxy.ts";
import { colours, Dialog, Name, Scroll, TextButton } from "#core/kit/index.ts";
import { formatNum, sumBy } from "#core/utils/numbers.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { type Label, Layout, type Node, Sprite } from "#engine";
import { islandData } from "../model/IslandProxy.ts";
import type { Ledger } from "../wire.ts";
import { StoreLedgerItem } from "./StoreLedgerItem.tsx";

declare module "#core/feature.ts" {
  interface Views {
    StoreLedgerView: Ledger[];
  }
}

/** What was just collected from all tills, by island and shop. */
export class StoreLedgerView extends BaseView<"StoreLedgerView"> {
  private total!: Label;
  private islands!: Node;
  /**
   * Starts with the current island open. It is kept here and not in the rows, because draw throws
   * the rows away.
   */
  private readonly unfolded = new Set([islandData.islandIdx]);

  override render() {
    return (
      <Dialog width={660} title="speed01" spacing={20} onClose={() => this.close()}>
        <Layout type="row" align="center" spacing={10} height={64}>
          <Name text="speed03" />
          <Sprite src="image/comIcon/comIcon_gold" fit={[56, 56]} />
          <Name name="Total" ref={(label) => (this.total = label)} fontSize={48} color={colours.orangeEdge} />
        </Layout>
        <Scroll width={600} most={640} spacing={12} ref={(column) => (this.islands = column)} />
        <TextButton name="BtnRaise" text="speed04" colour="orange" onClick={() => DataProxy.gotoAimNew("upSpeed")} />
      </Dialog>
    );
  }

  override draw() {
    // The sum runs over the islands' own totals, so entries of 300 and 200 give 500; the shops'
    // amounts are not added again.
    this.total.values = { 1: formatNum(sumBy(this.data, ({ gold }) => gold)) };
    this.total.text = "speed02";
    // Without this, a second draw would append the same islands once more.
    this.islands.removeChildren();
    for (const entry of this.data) this.islands.add(<StoreLedgerItem entry={entry} unfolded={this.unfolded} />);
  }
}
