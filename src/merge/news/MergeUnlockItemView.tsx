/*
 * Previews a discounted order, then flies it to its row on the board and makes that row wobble.
 * The board and the row are looked up only on leaving, since either may be gone by then.
 */
import { Caption } from "#core/kit/index.ts";
import { tween } from "#engine";
import { MergeOrderItem } from "../board/MergeOrderItem.tsx";
import { openBoard } from "../model/announcements.ts";
import type { MergeOrder } from "../rules/types.ts";
import { NewsPopUp } from "./NewsPopUp.tsx";

declare module "#core/feature.ts" {
  interface Views {
    MergeUnlockItemView: MergeOrder;
  }
}

/** A discounted order that has just arrived. */
export class MergeUnlockItemView extends NewsPopUp<"MergeUnlockItemView"> {
  override render() {
    return this.frame("mergeDes173");
  }

  override onOpen() {
    const order = <MergeOrderItem isPreview data={this.data} scale={2} />;
    this.subject.y = 40;
    this.subject.add(order);
    this.decoration.add(<Caption text="mergeDes174" y={-250} fontSize={34} />);
  }

  protected override leave() {
    const orders = openBoard()?.orders;
    const row = orders?.getOrderItem(this.data.id);
    const place = orders?.getOrderItemPos(this.data.id);
    // With no row to fly to, the view must still close itself, as `flyTo` would have done.
    if (!row || !place) return this.close();
    this.flyTo(place, 0.2, () => {
      // The row was found before the flight and may have been removed while it lasted.
      if (!row.isValid) return;
      tween(row)
        .to(0.1, { scaleX: 0.9, scaleY: 1.1 })
        .to(0.1, { scaleX: 1.1, scaleY: 0.9 })
        .to(0.1, { scaleX: 1, scaleY: 1 })
        .start();
    });
  }
}
