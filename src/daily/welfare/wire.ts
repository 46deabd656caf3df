/*
 * Types the sign-in and daily-task messages and merges them into the core's `Endpoints` and
 * `Pushes`, so the paths are checked wherever those interfaces are used.
 */
import type { Flag, PlayerRecord, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

/** The sign-in's entry of `loginDot`. */
export const signDotIndex = 4;

export interface DailyTask {
  id: number;
  /** A text key, with the target as {1}. */
  des: TextKey;
  num: number;
  cnt: number;
  score: number;
  got: Flag;
  goto: string;
}

export interface DailyTasks {
  score: number;
  list: DailyTask[];
  rewardList: { id: number; needScore: number; rewards: Rewards; got: Flag }[];
}

/**
 * Showing, finishing and collecting share this reply: the whole task state arrives together with
 * its dot, so the two can be updated in one go.
 */
type TaskReply = { dailyTask: DailyTasks; dailyTaskDot: Flag };

declare module "#core/net/wire.ts" {
  // An entry without `params` declares just its reply.
  interface Endpoints {
    "/player/sign": { reply: Pick<PlayerRecord, "todaySign" | "signDay" | "cumulativeSign"> };
    "/player/got-sign-cumulative-rewards": {
      params: { id: number };
      reply: Pick<PlayerRecord, "gotCumulativeSignRewards">;
    };
    "/daily-task/show": { reply: TaskReply };
    "/daily-task/finish": { params: { id: number }; reply: TaskReply };
    "/daily-task/got-reward": { params: { id: number }; reply: TaskReply };
  }

  interface Pushes {
    "dailyTask:dot": "";
  }
}
