/*
 * Types the messages of the daily features, from sign-in, tasks and energy to invitations and red
 * flowers, and merges them into the core's `Endpoints`, `Pushes` and `Activities`. For daily
 * tasks, popularize and red flower, the actions answer with the same state shape that `show`
 * returns, so one handler can take either reply.
 */
import type {
  ExploreEntry,
  Flag,
  PlayerRecord,
  Rewards,
  RewardsListEntry,
  SystemUnlock,
  TimedEvent,
} from "#core/data/wire.ts";

/** The sign-in's entry of `loginDot`. */
export const signDotIndex = 4;

export interface DailyTask {
  id: number;
  /** A text key, with the target as {1}. */
  des: string;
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

export interface DailyEnergy {
  configList: { timeRange: [start: number, end: number]; rewards: { energy: number } }[];
  gotDailyEnergy: Flag[];
  dailyEnergyDot: Flag;
}

export interface PopularizeTask {
  id: number;
  /**
   * May be absent, unlike `maxLevel`, so readers need a fallback.
   */
  level?: number;
  maxLevel: number;
  /** A text key. */
  title: string;
  need: number;
  now: number;
  type: string;
  val: number;
  got: Flag;
}

/**
 * The offer is itself a reward entry, with an id and a price added, so it fits wherever a
 * `RewardsListEntry` is expected.
 */
export interface PopularizeOffer extends RewardsListEntry {
  id: number;
  /** Its price in coins. */
  need: number;
}

export interface PopularizeProgress {
  popularizeCoin: number;
  /** Of the invite tab and the exchange tab. */
  popularizeDot: Flag[];
  popularizeInfo: {
    endRemain: number;
    /**
     * `val` stands once beside the list, while `need` and `got` belong to the single reward
     * entries.
     */
    upToStandard: { val: number; list: (RewardsListEntry & { need: number; got: Flag })[] };
    taskList: PopularizeTask[];
    exchangeList: PopularizeOffer[];
  };
}

export interface PopularizeGuest {
  uid: number;
  name: string;
  headImg: string;
  nowAvatarFrame: number;
  gender: number;
  prestige: number;
  /** When they were last there, in seconds of server time. */
  at: number;
}

export interface RedFlowerStep {
  id: number;
  need: number;
  got: Flag;
  rewardsList: RewardsListEntry[];
}

export interface RedFlowerTask {
  /**
   * Tasks are keyed by this string, so `/red-flower/got-task` takes a `uuid`, whereas
   * `/red-flower/got-rewards` takes a numeric `id`.
   */
  uuid: string;
  /** A text key, with `need` as {1}. */
  title: string;
  need: number;
  now: number;
  got: Flag;
  coin: number;
  goto: string;
}

export interface RedFlowerData {
  redFlowerCoin: number;
  flowerRewardsList: RedFlowerStep[];
  /**
   * Tasks are grouped by day, and a group has its own `unlock` and `dot`, separate from the
   * overall `redFlowerDot`.
   */
  taskList: { day: number; unlock: Flag; dot: Flag; list: RedFlowerTask[] }[];
  /** Of the reward track and the tasks. */
  redFlowerDot: Flag[];
  title: string;
  des: [string, string];
  bigRewards?: RewardsListEntry;
  /** The reward key whose icon stands for the coin. */
  getRewardType?: string;
}

/**
 * Shorthand for an endpoint whose sole parameter is a numeric id: `ById<TaskReply>` becomes `{
 * params: { id: number }; reply: TaskReply }`.
 */
type ById<Reply> = { params: { id: number }; reply: Reply };
type TaskReply = { dailyTask: DailyTasks; dailyTaskDot: Flag };
type OnlineReply = Pick<PlayerRecord, "online">;
/**
 * Carries just three fields of `inviteNew`, so it has to be merged into the player's record;
 * assigning it whole would drop any other field.
 */
export type InviteReply = { inviteNew: Pick<PlayerRecord["inviteNew"], "dot" | "hasInvite" | "list"> };

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/online-reward/time-start": object;
    "/online-reward/time-end": object;
    "/online-reward/show": { reply: OnlineReply };
    "/online-reward/got-reward": { reply: OnlineReply & { systemUnlock?: SystemUnlock } };
    "/player/sign": { reply: Pick<PlayerRecord, "todaySign" | "signDay" | "cumulativeSign"> };
    "/player/got-sign-cumulative-rewards": ById<Pick<PlayerRecord, "gotCumulativeSignRewards">>;
    "/daily-task/show": { reply: TaskReply };
    "/daily-task/finish": ById<TaskReply>;
    "/daily-task/got-reward": ById<TaskReply>;
    "/daily-energy/show": { reply: DailyEnergy };
    "/daily-energy/got": {
      /**
       * Needs a second parameter, so `ById` does not fit here.
       */
      params: { id: number; rewardType: number };
      /**
       * Brings the new dot but not `gotDailyEnergy`, so that list is not refreshed by this reply.
       */
      reply: { dailyEnergyDot: Flag; exploreDice?: ExploreEntry };
    };
    "/invite-new/got-rewards": ById<InviteReply>;
    "/invite/direct-share-big": ById<Pick<PlayerRecord, "dailyRemain">>;
    "/popularize/show": { reply: PopularizeProgress & { confUpToStandardPrestige: number } };
    "/popularize/show-invite-list": { reply: { list: PopularizeGuest[] } };
    "/popularize/got-up-to-standard-rewards": ById<PopularizeProgress>;
    "/popularize/got-task-coin": ById<PopularizeProgress>;
    "/popularize/exchange": ById<PopularizeProgress>;
    "/red-flower/show": { reply: RedFlowerData };
    "/red-flower/got-task": { params: { uuid: string }; reply: RedFlowerData };
    "/red-flower/got-rewards": ById<RedFlowerData>;
  }

  interface Pushes {
    "dailyTask:dot": "";
    "redFlower:dot": "";
  }
}

declare module "#core/data/wire.ts" {
  // The entries are optional, so check for presence before reading one. `nian` spells out its own
  // dot and remaining time instead of using `TimedEvent`.
  interface Activities {
    popularize?: TimedEvent;
    redFlower?: TimedEvent;
    christmas?: TimedEvent;
    holiday?: TimedEvent;
    springFestival?: TimedEvent;
    nian?: { nianDot: Flag; endRemain: number };
  }
}
