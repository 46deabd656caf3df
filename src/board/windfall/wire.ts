import type { VideoRewardType } from "#core/data/earned.ts";
import type { CoinsReply, Rewards } from "#core/data/wire.ts";

declare module "#core/data/wire.ts" {
  interface BoardBlock {
    /** An advert multiplies the gold of the last move by this; 0 when none is offered. */
    windfall: number;
    windfallGold: number;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/player/got-windfall": { params: { rewardType: VideoRewardType }; reply: CoinsReply & { rewards: Rewards } };
  }
}
