import type { Flag, Head, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { GuildPosition } from "../wireRules.ts";
import type { GradeStatus, PopType, TaskType } from "./wireKinds.ts";

/** The player's part in the guild's task race. */
export interface LoginRaceInfo {
  /** The accepted task's kind; empty without one. */
  icon: string;
  val: number;
  nowVal: number;
  /** Entry, score boxes, tasks. */
  raceDot: Flag[];
}

export interface RaceGuildEntry {
  gid: number;
  name: string;
  icon: number;
  /** Of the balloon, from 0. */
  color: number;
  score: number;
  /** The score before its latest change. */
  lastScore: number;
  rank: number;
}

export interface RaceGradeConfig {
  id: number;
  rankName: TextKey;
  rankInfo: string;
}

export interface RaceScoreReward {
  id: number;
  score: number;
  unlockGrade: number;
  icon: number;
  got: Flag;
  rewards: Rewards;
  /** The text key for a box that the guild's grade does not unlock. */
  rankName: TextKey | "";
}

export interface RaceState {
  /** Score points for each unit of height on the map. */
  distanceUnit: number;
  /** Seconds left of this phase, and the length of the next. */
  endRemain: number;
  nextRemainTime: number;
  grade: number;
  /** The grade that the guild races in, or raced in until the settlement. */
  gradeForRank: number;
  gradeConfigs: RaceGradeConfig[];
  run: Flag;
  buyCost: number;
  refreshCost: number;
  rankDes: string;
  /** In the order of the map's columns. */
  groups: RaceGuildEntry[];
  score: number;
  averageScore: number;
  configAcceptCnt: number;
  scoreRewards: RaceScoreReward[];
  raceDot: Flag[];
  /** Text keys for the plane's banner. */
  tips: TextKey[];
  firstTip: TextKey | "";
}

/** The part of the state that a finished task changes for every member. */
export type RaceStandings = Pick<RaceState, "groups" | "score" | "averageScore">;

export interface RaceResult {
  /** The grade that the guild raced in. */
  grade: number;
  rank: number;
  status: GradeStatus;
}

export type RacePop = { type: PopType.StartMatch } | ({ type: PopType.EndMatch } & RaceResult);

export type RaceShowReply = RaceState & { pops: RacePop[]; guildEnterDot: Flag };

export interface RaceTask {
  /** A text key, filled with `val`. */
  des: TextKey;
  val: number;
  /** The task's level. */
  round: number;
  score: number;
  icon: TaskType;
  /** The feature that must be unlocked for it, such as "fruit". */
  feature?: string;
}

export interface RaceTaskSlot extends RaceTask {
  id: number;
  /** Seconds until its next task arrives; 0 while it holds one. */
  remain: number;
}

/** What a request names: the uuid of a given-up task, or a slot's id with the task that the player has seen there. */
export type RaceTaskChoice = { id: number } & Partial<Pick<RaceTask, "icon" | "round">>;

export interface RaceRunningTask extends RaceTask, Head {
  /** Only on a task that was given up. */
  uuid?: number;
  nowVal: number;
  goto: string;
}

export interface RaceCounters {
  remainAccept: number;
  remainBuy: number;
  totalRemainCnt: number;
  /** Below 0 for a member who may not tear up tasks. */
  tearUpRemain: number;
}

export interface RaceTaskBoardRecord extends RaceCounters {
  taskBoards: RaceTaskSlot[];
  runningTask: RaceRunningTask[];
  /** The kinds that this player can do nowhere. */
  impossible: TaskType[];
}

export interface RaceTaskUpdate extends Partial<RaceCounters> {
  taskBoard?: RaceTaskSlot;
  runningTask?: RaceRunningTask;
  /** The uuid of a given-up task that leaves the board. */
  deleteRunningTaskId?: number;
  /** Who has accepted, and from which slot. */
  uid?: number;
  id?: number;
  isDelete?: boolean;
}

export interface RaceMemberEntry extends Head {
  position: GuildPosition;
  join: Flag;
}

export interface RaceGuildInfo {
  id: number;
  name: string;
  icon: number;
  totalMember: number;
  score: number;
  averageScore: number;
  members: RaceMemberEntry[];
  /** Places won, by grade and place: "63" counts the third places in grade 6. */
  trophyCnt?: Record<string, number>;
}

export type RaceRankRow = Pick<RaceGuildInfo, "id" | "name" | "icon" | "score"> & { rank: number };

export interface RaceRankReply {
  list: RaceRankRow[];
  /** -1 without a place. */
  myRank: number;
}

export interface RaceScoreMember extends Head {
  position: GuildPosition;
  finishCnt: number;
  score: number;
}

declare module "../wire.ts" {
  interface GuildRecord {
    race?: RaceState;
  }
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    race: LoginRaceInfo;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/race/show": { reply: RaceShowReply };
    "/guild/race/show-guild": { params: { gid: number }; reply: RaceGuildInfo };
    "/guild/race/rank": { params: { grade: number }; reply: RaceRankReply };
    "/guild/race/show-score-contribute": { reply: { members: RaceScoreMember[] } };
    "/guild/race/got-score-reward": {
      params: { id: number };
      reply: Pick<RaceState, "raceDot" | "scoreRewards"> & { guildCoin: number };
    };
    "/guild/race/i-know": object;

    "/guild/race-task/show": { reply: RaceTaskBoardRecord };
    "/guild/race-task/accept": { params: RaceTaskChoice & { buy?: 1 }; reply: RaceTaskUpdate };
    "/guild/race-task/refresh": { params: { id: number }; reply: RaceTaskUpdate };
    "/guild/race-task/giveup": { reply: { runningTask: RaceRunningTask } };
    "/guild/race-task/finish": { reply: RaceState };
    "/guild/race-task/tear-up": { params: RaceTaskChoice; reply: RaceTaskUpdate & { configAcceptCnt: number } };
  }

  interface Pushes {
    "race:accept-task": RaceTaskUpdate;
    "race:tear-up-task": RaceTaskUpdate;
    "race:giveup-task": { runningTask: RaceRunningTask };
    "race:refresh-task": RaceTaskUpdate;
    "race:finish-task": RaceStandings;
    /** Progress and goal: "3/10". */
    "race:task-val": string;
    "race:dot": Flag[];
    "race:del-task": "";
  }
}
