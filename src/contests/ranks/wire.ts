import type { Head, PlayerRecord, Rewards } from "#core/data/wire.ts";
import type { PetScoreType, ScoreType } from "./RankZoneM.ts";

export interface RankEntry extends Head {
  /** From 1. */
  rank: number;
  score: number;
  /** The likes received. */
  like: number;
}

export interface RankZoneReply {
  list: RankEntry[];
  /** May lie beyond the list; 0 without a score. */
  myRank: number;
  myScore: number;
  /** The avatar frame that a listed place in the zone wins. */
  rewardAvatar: number;
  remainBeginCompeteSecond: number;
}

export interface RankBoardEntry extends Omit<RankEntry, "score"> {
  speed: number;
}

export interface RankBoardReply {
  list: RankBoardEntry[];
  /** -1 outside the list. */
  myRank: number;
}

export interface ScoreUpWay {
  title: string;
  btnName: string;
  /** Below `image/`. */
  icon: string;
  /** A navigation code. */
  goto: string;
}

export interface PetScoreUpReply {
  totalPetScore: number;
  /** A place, or words in its stead. */
  rank: number | string;
  list: ScoreUpWay[];
}

export interface LoginRankDeclineInfo {
  title: string;
  now: number;
  declineVal: number;
  type: ScoreType;
}

type LikesLeft = Pick<PlayerRecord, "rankDotNew" | "rankLikeRemain" | "speedRankLikeRemain">;

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/rank/zone-show": { params: { type: ScoreType | PetScoreType }; reply: RankZoneReply };
    "/rank/total-show": { params: { type: ScoreType | PetScoreType }; reply: RankZoneReply };
    "/rank/show": { reply: RankBoardReply };
    "/rank/speed-show": { reply: RankBoardReply };
    /** An empty type is the prestige list. */
    "/rank/like": {
      params: { fid: number; type: ScoreType | "" };
      reply: LikesLeft & { newLikeVal: number; rewards: Rewards };
    };
    "/pet/show-total-score-pop": { reply: PetScoreUpReply };
  }
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    rankZoneDecline: LoginRankDeclineInfo;
  }
}
