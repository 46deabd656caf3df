/*
 * Lists the free reward and the hot packs, and scrolls to a wanted row when an event names it. It
 * listens only while enabled.
 */
import { EventCenter } from "#core/EventCenter.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { shopData } from "./catalogue.ts";
import { type HotRow, PaidHotGiftItem } from "./PaidHotGiftItem.tsx";
import { ShopListTab } from "./ShopListTab.tsx";

declare module "#core/feature.ts" {
  interface Events {
    /** The row to scroll to. */
    RefreshPaidHotGiftListItem: number;
  }
}

/** The day's free reward, and then the packs: pack 1 is row 1. */
export class PaidHotGiftList extends ShopListTab<HotRow> {
  protected readonly item = PaidHotGiftItem;
  protected readonly refreshOn = EventConst.RefreshPaidHotGiftList;

  protected rows(): HotRow[] {
    return [{ isFree: true }, ...shopData().payShopGift];
  }

  override onEnable() {
    EventCenter.onEvent(EventConst.RefreshPaidHotGiftListItem, this.toItemIndex, this);
  }

  /**
   * Takes the same method and target as `onEnable`, so that the listener is found.
   */
  override onDisable() {
    EventCenter.offEvent(EventConst.RefreshPaidHotGiftListItem, this.toItemIndex, this);
  }

  toItemIndex(row: number) {
    // Row 0 means no wish; the negated test also turns away NaN.
    if (!(row > 0)) return;
    // With 5 packs the last row is 5, so a wish for row 9 ends there.
    this.baseList.scrollToIndex(Math.min(row, shopData().payShopGift.length));
    this.baseList.update(0);
  }
}
