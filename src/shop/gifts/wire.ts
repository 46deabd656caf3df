import type { Flag, PaidBlock, Rewards, TotalsReply } from "#core/data/wire.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";
import type { ParkingSupplies } from "#parking/wire.ts";

export interface SevenGift {
  orderId: string;
  price: number;
  remainSecond: number;
  /** How many days are reached, 0 to 7. */
  day: number;
  hasBuy: Flag;
  dot: Flag;
  /** A day is due when its `remain` is below 1. */
  rewards: { id: number; rewards: Rewards; got: Flag; remain: number }[];
}

export interface MarketCandidate {
  id: number;
  type: string;
  cnt: number;
}

export interface MarketSlot {
  id: number;
  quality: number;
  /** 0 while nothing is picked. */
  chooseId: number;
  rewardsPre: MarketCandidate[];
}

export interface MarketBox {
  id: number;
  orderId: string;
  price: number;
  originalPrice: number;
  remainCnt: number;
  items: MarketSlot[];
}

type Granted = Omit<TotalsReply, keyof RewardReply> & RewardReply;

/** `sevenGift` is left out when that offer does not run. */
export type StarterClaim = Granted & Pick<PaidBlock, "newGift" | "payNewGiftDot"> & { sevenGift?: SevenGift };

declare module "#shop/pay/wire.ts" {
  interface PayDelivery extends Partial<ParkingSupplies> {
    sevenGift?: SevenGift;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** `id` is the day, counted from 1. */
    "/new-gift/got-rewards": { params: { id: number }; reply: StarterClaim };
    "/paid/seven/show": { reply: { sevenGift?: SevenGift } };
    "/paid/seven/got": { params: { id: number }; reply: StarterClaim };
    "/paid/seven/got-all": { reply: StarterClaim };
    /** Takes the next step, if it is free. */
    "/paid/cool-gift/got": { reply: Granted & Pick<PaidBlock, "coolGift"> };
    /** `chooseIds` is a JSON object: the picked candidate, or 0, for every slot of the box. */
    "/paid/limit-gift/choose-supermarket-reward": {
      params: { itemId: number; chooseIds: string };
      reply: Pick<PaidBlock, "supermarket">;
    };
  }
}
