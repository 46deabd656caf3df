export enum mergeIconStatus {
  normal = 0,
  /** Under a veil: freed with diamonds, or by dropping an equal item on it. */
  mask = 1,
  /** Under a cloud. */
  lock = 2,
  /** Locked by the player against auto merge and the hint. */
  autoLock = 3,
}

/** Type 0 is no item. */
export interface MergeItem {
  type: number;
  lvl: number;
}

/** Four digits: the type, then the level. */
export type MergeItemId = number;

export type UpgradeVals = [
  diamondPrice: number,
  heartPrice: number,
  stepsDone: number,
  secondsLeft: number,
  stepSeconds: number,
  diamondsPerSecond: number,
  nextType: number,
  nextLvl: number,
];

export interface MergeProduce {
  /** What it makes next, front first. */
  list: MergeItemId[];
  nowCnt: number;
  maxCnt: number;
  /** Seconds of cool-down left, and their full number. */
  remain: number;
  maxRemain: number;
  /** Gold per second that ends the cool-down. */
  speedUpGold: number;
  upgradeVals: UpgradeVals;
}

export interface MergeCell extends MergeItem {
  status: mergeIconStatus;
  produce?: MergeProduce;
  /** What it hands out, one for each tap. */
  rewardList?: MergeItemId[];
  unlockNeedDiamond?: number;
}

export interface MergeOrder {
  id: number;
  uuid: number;
  need: MergeItem[];
  rewardsList: { type: string; val: number }[];
  /** Above 0 for a special offer: the share of the usual needs. */
  discount: number;
  icon?: number;
}

export interface MergeCloudRegion {
  id: number;
  /** The key of its upper left cell. */
  begin: string;
  /** 1 covers three columns, any other two; both cover two rows. */
  type: number;
  needPrestige: number;
}

export interface MergeItemInfo {
  id: MergeItemId;
  lvl: number;
  title: string;
  des: string;
  /** A producer's energy for one item. */
  cost: number;
  /** What selling it, or claiming a reward item, pays. */
  sellType: string;
  sellNum: number;
  /** Seconds that a speed-up item takes off a cool-down. */
  speedUpSecond: number;
}

export interface MergeAtlasChain {
  type: number;
  title: string;
  produceLvl: number;
  fromType: number;
  fromIds: MergeItemId[];
  list: MergeItemInfo[];
}

export interface MergeBagSlot extends MergeItem {
  id: number;
  /** A stored item keeps its records, so that the bag neither resets a cool-down nor loses an upgrade. */
  kept?: Pick<MergeCell, "produce" | "rewardList">;
}

export type MergeRewardBox = MergeItem;

export interface MergeEnergyRecord {
  energy: number;
  /** Until the next point; 0 when none is pending. */
  energyRemainSecond: number;
  maxEnergy: number;
}

/** What moves change. */
export interface MergeState {
  /** By cell key: the row, then the column. Keys are numeric, so they are always listed in ascending order. */
  board: Record<string, MergeCell>;
  bags: { unlockCostDiamond: number; list: MergeBagSlot[] };
  orders: MergeOrder[];
  unlock: MergeCloudRegion[];
  mergeRewardBoxes: MergeRewardBox[];
  mergeEnergy: MergeEnergyRecord;
}

/** All that the rules read. */
export interface MergeGame extends MergeState {
  atlas: MergeAtlasChain[];
  /** By type: the level at which merging ends. A missing type never merges. */
  elementMaxLvlConfig: Record<number, number>;
}

interface OneCell {
  pos1: string;
}
interface TwoCells extends OneCell {
  pos2: string;
}

/** The fields of each kind of move. */
export interface MoveFields {
  merge: TwoCells;
  move: TwoCells;
  speedUpByItem: TwoCells;
  moveToBag: OneCell;
  moveToBoard: OneCell & { id: number };
  generate: TwoCells & { newUuid: MergeItemId };
  generateByRewardList: TwoCells & { newUuid: MergeItemId };
  gotElementReward: OneCell;
  unlock: { id: number };
  finishOrder: { id: number; posList: string[] };
  gotBox: OneCell;
  sync: object;
  sell: OneCell;
  unlockElement: OneCell;
  speedUpByGold: OneCell;
  speedUpByVideo: OneCell;
  lockAuto: OneCell;
  unlockAuto: OneCell;
  upgradeProduce: OneCell & { useDiamond: number };
  speedUpProduceFinish: OneCell;
  speedUpProduceUpgrade: OneCell;
}

export type MoveKind = keyof MoveFields;
export type MergeAction<Kind extends MoveKind = MoveKind> = { [K in Kind]: { type: K } & MoveFields[K] }[Kind];

/** A player's moves are numbered, so that the server recognises one that is sent again. */
export type NumberedAction = MergeAction & {
  seq: number;
  /** The run of the client that made it: the player's other devices use the same numbers. */
  by?: string;
};
