import type { Reply } from "#core/net/wire.ts";
import type { GuildRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildJoinView: Reply<"/guild/join-list">;
    GuildMembersInviteView: Reply<"/guild/recommend-show">;
  }
  interface Events {
    RefreshGuildVerifyList: Reply<"/guild/verify-list">;
  }
}

declare module "#core/feature.ts" {
  interface Services {
    /** The race takes its part of a guild record that has just arrived. */
    initGuildShowData(record: GuildRecord): void;
  }
}
