/*
 * Shows the shop's level, its progress and one row for each currency on offer. The view data is
 * the shop record, and everything is drawn from it. When an event brings a newer record, it
 * replaces the data and the view draws again, reusing the rows it already has.
 */
import { Bar, colours, Dialog, IconButton, Name, Pill } from "#core/kit/index.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { BaseView } from "#core/view/BaseView.ts";
import { openView } from "#core/view/openView.ts";
import { instantiate, type Label, Layout, type Node, RichText } from "#engine";
import { LittlePetShopItem } from "./LittlePetShopItem.tsx";
import type { LittlePetShopRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    LittlePetShopView: LittlePetShopRecord;
  }
}

/** Exchanges hearts or diamonds for little pets. The odds improve with the shop's level. */
export class LittlePetShopView extends BaseView<"LittlePetShopView"> {
  private level!: Label;
  private progress!: Bar;
  private column!: Node;
  /**
   * Rows in the order of the shop's list; the index ties a row to its offer across redraws.
   */
  private readonly rows: LittlePetShopItem[] = [];

  override readonly handlers = { [EventConst.RefreshLittleShop]: this.take };

  override render() {
    // The record is looked up at the click, so the rates match the latest level. Without
    // `refresh`, the rate view stands still.
    const showRates = () => openView(ViewType.LittlePetRewardRateView, { oldData: this.data });
    this.column = <Layout type="column" align="center" spacing={16} />;
    return (
      <Dialog title="littlePet23" width={680} spacing={20} onClose={() => this.close()}>
        <Layout type="row" align="center" spacing={18} height={60}>
          <Name ref={(label) => (this.level = label)} name="Level" fontSize={38} />
          <Bar ref={(bar) => (this.progress = bar)} name="Progress" size={[380, 40]} />
          <IconButton kind="info" name="BtnHelp" onClick={showRates} />
        </Layout>
        <RichText text="littlePet22" fontSize={26} color={colours.soft} isOnLight />
        {this.column}
        <Layout type="row" align="center" spacing={40}>
          <Pill type="heart" />
          <Pill type="diamond" />
        </Layout>
      </Dialog>
    );
  }

  override draw() {
    const { data: shop } = this;
    this.level.string = `LV.${shop.lvl}`;
    // `exp` holds the points reached and then the points needed: [30, 100] fills 30 of 100.
    [this.progress.max, this.progress.value] = [shop.exp[1], shop.exp[0]];
    // Rows are created on demand. The first draw adds one for each offer, and later draws add more
    // just when the list has grown.
    for (const [index, offer] of shop.list.entries()) (this.rows[index] ?? this.addRow()).init(offer, shop);
  }

  private take(shop: LittlePetShopRecord) {
    this.data = shop;
    this.draw();
  }

  private addRow() {
    const row = instantiate(LittlePetShopItem);
    this.column.add(row.node);
    // Unless the row is remembered here, the next draw would add another one for the same offer.
    this.rows.push(row);
    return row;
  }
}
