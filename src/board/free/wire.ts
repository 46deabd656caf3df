/*
 * Declares the request that turns an advert or a share into energy, gold or wood, answered with
 * the updated balances and remaining chances.
 */
import type { VideoRewardType } from "#core/data/earned.ts";
import type { CoinsReply, EnergyReply, PlayerRecord, Rewards } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** What an advert or a share brings. */
    "/video/add-rewards": {
      params: { type: "energy" | "gold" | "wood"; rewardType: VideoRewardType };
      reply: CoinsReply & EnergyReply & Pick<PlayerRecord, "dailyRemain" | "videoNew"> & { rewards: Rewards };
    };
  }
}
