import type { ExploreEntry, Flag } from "#core/data/wire.ts";

export interface DailyEnergy {
  configList: { timeRange: [start: number, end: number]; rewards: { energy: number } }[];
  gotDailyEnergy: Flag[];
  dailyEnergyDot: Flag;
  /** The minutes by which the server's time zone is ahead of UTC. */
  utcOffset: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/daily-energy/show": { reply: DailyEnergy };
    "/daily-energy/got": {
      params: { id: number; rewardType: number };
      reply: { dailyEnergyDot: Flag; exploreDice?: ExploreEntry };
    };
  }

  interface Pushes {
    /** The hours of free energy have begun. */
    "dailyEnergy:dot": "";
  }
}
