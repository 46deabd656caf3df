import type { CoinsReply, IslandBlock, PlayerRecord } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

export interface MapIsland {
  name: TextKey;
  /** 0 locked, 1 can be unlocked, 2 open, 3 not released yet. */
  status: number;
  /** Prestige earned on it, and all that it can bring. */
  prestige: number;
  maxPrestige: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/island/show-map": { reply: { list: MapIsland[] } };
    "/island/unlock-island": {
      params: { islandId: number };
      reply: CoinsReply & Pick<PlayerRecord, "unlockIsland" | "videoNew"> & Pick<IslandBlock, "status">;
    };
  }
}
