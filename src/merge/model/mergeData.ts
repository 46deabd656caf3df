import { clock } from "#engine";
import { applyMove } from "../rules/moves.ts";
import type { MergeItemId, MergeState } from "../rules/types.ts";
import type { MergeData } from "../wire.ts";
import { pendingMoves } from "./pendingMoves.ts";

/** The game as the server last sent it. */
const confirmed: MergeState = {
  board: {},
  bags: { unlockCostDiamond: 50, list: [] },
  orders: [],
  unlock: [],
  mergeRewardBoxes: [],
  mergeEnergy: { energy: 80, energyRemainSecond: 20, maxEnergy: 100 },
};

/** The game as the player sees it: the server's, with the pending moves made on it. Change it by moves and `refreshData` only. */
export const mergeData: MergeData = {
  ...structuredClone(confirmed),
  tipSecond: 5,
  energyDot: 0,
  giftDot: 0,
  atlas: [],
  syncElementLvl: {},
  elementMaxLvlConfig: {},
  mergeUnlockAtlas: {},
  newElementPopLimit: 7,
  lastSeq: 0,
};

/** What the board remembers between replies. */
export const merge = {
  /** Cells whose items fly in at the next redraw. */
  addPos: [] as string[],
  /** The `uuid`s of the orders that need no announcement. */
  mergeOrdersList: new Set<number>(),
  /** The items that need no announcement. Replies to moves leave it alone, since they list an item before it is drawn. */
  mergeUnlockAtlas: {} as Record<MergeItemId, number>,
};

let fetchedAt = 0;
let countedAt = 0;

/** Seconds since the board was fetched, from when a running upgrade step is counted. */
export const getSaveOpenViewTimeSub = () => (fetchedAt ? (clock.now - fetchedAt) / 1000 : 0);

/** Takes the model's fields from any reply. Moves that the server has not handled yet are made again on top. */
export function refreshData(reply: Partial<MergeData>) {
  for (const [field, value] of Object.entries(reply)) {
    if (value === null || value === undefined || !(field in mergeData)) continue;
    Object.assign(field in confirmed ? confirmed : mergeData, { [field]: value });
  }
  if (reply.board) fetchedAt = countedAt = clock.now;
  if (reply.lastSeq !== undefined) pendingMoves.dropUpTo(reply.lastSeq);
  Object.assign(mergeData, structuredClone(confirmed));
  for (const move of pendingMoves.list) applyMove(mergeData, move);
}

/** Counts the cool-downs and the energy timer down to now. Returns whether one of them has run out. */
export function countDownTimers(): boolean {
  const seconds = Math.floor((clock.now - countedAt) / 1000);
  countedAt += seconds * 1000;
  let hasEnded = false;
  const lower = (left: number) => {
    hasEnded ||= left > 0 && left <= seconds;
    return Math.max(0, left - seconds);
  };
  for (const { board, mergeEnergy } of [confirmed, mergeData]) {
    mergeEnergy.energyRemainSecond = lower(mergeEnergy.energyRemainSecond);
    for (const { produce } of Object.values(board)) if (produce) produce.remain = lower(produce.remain);
  }
  return hasEnded;
}
