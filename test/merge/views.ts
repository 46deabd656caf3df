/*
 * Tells the driver how to bring each merge view onto the screen, with one entry for a view or a
 * list of named states. An entry may first change the player's data through prepare, then names
 * the place to go to and the taps or the open function that lead on from there. The preparing
 * functions rely on what the player's board already holds, such as a producer on cell 55 and a
 * mergeable pair on 63 and 64.
 */
import { ViewType } from "#core/tables/ViewType.ts";
import { openView } from "#core/view/openView.ts";
import { stage } from "#engine";
import { mergeData } from "#merge/model/mergeData.ts";
import { mergeActionUpdate } from "#merge/model/moveQueue.ts";
import { cellWith, itemOf } from "#merge/rules/items.ts";
import type { Visit } from "../../server/core/visit.ts";
import type { Views } from "../driver/ways.ts";

/**
 * Leaves the producer on cell 55 with nothing to give and 90 remaining, which is the cooling
 * state. The discounted second order and the 8 hearts show in the same view.
 */
function exhaustTree({ player }: Visit) {
  Object.assign(player.merge.state.board[55]!.produce!, { nowCnt: 0, list: [], remain: 90 });
  player.merge.state.orders[1]!.discount = 0.85;
  player.bag.heart = 8;
}

function fillBag({ player }: Visit) {
  const { list } = player.merge.state.bags;
  for (const [index, id] of [5104, 5206].entries()) Object.assign(list[index]!, itemOf(id));
}

/** A beginner whose last customer waits for what the cells 63 and 64 merge into. */
function awaitMerge({ player: { merge } }: Visit) {
  merge.ordersDone = 0;
  merge.state.mergeRewardBoxes = [];
  // No order can be met by the merge until the next line gives the last one 5205, so the hint has
  // a single order to point at.
  for (const order of merge.state.orders) order.need = [itemOf(5106)];
  merge.state.orders.at(-1)!.need = [itemOf(5205)];
  // With this record the merge is no first discovery, so no announcement covers the hint.
  merge.found[5205] = 2;
}

/**
 * Selects the producer on cell 55 and opens its details. Which view that is depends on the item
 * there.
 */
const details = ["MergeView/boardBg/55", "MergeView/selectHelp"];

export const views: Views = {
  MergeView: [
    { state: "goods", goto: "merge", taps: ["MergeView/boardBg/43"] },
    { state: "cooling", prepare: exhaustTree, goto: "merge", taps: ["MergeView/boardBg/55"], wait: 3 },
    {
      state: "order hint",
      prepare: awaitMerge,
      goto: "merge",
      // The hint is gone after two seconds, so the wait that follows must stay short.
      open: async (game) => {
        await game.drag("MergeView/boardBg/63", "MergeView/boardBg/64");
        mergeActionUpdate();
      },
      wait: 0.5,
    },
  ],
  MergeEnergy: [
    { state: "free", goto: "merge", taps: ["MergeView/btnEnergy"] },
    { state: "video", prepare: ({ player }) => (player.today.mergeEnergyVideo = 1), goto: "mergeEnergy" },
  ],
  MergeBags: { prepare: fillBag, goto: "merge", taps: ["MergeView/btnBag"] },
  MergeAtlas: {
    // 4103 gets 1, the value with which its reward can still be claimed, unlike the two before it.
    prepare: ({ player }) => Object.assign(player.merge.found, { 4101: 2, 4102: 2, 4103: 1 }),
    goto: "merge",
    taps: ["MergeView/btnAtlas"],
  },
  MergeGoodsInfo: { goto: "merge", taps: ["MergeView/boardBg/43", "MergeView/selectHelp"] },
  MergeUpProduceView: [
    { state: "to pay", goto: "merge", taps: details },
    { state: "running", goto: "merge", taps: [...details, "MergeUpProduceView/BtnHeart"], wait: 12 },
  ],
  MergeUpProduceMaxView: {
    // With 4107 on the cell, the same taps lead to this view instead of MergeUpProduceView.
    prepare: ({ player }) => (player.merge.state.board[55] = cellWith(itemOf(4107))),
    goto: "merge",
    taps: details,
  },
  MergeUnlockIconView: [
    {
      state: "goods",
      // Without the record, merging 63 and 64 into 5205 counts as a discovery and opens the view.
      prepare: ({ player }) => delete player.merge.found[5205],
      goto: "merge",
      open: async (game) => {
        // Where a view has just opened, a touch may count as the second of a double tap.
        await game.play(0.5);
        await game.drag("MergeView/boardBg/63", "MergeView/boardBg/64");
      },
    },
    {
      state: "producer",
      goto: "merge",
      open: async (game) => {
        await game.see("MergeView");
        openView(ViewType.MergeUnlockIconView, { ...itemOf(4106), pos: stage.centre });
      },
    },
  ],
  MergeUnlockItemView: {
    goto: "merge",
    // Opens the view directly, once the merge screen is there. The spread makes a new order with
    // the discount, so the one in mergeData keeps its own.
    open: async (game) => {
      await game.see("MergeView");
      openView(ViewType.MergeUnlockItemView, { ...mergeData.orders[1]!, discount: 0.85 });
    },
  },
  MergeWelfareView: { goto: "mergeWelfare" },
};
