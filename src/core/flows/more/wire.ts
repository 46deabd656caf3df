import type { VideoRewardType } from "#core/data/earned.ts";
import type { CoinsReply, PlayerRecord, Rewards } from "#core/data/wire.ts";

/** A way to get gold: by adverts or for diamonds. */
export interface GoldWay {
  /** The gold of the next claim, and its bonus. */
  val: number;
  add: number;
  /** The number of the next claim. */
  gotCnt: number;
  /** Claims a day, and those that are left; for adverts only. */
  limit: number;
  remain: number;
  /** In diamonds. */
  cost: number;
  /** Seconds until it can be used again. */
  cool: number;
}

export interface GetGoldData {
  gotGoldByVideo: GoldWay;
  gotGoldByDiamond: GoldWay;
  /** Seconds until the shops' income can be collected again, and how much lies there. */
  gotAllBuildCool: number;
  buildStorageGold: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/video/show-got-gold": { reply: GetGoldData };
    "/video/got-gold": {
      params: { costType: "video" | "diamond"; rewardType: VideoRewardType };
      reply: CoinsReply & Pick<GetGoldData, "gotGoldByVideo" | "gotGoldByDiamond"> & { rewards: Rewards };
    };
    /** Grants the reward of a video row in the get-resources view. */
    "/player/got-resource-pop-rewards": {
      params: { id: number; rewardType: VideoRewardType };
      reply: CoinsReply & Pick<PlayerRecord, "resourcePops"> & { rewards: Rewards };
    };
  }
}
