import type { VideoRewardType } from "#core/data/earned.ts";
import type { Flag, PaidBlock, Rewards } from "#core/data/wire.ts";
import type { PlayerHeadInfo } from "#core/kit/values/ComHead.tsx";

export const boxCount = 9;
/** The box number of a shot that has hit nothing. */
export const missed = -1;
/** Starfish, shell, conch and pearl: the rewards "slingshot1" to "slingshot4". */
export const collectibles = [1, 2, 3, 4];
/** The collectibles that boxes may drop, by their quality. */
export const dropsByQuality: Record<number, number[]> = { 1: [1, 2], 2: [1, 2, 3], 3: [1, 2, 4] };
/** The lesson's stages below `refreshDue` count the boxes hit. */
export const lessonStage = { refreshDue: 3, over: 4 };
/** Its entries of `loginDot`; the badge reads the first. */
export const slingshotDotIndexes = [6, 8] as const;

export interface SlingshotIsland {
  /** Of all its boxes: 1 blue, 2 purple, 3 red. */
  quality: number;
  /** 0 hangs, 1 is shot down. */
  boxes: Flag[];
  /** Seconds until a cleared island is replaced; 0 while boxes hang. */
  refreshRemain: number;
}

export interface SlingshotItems {
  /** Birds. */
  stone: number;
  /** Telescopes. */
  refreshCard: number;
}

export interface SlingshotDots {
  dot: Flag;
  canExchange: Flag;
}

export interface SlingshotExchangeConfig {
  id: number;
  /** One collectible of each of these kinds. */
  needs: number[];
  rewards: Rewards;
}

export interface SlingshotData extends SlingshotIsland, SlingshotItems, SlingshotDots {
  /** The collectibles held, by kind. */
  bags: number[];
  /** Birds for one video; videos used and allowed today. */
  todayGotStoneCnt: number;
  todayGotStone: number;
  todayGotStoneLimit: number;
  /** Shots left at the friend's island that is shown. */
  canAttackCnt: number;
  showOpenAnimation: Flag;
  openTime: number;
  closeTime: number;
  series: number;
  /** See `lessonStage`. */
  guide: number;
  exchangeConfigs: SlingshotExchangeConfig[];
}

export type ShotReply = SlingshotIsland &
  SlingshotItems &
  SlingshotDots &
  Pick<SlingshotData, "bags" | "guide" | "canAttackCnt"> & { rewards?: Rewards };

export interface SlingshotFriendEntry extends PlayerHeadInfo {
  name: string;
  refreshRemain: number;
  canBeAttackCnt: number;
  quality: number;
}

export interface SlingshotFriendList {
  friendList: SlingshotFriendEntry[];
  /** Seconds until the list may be refreshed without a video. */
  friendRefreshRemain: number;
}

/** A box that another player has shot down on the player's island. */
export interface SlingshotNewsEntry extends PlayerHeadInfo {
  rewardType: string;
  rewardNum: number;
  at: number;
}

export interface SlingshotAttackPush {
  ownerId: number;
  idx: number;
  canAttackCnt: number;
  refreshRemain?: number;
}

/** The pack that is on sale for money. */
export type SlingshotGift = PaidBlock["slingshotGift"];

declare module "#core/data/wire.ts" {
  interface Activities {
    slingshot?: { beginRemain: number; endRemain: number; bags?: number[] };
  }
}

declare module "#shop/pay/wire.ts" {
  interface PayDelivery {
    slingshotItem?: SlingshotItems;
    slingshotGift?: SlingshotGift;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/slingshot/show": { reply: SlingshotData };
    "/slingshot/attack": { params: { idx: number }; reply: ShotReply };
    "/slingshot/attack-friend": { params: { fid: number; idx: number }; reply: ShotReply };
    "/slingshot/friend-list": { reply: SlingshotFriendList };
    "/slingshot/show-friend": { params: { fid: number }; reply: SlingshotIsland & { canAttackCnt: number } };
    "/slingshot/refresh-friend": {
      params: { rewardType: VideoRewardType };
      reply: SlingshotFriendList & { slingshotRefreshRemain?: number };
    };
    "/slingshot/show-msg": { reply: { msgs: SlingshotNewsEntry[] } };
    "/slingshot/refresh": { reply: SlingshotIsland & SlingshotItems & SlingshotDots & { guide: number } };
    "/slingshot/exchange": {
      params: { idx: number };
      reply: SlingshotItems & SlingshotDots & { bags: number[]; rewards: Rewards };
    };
    "/slingshot/get-stone": {
      params: { rewardType: VideoRewardType };
      reply: Pick<SlingshotData, "stone" | "todayGotStone" | "todayGotStoneLimit"> & { rewards: Rewards };
    };
  }

  interface Pushes {
    "slingshot:attack": SlingshotAttackPush;
    "slingshot:refresh": { quality: number; canAttackCnt: number };
  }
}
