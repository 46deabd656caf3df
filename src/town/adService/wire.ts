import type { CoinsReply, Flag, IslandBlock, PlayerRecord, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { Boosts } from "../wire.ts";

/** The day's state of the advert service. */
export interface UltimateServiceData {
  /** Videos watched today, and how many open the service. */
  cnt: number;
  limit: number;
  open: boolean;
  /** Translated texts, not keys. */
  buffList: { des: string }[];
  /** The gift is one of these. */
  rewardsPre: { id: number; type: string; cnt: number }[];
  /** 0 until the gift is claimed. */
  gotRewardId: number;
  ultimateServiceDot?: Flag;
}

/** A place where videos can be watched; `des` is a text key, `goto` a navigation code. */
export interface AdServiceTask {
  des: TextKey;
  num: number;
  limit: number;
  goto: string;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/video/ultimate-service/show": { reply: UltimateServiceData };
    "/video/ultimate-service/show-video": { reply: { list: AdServiceTask[] } };
    "/video/ultimate-service/open": {
      params: { islandId: number };
      reply: UltimateServiceData & Boosts & Partial<Pick<PlayerRecord, "dayNight"> & Pick<IslandBlock, "visitorInfo">>;
    };
    "/video/ultimate-service/got-rewards": { reply: UltimateServiceData & CoinsReply & { rewards: Rewards } };
  }

  interface Pushes {
    "ultimateService:dot": "";
    "ultimateService:cnt": number;
  }
}
