import type { Rewards, RewardsListEntry } from "#core/data/wire.ts";
import type { GuildDots } from "../wire.ts";

export interface GuildShopState {
  cost: number;
  /** Every nth draw is doubled; `doublePro` counts the draws since the last. */
  doubleLimit: number;
  doublePro: number;
  dailyRemain: number;
}

export interface GuildShopSlot {
  id: number;
  rewards: Rewards;
  /** Its chance, from 0 to 1. */
  pro: number;
}

export interface GuildShopReply {
  guildShop: GuildShopState;
  list: GuildShopSlot[];
}

export interface GuildShopDraw extends GuildDots {
  guildShop: GuildShopState;
  guildCoin: number;
  /** The slot that was drawn. */
  id: number;
  rewardsList: RewardsListEntry[];
}

/** A player who can afford it pays and wins tenfold. Both sides apply this rule. */
export const stakeOf = (guildCoin: number, cost: number) => (guildCoin >= 10 * cost ? 10 : 1);

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/shop-show": { reply: GuildShopReply };
    "/guild/shop-roll-new": { reply: GuildShopDraw };
  }
}
