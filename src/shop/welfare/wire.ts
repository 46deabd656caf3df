import type { Flag, PaidBlock, Rewards } from "#core/data/wire.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";

export interface PrestigeGiftStep {
  prestige: number;
  rewards: Rewards;
  /** The luxury rewards, for buyers of the gift. */
  exRewards: Rewards;
  got: Flag;
  gotEx: Flag;
}

export interface PrestigeGiftReply {
  list: PrestigeGiftStep[];
  /** What the purchase pays at once. */
  gotRewards: Rewards;
  money: number;
}

export interface MonthlyCardData {
  /** The top-up that earns the card, and the player's so far. */
  money: number;
  total: number;
  dailyRewards: Rewards;
}

declare module "#core/data/wire.ts" {
  interface PaidBlock {
    monthlyCard: { id: string; isActive: Flag; dot: Flag; remainDay: number };
    prestigeGift: { id: string; costNum: number; isPay: Flag };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/paid/prestige-gift/show": { reply: PrestigeGiftReply };
    "/paid/prestige-gift/got": {
      /** `idx` counts from 1. */
      params: { idx: number; gotHigh: boolean };
      reply: RewardReply & { list: PrestigeGiftStep[]; shopPrestigeDot: Flag };
    };
    "/paid/monthly-card/show": { reply: Pick<PaidBlock, "monthlyCard"> & { monthDiamondCard: MonthlyCardData } };
    "/paid/monthly-card/activation": { reply: Pick<PaidBlock, "monthlyCard"> & { monthDiamondCardDot: Flag } };
  }

  interface Pushes {
    "shop:prestigeDot": "";
    "shop:monthDiamondCardDot": "";
  }
}
