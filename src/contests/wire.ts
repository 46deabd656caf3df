import type { Flag, LoginSelectionInfo, PlayerRecord } from "#core/data/wire.ts";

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
  interface Endpoints {
    "/selection-new/unlock": { reply: Pick<PlayerRecord, "selectionNew" | "selectionNewDot"> };
    "/limit-rank/show-dashboard": { reply: object };
    /** Tells how the town selection stands, and opens it when it may open. */
    "/selection/open": { reply: LoginSelectionInfo };
    "/selection/show": { reply: object };
  }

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
