import type { CoinsReply, Rewards } from "#core/data/wire.ts";

declare module "#core/data/wire.ts" {
  interface BoardBlock {
    /** The wood for a bet of 1. */
    woodCapacity: { remainCnt: number; wood: number };
    /** In percent, from the middle zone outwards. */
    woodFactoryWeights: number[];
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** `per` is one of `woodFactoryWeights`. */
    "/wood-factory/click": { params: { per: number }; reply: CoinsReply & { rewards: Rewards } };
  }
}
