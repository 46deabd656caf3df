import type { CoinsReply, Day3, Flag, Head, IslandBlock } from "#core/data/wire.ts";
import type { IslandAttackData } from "#core/state/IslandAttackData.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { NewsEntry } from "#hud/news/wire.ts";

/** Why a player is offered as a target. */
export const TargetReason = { plain: 1, revenge: 2, wanted: 4 };

/** A player whose island can be visited. */
export interface Neighbour extends Omit<Head, "isVip"> {
  /** There is nothing on the island yet. */
  isEmpty: Flag;
  /** A `TargetReason`. */
  from: number;
  /** The last interaction between the two: `steal`, `fire`, `rubbish`, `water`, `ad`, `ad1` or `wanted`. */
  lastHurt?: { type: string; params: (string | number)[] };
}

export interface AttackTarget extends Neighbour {
  hatred: number;
}

export interface AdTarget extends Neighbour {
  hurtHimCnt: number;
  hurtMeCnt: number;
}

export const AttackType = { fire: 1, leak: 2, rubbish: 3 };

export interface SpecialVisitor {
  /** The kind, which picks the picture. */
  id: number;
  /** A text key. */
  name: TextKey;
  /** How many of this kind came, multiplied by the bet already. */
  bet: number;
}

export interface AdPasteReply extends CoinsReply {
  success: boolean;
  addPerson: number;
  specialVisitors: SpecialVisitor[];
  /** Of the player's own island; its `listNew` will arrive there. */
  visitorInfo?: IslandBlock["visitorInfo"];
  day3: Day3;
}

export interface EnemyRankEntry extends Head {
  hatred: number;
  /** 0 while a warrant runs. */
  canRevenge: number;
  /** The seconds and the attacks that are left on that warrant. */
  remain: number;
  wantedRemainCnt: number;
  /** A beginner, on whom no warrant is issued. */
  isSpared: boolean;
}

/** The reply to a warrant, or to the purchase of a card. */
export interface WarrantReply extends CoinsReply {
  item?: EnemyRankEntry;
  wantedCard?: number;
}

/** One incident, and all that its culprit has done to the player. */
export interface AttackEventDetail {
  msgShowItem: NewsEntry;
  attackCnt: number;
  attackGold: number;
  adCnt: number;
  adPerson: number;
  beWanted: boolean;
  isSpared: boolean;
}

declare module "#core/data/wire.ts" {
  interface BoardBlock {
    attackList: AttackTarget[];
    adList: AdTarget[];
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** `rewards.gold` is still to be multiplied by the bet; the total `gold` includes all of it. */
    "/attack/attack": { params: { fid: number }; reply: typeof IslandAttackData & CoinsReply & { day3: Day3 } };
    "/ad/paste": { params: { fid: number }; reply: AdPasteReply };
    "/attack/show-enemy": { params: { msgId: number }; reply: AttackEventDetail };
    "/attack/enemy-rank": { reply: { list: EnemyRankEntry[]; wantedCard?: number } };
    "/attack/wanted": { params: { fid: number }; reply: WarrantReply };
  }
}
