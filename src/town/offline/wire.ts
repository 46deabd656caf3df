import type { VideoRewardType } from "#core/data/earned.ts";
import type { CoinsReply, Rewards } from "#core/data/wire.ts";

declare module "#core/data/wire.ts" {
  interface OfflineInfo {
    steal: number;
    ad: number;
    attack: number;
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
