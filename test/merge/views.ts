import type { Visit } from "../../server/core/visit.ts";
import type { Views } from "../driver/ways.ts";

function exhaustTree({ player }: Visit) {
  Object.assign(player.merge.state.board[55]!.produce!, { nowCnt: 0, list: [], remain: 90 });
  player.merge.state.orders[1]!.discount = 0.85;
  player.bag.heart = 8;
}

export const views: Views = {
  MergeView: [
    { state: "goods", goto: "merge", taps: ["MergeView/boardBg/43"] },
    { state: "cooling", prepare: exhaustTree, goto: "merge", taps: ["MergeView/boardBg/55"], wait: 3 },
  ],
};
