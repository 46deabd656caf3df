/*
 * Describes the goal record and adds its endpoints, push and login block to the shared interfaces
 * by declaration merging.
 */
import type { Flag, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

export interface NewGoal {
  id: number;
  name?: string;
  taskType: string;
  /** A text key; {1} is `taskValue`. */
  taskDescribe: TextKey;
  taskValue: number;
  /**
   * The goal is reached once this is at least `taskValue`.
   */
  cnt: number;
  rewards: Rewards;
  goto?: string;
  /** A navigation code. */
  gotoNew: string;
  /** Every goal is done. */
  finish: Flag;
  /**
   * 0 for a goal without a guide.
   */
  guide: number;
  /**
   * Idle seconds before the finger comes; below 0.1, ten are used.
   */
  handCoolSecond: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/new-goal/show": { reply: { newGoalCnt: number; newGoal?: NewGoal } };
    "/new-goal/got-reward": { params: { id?: number }; reply: { rewards: Rewards; newGoal: NewGoal } };
  }

  interface Pushes {
    "newGoal:task": number;
  }
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    newGoal: NewGoal;
  }
}
