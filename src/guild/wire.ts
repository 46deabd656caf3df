import type { Flag, Rewards } from "#core/data/wire.ts";

/** The places of the guild that can have news. */
export type GuildDotRecord = Record<"gift" | "jigsaw" | "member" | "task" | "star" | "shop" | "contact", Flag>;

export interface GuildDots {
  guildDot: GuildDotRecord;
  /** The dot of the main screen's button. */
  guildEnterDot: Flag;
}

export interface GuildRewardReply extends GuildDots {
  rewards: Rewards;
  guildCoin: number;
}

/** The player's guild. The folders of its parts add their fields by declaration merging. */
export interface GuildRecord {
  id: number;
  name: string;
  /** The player's own. */
  guildCoin: number;
  guildDot: GuildDotRecord;
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/show": { reply: GuildRecord & GuildDots };
  }

  interface Pushes {
    "guild:dot-enter": "";
  }
}
