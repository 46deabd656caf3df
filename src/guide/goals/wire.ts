import type { Flag, Rewards } from "#core/data/wire.ts";

export interface NewGoal {
  id: number;
  name?: string;
  taskType: string;
  /** A text key; {1} is `taskValue`. */
  taskDescribe: string;
  taskValue: number;
  cnt: number;
  rewards: Rewards;
  goto?: string;
  /** A navigation code. */
  gotoNew: string;
  /** Every goal is done. */
  finish: Flag;
  guide: number;
  handCoolSecond: number;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/new-goal/show": { reply: { newGoalCnt: number; newGoal?: NewGoal } };
    "/new-goal/got-reward": { reply: { rewards: Rewards; newGoal: NewGoal } };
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
