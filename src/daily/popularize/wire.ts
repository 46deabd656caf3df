/*
 * Describes what the server sends about the campaign and adds its endpoints to the shared tables.
 * Showing the campaign and claiming from it both answer with `PopularizeProgress`, so one function
 * can store either reply.
 */
import type { Flag, RewardsListEntry, TimedEvent } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

export interface PopularizeTask {
  id: number;
  /**
   * The rows take a missing level as 1.
   */
  level?: number;
  maxLevel: number;
  /** A text key. */
  title: TextKey;
  /**
   * The task can be claimed once `now` reaches `need` and `got` isn't set.
   */
  need: number;
  now: number;
  type: string;
  /**
   * The amount of the reward, whose kind is `type`.
   */
  val: number;
  got: Flag;
}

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

/**
 * Shared by the three claims, which send nothing but an id.
 */
type ById = { params: { id: number }; reply: PopularizeProgress };

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/popularize/show": { reply: PopularizeProgress & { confUpToStandardPrestige: number } };
    "/popularize/show-invite-list": { reply: { list: PopularizeGuest[] } };
    "/popularize/got-up-to-standard-rewards": ById;
    "/popularize/got-task-coin": ById;
    "/popularize/exchange": ById;
  }
}

declare module "#core/data/wire.ts" {
  interface Activities {
    popularize?: TimedEvent;
  }
}
