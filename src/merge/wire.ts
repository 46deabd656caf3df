import type { PlayerRecord } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Replays the moves that the client has kept, "null" without any, and tells the board after them. */
    "/merge/show": { params: { cool: 1; actionList: string }; reply: Pick<PlayerRecord, "mergeDot"> };
    "/merge/show-energy": { reply: Pick<PlayerRecord, "mergeDot"> };
    "/merge/show-gift": { reply: object };
  }
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    mergeOneBond: { remainTrial: number; useCnt: number };
  }
}
