import type { VideoRewardType } from "#core/data/earned.ts";
import type { Flag, Rewards, TotalsReply } from "#core/data/wire.ts";

/** Row by row from the top left. */
export const pieceNumbers = [1, 2, 3, 4, 5, 6, 7, 8, 9];

/** The jigsaw's entry of `loginDot`. */
export const jigsawDotIndex = 7;

/** What lies in a slot of the picture. */
export enum Slot {
  empty,
  own,
  universal,
}

export interface Jigsaws {
  showOpenAnimation: Flag;
  openTime: number;
  /** Seconds until the event ends. */
  closeTime: number;
  series: number;
  /** Universal pieces held; they fit anywhere. */
  nbJigsaw: number;
  pieces: Slot[];
  /** Pieces held, by number from 1. */
  bags: number[];
  rewardCount: number;
  rewardLimit: number;
  freeVideoJigsaw: number;
  freeVideoJigsawLimit: number;
  /** What a completed picture brings. */
  rewards: Rewards;
  /** Seconds until the player may ask the world chat again. */
  askJigsawRemain: number;
}

export interface JigsawReply {
  jigsaws?: Jigsaws | null;
}

type Prize = JigsawReply & TotalsReply & { rewards: Rewards };

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    jigsaws: Jigsaws;
  }

  interface Activities {
    jigsaw?: { beginRemain: number; endRemain: number };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/jigsaw/show": { reply: JigsawReply & { dot: Flag } };
    "/jigsaw/update": {
      params: { idx: number; isLoad: boolean; nbJigsaw?: boolean; isAllInOne?: boolean };
      reply: JigsawReply;
    };
    "/jigsaw/update-all": { reply: JigsawReply };
    "/jigsaw/got-reward": { reply: Prize };
    "/video/got-random-jigsaw": { params: { rewardType: VideoRewardType }; reply: Prize };
  }

  interface Pushes {
    /** Lights the jigsaw's dot, whatever its name says. */
    "dot:newGoal": "";
  }
}
