import type { Flag, PlayerRecord, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

export type RewardKind = "free" | "special";

export interface BestMayorLevel {
  /** The level number, from 1. */
  id: number;
  freeRewards: Rewards;
  specialRewards: Rewards;
  /** The videos that unlock the special reward. */
  video: number;
  got: [free: Flag, special: Flag];
  /** The diamonds that complete the level at once. */
  makeUpDiamond: number;
}

export interface BestMayorTask {
  /** A text key; {1} is `need`. */
  des: TextKey;
  need: number;
  val: number;
  exp: number;
  /** Completions today. */
  finishCnt: number;
  /** "enter" is the daily login. */
  type: string;
  /** A navigation code. */
  go: string;
}

export interface BestMayorMessage {
  /** In seconds. */
  at: number;
  /** The text key of the task's name. */
  des2: TextKey;
  score: number;
}

export interface VideoProgress {
  /** Watched this season. */
  video: number;
  /** The videos still needed to unlock the levels `videoMin` to `videoMax`; `videoMax` is 0 once all are unlocked. */
  remainVideo: number;
  videoMin: number;
  videoMax: number;
}

export interface BestMayorData extends VideoProgress {
  /** The season's number. */
  month: number;
  endRemain: number;
  /** The level that is being filled; one more than the last when all are complete. */
  level: number;
  exp: number;
  /** 0 when all levels are complete. */
  needExp: number;
  /** By level number. */
  needExpConfig: number[];
  /** At the player's previous visit; the level is 0 before the first. */
  lastLevel: number;
  lastExp: number;
  rewardsList: BestMayorLevel[];
  msgDot: Flag;
  tasks: BestMayorTask[];
  /** Set by the client while levels are replayed because special rewards have been unlocked. */
  isActSpacialUnlock?: boolean;
}

type Dot = Pick<PlayerRecord, "battlePassDot">;

export type BestMayorClaim = Dot & Pick<BestMayorData, "rewardsList"> & { rewards: Rewards };

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/battle-pass/show": { reply: BestMayorData };
    "/battle-pass/got-reward": { params: { type: RewardKind; id: number }; reply: BestMayorClaim };
    "/battle-pass/got-all-reward": { reply: BestMayorClaim };
    /** Buys the level `id`, or without it the one in progress. A level that is complete already costs nothing. */
    "/battle-pass/make-up-level": { params: { id?: number }; reply: BestMayorData & Dot };
    "/battle-pass/video": { params: { rewardType: number }; reply: VideoProgress };
    "/battle-pass/show-msg": { reply: { msgDot: Flag; msgs: BestMayorMessage[] } };
  }

  interface Pushes {
    "battlePass:dot": "";
  }
}
