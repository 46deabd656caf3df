import type { Flag, LoginSelectionInfo } from "#core/data/wire.ts";

/** The grade of the paper. */
export type SelectionLevel = "C" | "B" | "A" | "S";

export interface SelectionMember {
  name: string;
  /** The town's income per minute. */
  score: number;
  rewardGold: number;
}

export interface SelectionShowReply extends LoginSelectionInfo {
  level: SelectionLevel;
  /** The income per minute that the last and the first place need. */
  lastSpeed: number;
  firstSpeed: number;
  firstReward: { gold: number };
  joinGold: number;
  /** In the order of their places. */
  members: SelectionMember[];
  myRank: number;
  /** The place in the issue before; 0 without one. */
  lastRank: number;
  isLevelUp: Flag;
  rewards: { gold: number };
  /** The player's income per minute when the issue was decided. */
  speed: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Tells how the town selection stands, and opens an issue when one may open. */
    "/selection/open": { reply: LoginSelectionInfo };
    "/selection/show": { reply: SelectionShowReply };
    "/selection/start": { reply: SelectionShowReply };
    "/selection/got-rank-reward": { params: { rewardType: number }; reply: LoginSelectionInfo };
  }
}
