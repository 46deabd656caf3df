import type { Flag, Head, RewardsListEntry } from "#core/data/wire.ts";

export interface LoginLimitRankInfo {
  limitRankStageDot: Flag;
  limitRankRewardDot: Flag;
  /** -1 outside the list. */
  now: number;
  declineVal: number;
}

export interface LimitRankEntry extends Head {
  rank: number;
  score: number;
}

export interface LimitRankRankReward {
  rankRange: [first: number, last: number];
  rewardsList: RewardsListEntry[];
}

export interface LimitRankContest {
  /** 0 or less: there is no contest. */
  aid: number;
  title: string;
  /** A `LimitRankType`, or a quantity that is shown as a plain number. */
  type: string;
  /** -1 outside the list. */
  myRank: number;
  /** What is measured, in words. */
  scoreKey: string;
  scoreVal: number;
  endRemain: number;
  dot: Flag;
  list: LimitRankEntry[];
  rankRewards: LimitRankRankReward[];
  /** 1 nothing, 2 not qualified, 3 can be claimed, 4 claimed. */
  endRewardStatus: number;
  goto: string;
}

export interface LimitRankStageReward extends RewardsListEntry {
  needScore: number;
  got: number;
  goto: string;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/limit-rank/show-dashboard": { reply: { running: LimitRankContest; rewarding: LimitRankContest } };
    "/limit-rank/show-players": { params: { aid: number }; reply: { list: LimitRankEntry[] } };
    "/limit-rank/show-stage-rewards": { params: { aid: number }; reply: { stageRewardList: LimitRankStageReward[] } };
    /** Pays all stages that have been reached. */
    "/limit-rank/got-stage-rewards": { reply: { stageRewardList: LimitRankStageReward[]; dot: Flag } };
    "/limit-rank/got-end-rewards": { reply: { endRewardStatus: number; dot: Flag } };
  }

  interface Pushes {
    /** Whether the ranking has something for the player, and their place; -1 outside the list. */
    limitRank: [dot: number, place: number];
  }
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    limitRank: LoginLimitRankInfo;
  }
}
