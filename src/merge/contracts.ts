/*
 * Declares what data the merge views are opened with, by adding their entries to the core's
 * `Views` interface.
 */
import type { Reply } from "#core/net/wire.ts";
import type { Vec2 } from "#engine";
import type { MergeCell, MergeItem, MergeOrder } from "./rules/types.ts";

declare module "#core/feature.ts" {
  interface Views {
    MergeEnergy: Reply<"/merge/show-energy">;
    MergeWelfareView: Reply<"/merge/show-gift">;
    MergeGoodsInfo: MergeItem & Partial<MergeCell>;
    /**
     * Here `pos` is the cell's key on the board, which `openDetails` adds.
     */
    MergeUpProduceView: MergeCell & { pos: string };
    MergeUpProduceMaxView: MergeCell;
    /** `pos` is the item's place on the stage. */
    MergeUnlockIconView: MergeItem & { pos: Vec2 };
    MergeUnlockItemView: MergeOrder;
  }
}
