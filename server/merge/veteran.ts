import { cellWith, itemOf } from "#merge/rules/items.ts";
import type { Visit } from "../core/visit.ts";
import { reveal } from "./state.ts";
import { keepUp } from "./upkeep.ts";

const items = { 34: 5101, 35: 5101, 43: 5105, 44: 5203, 45: 4205, 53: 2103, 54: 1701, 55: 4104, 63: 5204, 64: 5204 };

/** The veteran has the game long before a player of their prestige would. */
const cloudWithinReach = 900;

/** Two producers, an order to claim, a pair to merge, boxes to open and a cloud to lift. */
export function stockBoard(visit: Visit) {
  const { merge, bag } = visit.player;
  const { state } = merge;
  for (const cloud of state.unlock.splice(0, 3)) reveal(state, cloud);
  state.unlock[0]!.needPrestige = cloudWithinReach;
  for (const [key, id] of Object.entries(items)) state.board[key] = cellWith(itemOf(id));
  state.mergeRewardBoxes.push(...[1202, 1201, 1205].map(itemOf));
  merge.ordersDone = 20;
  bag.heart = Math.max(bag.heart ?? 0, 500);
  keepUp(visit);
}
