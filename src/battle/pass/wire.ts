import type { Flag, PaidBlock, Rewards } from "#core/data/wire.ts";
import type { RewardReply } from "#core/flows/rewards/petRewards.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

export interface SeasonTask {
  id: number;
  /** The pass points that it gives. */
  score: number;
  /** Text keys: the description, and perhaps what fills its gap. */
  des: [text: TextKey, argument?: TextKey];
  nowVal: number;
  taskVal: number;
  /** 1 claimed, 2 ready, 3 not finished. */
  status: 1 | 2 | 3;
}

/** A task that has just advanced. */
export interface TaskStep extends SeasonTask {
  oldVal: number;
}

export interface SeasonPassLevel {
  id: number;
  /** Counts from the start of the season. */
  needScore: number;
  got: [deluxe: number, free: number];
  rewards: [deluxe: Rewards, free: Rewards];
}

export interface SeasonPass {
  /** May arrive as text. */
  totalScore: number | string;
  hasBuy: Flag;
  /** "rmb" sells the deluxe ticket in the store, anything else for `price` diamonds. */
  unlockType: string;
  orderId: string;
  price: number;
  configScores: [win: number, loss: number, unlock: number];
  rewards: SeasonPassLevel[];
  /** The box after the last level: points towards the next, points a box, boxes left, and the ranges of its rewards. */
  final: { cnt: number; max: number; limit: number; rewards: Record<string, number[]>[] };
  dailyTask: SeasonTask[];
  seasonTask: SeasonTask[];
}

export interface PassRecord {
  battlePassDot: Flag;
  battlePassTaskDot: [daily: number, season: number];
  battlePassNew: SeasonPass;
}

export type PassReply = PassRecord & { dot: Flag };

declare module "#shop/pay/wire.ts" {
  interface PayDelivery extends Partial<PassRecord> {}
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet-fight/battle-pass-show": { reply: PassReply };
    "/pet-fight/got-battle-pass-rewards-new": {
      reply: PassReply & RewardReply & Partial<Pick<PaidBlock, "specialStaff">>;
    };
    "/pet-fight/got-battle-pass-task": { params: { id: number }; reply: PassReply };
    "/pet-fight/got-battle-pass-final-rewards-new": { reply: PassReply & RewardReply };
    "/paid/pay/pay-by-diamond": { params: { orderId: string }; reply: PassReply };
  }

  interface Pushes {
    "petFight:bpTask": TaskStep;
  }
}
