import type { Flag, Rewards, TimedEvent } from "#core/data/wire.ts";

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
    "/online-reward/time-start": object;
    "/online-reward/time-end": object;
    "/popularize/show": { reply: { popularizeDot: Flag[] } };
    "/red-flower/show": { reply: object };
    "/daily-energy/show": { reply: { dailyEnergyDot: Flag } };
    "/invest/show": { reply: Investment };
    "/invest/got1": { params: { rewardType?: number }; reply: Investment & { rewards: Rewards } };
    "/invest/got2": { reply: Investment & { rewards: Rewards } };
  }

  interface Pushes {
    "dailyTask:dot": "";
    "redFlower:dot": "";
  }
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    invest: Investment;
  }

  interface Activities {
    popularize?: TimedEvent;
    redFlower?: TimedEvent;
    christmas?: TimedEvent;
    holiday?: TimedEvent;
    springFestival?: TimedEvent;
    nian?: { nianDot: Flag; endRemain: number };
  }
}
