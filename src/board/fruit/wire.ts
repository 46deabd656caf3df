/*
 * Describes the fruit order's data and requests, and works out the price of ending a flight early.
 * The module declarations add these shapes to the core's own types.
 */
import type { CoinsReply, Rewards } from "#core/data/wire.ts";

/** One box of the fruit order. */
export interface FruitBox {
  id: number;
  /** 1 to 4. */
  fruitId: number;
  need: number;
  status: FruitBoxStatus;
  /** Who in the guild has filled it. */
  friend: { headImg: string } | null;
  rewards: Rewards;
}

export interface FruitOrderRecord {
  status: FruitUnlockStatus;
  backRemain: number;
  boxes: FruitBox[];
  /**
   * Indexed by `fruitId - 1`: the count of fruit 1 is at index 0.
   */
  bags: number[];
  speedUpDiamond: number;
  /**
   * Each started block of this length costs `speedUpDiamond`. With 130 left, blocks of 60 and 5
   * diamonds, three blocks make 15.
   */
  speedUpSecond: number;
}

/** The `status` of the order. */
export enum FruitUnlockStatus {
  Lock = 1,
  CanUnlock = 2,
  Unlock = 3,
}

/**
 * The numbers are compared by size as well as by equality, so a new status has to fit into the
 * order.
 */
export enum FruitBoxStatus {
  CanFill = 1,
  NotEnough = 2,
  CanAsk = 3,
  CanThanks = 4,
  Filled = 5,
  Helped = 6,
  CanGotReward = 7,
  HasGotReward = 8,
}

/** The diamonds that bring the plane back at once. */
export const speedUpPrice = ({ backRemain, speedUpSecond, speedUpDiamond }: FruitOrderRecord) =>
  Math.ceil(backRemain / speedUpSecond) * speedUpDiamond;

interface OrderReply {
  fruit: FruitOrderRecord;
}

declare module "#core/data/wire.ts" {
  interface BoardBlock extends OrderReply {}
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/fruit/show": { reply: OrderReply };
    "/fruit/fill": { params: { id: number }; reply: OrderReply };
    "/fruit/ask-to-guild": { params: { id: number }; reply: OrderReply };
    "/fruit/thanks": { params: { id: number }; reply: OrderReply };
    "/fruit/got-all-rewards": { reply: OrderReply & CoinsReply & { rewards: Rewards } };
    "/fruit/speed-up": { reply: OrderReply & CoinsReply };
  }

  interface Pushes {
    "guild:helpFruit": "";
  }
}
