import type { Flag, Head, PlayerRecord, RewardsListEntry } from "#core/data/wire.ts";

export type ComparisonState = Pick<PlayerRecord, "selectionNew" | "selectionNewDot">;

export interface ComparisonRacer extends Head {
  rank: number;
  /** The prestige collected in the race, and what it was when the player last watched. */
  now: number;
  last: number;
}

export interface ComparisonRankReward {
  rank: number;
  rewardsList: RewardsListEntry[];
}

export interface ComparisonShowReply extends ComparisonState {
  list: ComparisonRacer[];
  rankRewards: ComparisonRankReward[];
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** `click`: the player is going to watch the race; `pop`: the entry may pop up. */
    "/selection-new/show": { params: { click?: Flag; pop?: Flag }; reply: ComparisonShowReply };
    "/selection-new/unlock": { reply: ComparisonState };
    "/selection-new/join": { reply: ComparisonState };
    "/selection-new/leave": { reply: ComparisonState };
    "/selection-new/got-rewards": { reply: ComparisonState };
    "/selection-new/add-friend": { reply: object };
  }
}
