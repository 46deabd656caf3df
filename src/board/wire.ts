import type { BoardBlock, PlayerRecord, Rewards } from "#core/data/wire.ts";

/** One box of the fruit order. */
export interface FruitBox {
  id: number;
  /** 1 to 4. */
  fruitId: number;
  need: number;
  status: number;
  /** Who in the guild has filled it. */
  friend: { headImg: string } | null;
  rewards: Rewards;
}

declare module "#core/data/wire.ts" {
  interface Day3 {
    confId: number;
    /** Of the current tier. */
    rewards: Rewards;
    rank: number;
    /** What waits after the end. */
    rankRewards: Rewards | null;
  }

  /** All of it is there from the beginning: the client takes no field that it does not have yet. */
  interface BoardBlock {
    /** The dice of the last move. */
    idx: number;
    idx2: number;
    /** The player's cell, 1 to 62. */
    step: number;
    /** The kind of the cell that the last move has led to. */
    stepStatus: string;
    woodCapacity: { remainCnt: number; wood: number };
    /** The kind of every cell. */
    qipan: string[];
    witch: { type: string; des: string; cnt: number; stepIdx: number };
    attackList: object[];
    stealInfo: object | null;
    adList: object[];
    redBagList: object[];
    nextStealInfo: { gold: number; headImg: string };
    unlockBet: { now: number; next: number; need: number; name: string; des: string };
    windfall: number;
    windfallGold: number;
    woodFactoryWeights: number[];
    lottery: {
      luckNum: number;
      list: { nums: number[]; rewards: Rewards }[];
      marquee: { diamond: number; name: string }[];
    };
    fruit: {
      /** 1 closed, 2 may open, 3 open. */
      status: number;
      backRemain: number;
      boxes: FruitBox[];
      bags: number[];
      speedUpDiamond: number;
      speedUpSecond: number;
    };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/attack/enemy-rank": { reply: object };
    "/fruit/show": { reply: Pick<BoardBlock, "fruit"> };
    "/pass-business/show": { reply: Pick<PlayerRecord, "passBusiness"> };
  }
}
