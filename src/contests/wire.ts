import type { Flag } from "#core/data/wire.ts";

export interface LoginLimitRankInfo {
  limitRankStageDot: Flag;
  limitRankRewardDot: Flag;
  /** -1 outside the list. */
  now: number;
  declineVal: number;
}

export interface LoginRankDeclineInfo {
  title: string;
  now: number;
  declineVal: number;
  type: "speed" | "pet";
}

declare module "#core/net/wire.ts" {
  interface Pushes {
    "battlePass:dot": "";
    /** Whether the ranking has something for the player, and their place; -1 outside the list. */
    limitRank: [dot: number, place: number];
  }
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    limitRank: LoginLimitRankInfo;
    rankZoneDecline: LoginRankDeclineInfo;
  }
}
