import type { Flag, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { GuildRewardReply } from "../wire.ts";

/** The uids of this week's best members; 0 for nobody. The hall hides the seat of one that is absent. */
export interface GuildStarsRecord {
  starActive: number;
  starRace: number;
  starTask?: number;
  starOctopus?: number;
}

export interface GuildStarRowRecord {
  type: number;
  /** The holder; 0 for nobody. */
  uid: number;
  /** The text key of the title. */
  name: TextKey;
  got: Flag;
}

export interface GuildStarShowReply {
  guildStars: GuildStarRowRecord[];
  /** Seconds left to claim. */
  remainTime: number;
}

export interface GuildStarTierRecord {
  /** A text key. */
  des: TextKey;
  rewards: Rewards;
}

export interface GuildStarConfigReply {
  list: GuildStarTierRecord[];
  /** The tier that applies now, counted from 1. */
  rewardIdx: number;
}

declare module "../wire.ts" {
  interface GuildRecord {
    guildStars: GuildStarsRecord;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/star-show": { reply: GuildStarShowReply };
    "/guild/star-show-config": { params: { type: number }; reply: GuildStarConfigReply };
    "/guild/star-got": { params: { type: number }; reply: GuildRewardReply };
  }
}
