import type { BoardBlock } from "#core/data/wire.ts";
import { LoginData } from "#core/state/LoginData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import { copyObject } from "#core/utils/StaticFunc.ts";
import { cellKindOf } from "../cellKinds.ts";
import { FruitBoxStatus } from "../fruit/wire.ts";
import type { DiceGridType } from "../wire.ts";

/** The model of the dice board: the server's last record of it, and derived values. */
export * as DiceProxy from "./DiceProxy.ts";

/** One record for the whole run. Fields that are not listed here are never stored. */
export const QipanInfoData: BoardBlock = {
  moves: 0,
  idx: 1,
  idx2: 1,
  step: 1,
  stepStatus: "space",
  bet: 1,
  rollBet: 1,
  qipan: [],
  unlockBet: { now: 1, next: 2, need: 0, name: "", des: "" },
  attackList: [],
  adList: [],
  redBagList: [],
  stealInfo: null,
  nextStealInfo: { gold: 0, headImg: "1" },
  witch: { type: "", des: "", cnt: 0, stepIdx: 0 },
  windfall: 0,
  windfallGold: 0,
  woodCapacity: { remainCnt: 0, wood: 0 },
  woodFactoryWeights: [100, 70, 40],
  lottery: { luckNum: 0, list: [], marquee: [{ diamond: 0, name: "" }] },
  day3: { confId: 1, rewards: { gold: 3000 }, needStar: 5, star: 0, endRemain: 0, rank: 1, rankRewards: null },
  fruit: { status: 1, backRemain: 0, boxes: [], bags: [0, 0, 0, 0], speedUpDiamond: 100, speedUpSecond: 100 },
};

/** Takes a board, or a reply that holds one. */
export function refreshData(reply: object | null | undefined) {
  if (!reply) return;
  const board: Partial<BoardBlock> = "qipanInfo" in reply ? (reply.qipanInfo ?? {}) : reply;
  copyObject(QipanInfoData, board);
  if (board.day3) QipanInfoData.day3 = board.day3;
  if (board.stealInfo !== undefined) QipanInfoData.stealInfo = board.stealInfo;
}

/** The whole client shares the one record. */
export function takeBoard(board: BoardBlock) {
  refreshData(board);
  LoginData.qipanInfo = QipanInfoData;
}

/** The last landing's event, if it can be resumed, as after a restart. A robbery cannot. */
export function pendingEvent(): DiceGridType | undefined {
  const { attackList, adList, redBagList, stepStatus, witch } = QipanInfoData;
  if (attackList.length) return "attack";
  if (adList.length) return "ad";
  if (redBagList.length) return "redBag";
  // Of the witch's cards, only one that sends the figure on is still to be played.
  if (stepStatus === "witch" && witch.stepIdx) return "witch";
  return stepStatus === "woodFactory" || stepStatus === "lottery" ? stepStatus : undefined;
}

/** The player has made their choice, or left without one. */
export function endChoice() {
  Object.assign(QipanInfoData, { stepStatus: "space", attackList: [], adList: [], redBagList: [] });
}

/** The zoom of the map. */
export const scaleMapCnt = 0.8;

export const ComIconHead = "image/dice/map/images/drop/drop_";

/** The picture of what lies on a cell, and the text that announces it. Both are empty for what does not drop. */
export function getDropItemObj(kind: DiceGridType): { icon: string; des: TextKey | "" } {
  const [icon = "", des = ""] = cellKindOf(kind).drop ?? [];
  return { icon: icon && ComIconHead + icon, des };
}

// --- The fruit order ---

/** What the airport says of the order. */
export enum FruitOrderStatus {
  None = 0,
  CanThanks = 1,
  CanFill = 2,
  CanGotReward = 3,
}

export function getFruitOrderStatus(): FruitOrderStatus {
  const { boxes, backRemain } = QipanInfoData.fruit;
  if (backRemain) return FruitOrderStatus.None;
  const has = (wanted: FruitBoxStatus) => boxes.some(({ status }) => status === wanted);
  if (has(FruitBoxStatus.CanThanks)) return FruitOrderStatus.CanThanks;
  if (has(FruitBoxStatus.CanFill)) return FruitOrderStatus.CanFill;
  const isFull = boxes.every(({ status }) => status === FruitBoxStatus.Filled);
  return isFull || has(FruitBoxStatus.CanGotReward) ? FruitOrderStatus.CanGotReward : FruitOrderStatus.None;
}
