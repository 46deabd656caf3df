import type { CoinsReply, Flag, PlayerRecord, Rewards, RewardsListEntry } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { MergeGame, MergeItemId, MergeState } from "./rules/types.ts";

/** What every reply to moves renews. */
export interface MergeProgress extends MergeState {
  /** By item id: 1 is found, 2 is found and its atlas reward claimed. */
  mergeUnlockAtlas: Record<MergeItemId, number>;
  energyDot: number;
  giftDot: number;
  /** The number of the last move that the server has handled. */
  lastSeq: number;
}

export interface MergeData extends MergeGame, MergeProgress {
  /** Idle seconds before the hint. */
  tipSecond: number;
  /** By type: the level from which it is a producer. A merge up to it is sent at once. */
  syncElementLvl: Record<number, number>;
  /** The lowest level at which a new item announces itself. */
  newElementPopLimit: number;
}

export interface MergeActionReply
  extends MergeProgress,
    Omit<CoinsReply, "mergeEnergy">,
    Pick<PlayerRecord, "mergeDot"> {
  rewardsList: RewardsListEntry[];
  /** Why a move was refused; the other moves count all the same. */
  errTip: string;
  /** Cells in which the server has placed new items. */
  addPos?: string[];
  /** Above 0 asks for the finger at the goal card. */
  showHand?: number;
}

/** One of the energy panel's two ways to more energy. */
export interface EnergyWay {
  id: number;
  mergeEnergy: number;
  /** Claims left today. */
  remain: number;
  costType: "free" | "video" | "diamond";
  costNum: number;
}

export interface EnergyGift {
  orderId: string;
  price: number;
  /** Purchases left today. */
  remain: number;
  rewardsList: RewardsListEntry[];
}

export interface WelfarePack {
  /** The chest in it. */
  boxUUID: MergeItemId;
  orderId: string;
  price: number;
  rewardsList: RewardsListEntry[];
  limit: [left: number, perDay: number];
  light: Flag;
  /** A text key. */
  title: TextKey;
}

type MergeDot = Pick<PlayerRecord, "mergeDot">;
type Claimed = MergeProgress & MergeDot & { rewards: Rewards };

declare module "#shop/pay/wire.ts" {
  interface PayDelivery extends Partial<Omit<MergeProgress, "mergeEnergy">> {
    mergeEnergyGift?: EnergyGift;
    mergeGifts?: WelfarePack[];
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Replays the moves that the client has kept, "null" without any, and returns the whole game after them. */
    "/merge/show": { params: { cool?: 1; actionList: string }; reply: MergeData & MergeActionReply };
    "/merge/action": { params: { actionList: string }; reply: MergeActionReply };
    "/merge/merge-use-one-bond": { reply: { mergeOneBond: AutoMergeTrial } };
    "/merge/show-energy": {
      reply: MergeDot & {
        energyDot: number;
        /** What the VIP card brings in all. */
        vip: { diamond: number; mergeEnergy: number };
        mergeEnergyGift: EnergyGift;
        list: [EnergyWay, EnergyWay];
      };
    };
    "/merge/got-energy": {
      params: { id: number; rewardType: number };
      reply: Claimed & { list: [EnergyWay, EnergyWay] };
    };
    "/merge/show-gift": { reply: { mergeGifts: WelfarePack[]; gotFree: number } };
    "/merge/got-gift-free-energy": { reply: Claimed & { gotFree: number } };
    "/merge/got-unlock-bag-by-diamond": { reply: MergeProgress };
    "/merge/got-unlock-atlas-rewards": { params: { id: MergeItemId }; reply: Claimed };
  }
}

/** Trials of auto merge that are left, and the merges that a run may make before it uses one. */
export interface AutoMergeTrial {
  remainTrial: number;
  useCnt: number;
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    mergeOneBond: AutoMergeTrial;
  }
}
