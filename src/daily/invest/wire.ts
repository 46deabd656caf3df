/*
 * Types the investment reply, adds its three endpoints to the network layer's `Endpoints`, and
 * gives the login data an `invest` block of the same shape, so that a later reply can replace the
 * stored value whole.
 */
import type { Flag, Rewards } from "#core/data/wire.ts";

export interface Investment {
  config: {
    id: number;
    prestige: number;
    second: number;
    superRewards: Rewards;
    rewards1: { gold: number; wood: number };
    rewards2: { gold: number; wood: number };
  };
  remainSecond: number;
  canBegin: Flag;
  got1: Flag;
  got2: Flag;
  showSuper: Flag;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/invest/show": { reply: Investment };
    "/invest/got1": { params: { rewardType?: number }; reply: Investment & { rewards: Rewards } };
    "/invest/got2": { reply: Investment & { rewards: Rewards } };
  }
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    invest: Investment;
  }
}
