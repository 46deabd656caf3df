/*
 * Declares the data exchanged while a player looks for a guild or founds one. The module
 * declarations merge these shapes into the shared interfaces, so that requests to the endpoints
 * are typed by their path.
 */
import type { Head } from "#core/data/wire.ts";
import type { GuildSettings } from "../settings/wire.ts";
import type { GuildRecord } from "../wire.ts";

export interface GuildJoinEntry extends Pick<GuildRecord, "id" | "name" | "icon" | "verify" | "prestige"> {
  members: number;
  membersLimit: number;
  /** 1 while the player's application is pending. */
  status: number;
}

export interface GuildJoinListReply {
  list: GuildJoinEntry[];
}

declare module "#core/data/wire.ts" {
  interface GuildRecommendation {
    /**
     * Narrower than a `GuildJoinEntry`: an invitation has no member counts and no prestige of the
     * guild.
     */
    guildInfo: Pick<GuildRecord, "id" | "name" | "icon" | "verify">;
    /** The leader. */
    bossInfo: Head;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** `refresh` is the number of another batch, which is always the same. */
    "/guild/join-list": { params: { refresh?: number }; reply: GuildJoinListReply };
    "/guild/join-search": { params: { id: string }; reply: GuildJoinListReply };
    "/guild/join": {
      params: { id: number };
      /**
       * `success` tells the two replies apart and must be checked first: `guild` exists only with
       * 1, and the list entry `item` only with 0.
       */
      reply: { success: 1; guild: GuildRecord } | { success: 0; item: GuildJoinEntry };
    };
    "/guild/join-auto": { reply: GuildRecord };
    "/guild/found": { params: { name: string } & GuildSettings; reply: { guild: GuildRecord } };
  }
}
