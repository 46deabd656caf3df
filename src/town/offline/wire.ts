import type { VideoRewardType } from "#core/data/earned.ts";
import type { CoinsReply, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

declare module "#core/data/wire.ts" {
  interface OfflineInfo {
    steal: number;
    ad: number;
    attack: number;
    /** The shops that have earned nothing while they burnt; `attack` includes what they cost. */
    burnt: { name: TextKey; gold: number }[];
    time: number;
    maxTime: number;
    extraGold: number;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/player/got-offline-reward": {
      params: { rewardType: VideoRewardType };
      reply: CoinsReply & { rewards: Rewards };
    };
  }
}
