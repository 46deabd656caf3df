import type { CoinsReply, PlayerRecord, RewardsListEntry } from "#core/data/wire.ts";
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

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Replays the moves that the client has kept, "null" without any, and returns the whole game after them. */
    "/merge/show": { params: { cool?: 1; actionList: string }; reply: MergeData & MergeActionReply };
    "/merge/action": { params: { actionList: string }; reply: MergeActionReply };
    "/merge/merge-use-one-bond": { reply: { mergeOneBond: AutoMergeTrial } };
    "/merge/show-energy": { reply: Pick<PlayerRecord, "mergeDot"> & Pick<MergeProgress, "energyDot"> };
    "/merge/show-gift": { reply: object };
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
