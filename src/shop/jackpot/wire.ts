/*
 * Types only: declaration merging adds the jackpot's record, its endpoints and a delivery's roll
 * id to interfaces declared in other modules.
 */
import type { PaidBlock, PlayerRecord } from "#core/data/wire.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";

export interface JackpotSpinReply extends RewardReply, Partial<Pick<PaidBlock, "superJackpot">> {
  /** The id of the prize in `rewardsPre`. */
  rollId?: number;
}

declare module "#core/data/wire.ts" {
  interface PaidBlock {
    /**
     * Null stands for no offer: fetchGift stores null when the reply has no record, and isRunning
     * then answers false.
     */
    superJackpot: {
      orderId: string;
      price: number;
      endRemain: number;
      rewardsPre: { id: number; type: string; cnt: number; pro: number }[];
    } | null;
  }
}

declare module "#shop/pay/wire.ts" {
  interface PayDelivery {
    rollId?: number;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/paid/limit-gift/show-super-jackpot": { reply: Pick<PaidBlock, "superJackpot"> };
    "/paid/limit-gift/got-free-super-jackpot": {
      reply: JackpotSpinReply & { superJackDot: number; exploreDice?: PlayerRecord["exploreActivity"][string] };
    };
  }
}
