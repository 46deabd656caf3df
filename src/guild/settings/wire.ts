import type { GuildDots } from "../wire.ts";
import type { JoinRule } from "../wireRules.ts";

export interface GuildSettings {
  icon: number;
  verify: JoinRule;
  /** What it takes to join. */
  prestige: number;
  /** Ids of `setMemberAutoQuit` and `setRaceAcceptLimit` of the player record. */
  autoQuit: number;
  raceAcceptLimit: number;
}

declare module "../wire.ts" {
  interface GuildRecord extends GuildSettings {
    notice: string;
    /** How the leader can be reached outside the game. */
    contact: string;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Settings that are left out stay as they are. */
    "/guild/verify-change": { params: Partial<GuildSettings>; reply: GuildSettings };
    "/guild/rename": { params: { name: string }; reply: { diamond?: number } };
    "/guild/edit-notice": { params: { notice: string } };
    "/guild/edit-contact": { params: { content: string }; reply: GuildDots };
  }
}
