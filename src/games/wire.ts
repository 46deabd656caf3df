import type { Flag, PlayerRecord, Rewards } from "#core/data/wire.ts";

export interface Jigsaws {
  showOpenAnimation: Flag;
  openTime: number;
  /** Seconds until the event ends. */
  closeTime: number;
  series: number;
  /** Pieces that fit anywhere. */
  nbJigsaw: number;
  /** By slot: 0 empty, 1 its own piece, 2 one that fits anywhere. */
  pieces: number[];
  bags: number[];
  rewardCount: number;
  rewardLimit: number;
  freeVideoJigsaw: number;
  freeVideoJigsawLimit: number;
  rewards: Rewards;
  askJigsawRemain: number;
}

declare module "#core/data/wire.ts" {
  interface LoginBlocks {
    jigsaws: Jigsaws;
  }

  interface Activities {
    slingshot?: { beginRemain: number; endRemain: number; bags?: number[] };
    jigsaw?: { beginRemain: number; endRemain: number };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/card/shop-show": { reply: object };
    "/card/show": { reply: Pick<PlayerRecord, "cardDot"> };
    "/jigsaw/show": { reply: { jigsaws: Jigsaws; dot: Flag } };
    "/slingshot/show": {
      reply: {
        dot: Flag;
        /** The free stones are still to be explained. */
        guide: Flag;
      };
    };
  }

  interface Pushes {
    "slingshot:attack": { ownerId: number; idx: number; canAttackCnt: number };
    "slingshot:refresh": { quality: number; canAttackCnt: number };
    "card:dot": "";
  }
}
