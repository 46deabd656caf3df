import type { Flag, Rewards } from "#core/data/wire.ts";
import type { GuildDots } from "../wire.ts";

interface GuildSignBoxRecord {
  id: number;
  need: number;
  got: Flag;
  rewards: Rewards;
}

export interface GuildExpBoxRecord extends GuildSignBoxRecord {
  unlock: Flag;
}

export interface GuildExpBoxes {
  expLvl: number;
  expBoxsLvl: number;
  /** The activity points at which the bar begins. */
  expBeginNum: number;
  expBoxs: GuildExpBoxRecord[];
}

export interface GuildSigns {
  /** Whether the player has signed in today, and how many members have. */
  sign: Flag;
  signCnt: number;
  signRewards: Rewards;
  signBoxs: GuildSignBoxRecord[];
}

export type GuildSignReply = GuildSigns & GuildDots & { exp?: number; guildCoin: number };

declare module "../wire.ts" {
  interface GuildRecord extends GuildExpBoxes, GuildSigns {
    /** The guild's activity points. */
    exp: number;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild/sign": { reply: GuildSignReply };
    "/guild/got-sign-box": { params: { id: number }; reply: GuildSignReply };
    "/guild/got-exp-box": { params: { id: number }; reply: GuildExpBoxes & GuildDots & { guildCoin: number } };
  }

  interface Pushes {
    /** How many members have signed in today. */
    "guild:sign": number;
  }
}
