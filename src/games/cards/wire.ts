import type { VideoRewardType } from "#core/data/earned.ts";
import type { Flag, IslandBlock, Rewards, TotalsReply } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

/** The pack shop's entry of `loginDot`. */
export const packDotIndex = 3;

export interface StaffCard {
  id: number;
  icon: number;
  name: string;
  /** 0 until it is unlocked. */
  lvl: number;
  maxLvl: number;
  piece: number;
  needPiece: number;
  /** The text key of the effect, which takes `value` and the next level's `addValue`. */
  skillDes: string;
  value: number;
  addValue: number;
}

export interface CardPack {
  id: number;
  /** A text key. */
  name: TextKey;
  icon: number;
  num: number;
  /** "video", or else diamonds. */
  costType: string;
  costNum: number;
  dayCnt: number;
  dayLimit: number;
  /** Packs held, which open without paying. */
  hasCnt: number;
  rewards: Rewards;
}

export interface PackShop {
  cardShop: CardPack[];
  /** The chances of one draw, in percent: gold, a card that the player has, and a new one. */
  odds: [gold: number, owned: number, fresh: number];
}

export const isOwned = ({ lvl, piece }: StaffCard) => lvl > 0 || piece > 0;
export const isMaxed = ({ lvl, maxLvl }: StaffCard) => lvl >= maxLvl;
export const canUpgrade = (card: StaffCard) => !isMaxed(card) && card.piece >= card.needPiece;

/** Whether a pack can be opened now without diamonds. */
export const isFree = ({ costType, dayCnt, dayLimit, hasCnt }: CardPack) =>
  costType === "video" ? dayCnt < dayLimit : hasCnt > 0;

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/card/show": { reply: { cardDot: Flag; cards: StaffCard[] } };
    "/card/shop-show": { reply: PackShop };
    "/card/shop-buy": {
      params: { id: number; rewardType: VideoRewardType };
      reply: TotalsReply & PackShop & { rewards: Rewards };
    };
    "/card/upgrade": {
      params: { id: number };
      reply: TotalsReply & Partial<Pick<IslandBlock, "islandBuilds" | "publics">> & { card: StaffCard; cardDot: Flag };
    };
  }

  interface Pushes {
    "card:dot": "";
  }
}
