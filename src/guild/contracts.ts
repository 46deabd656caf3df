import type { Pushes, Reply } from "#core/net/wire.ts";
import type { GuildRecord } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildJoinView: Reply<"/guild/join-list">;
    GuildMembersInviteView: Reply<"/guild/recommend-show">;
    GuildOctopusFreeEnergy: Reply<"/guild/octopus/show-task">;
  }
  interface Events {
    RefreshGuildVerifyList: Reply<"/guild/verify-list">;
    OctopusOtherPlayerAttack: Pushes["guildOctopus:attack"];
  }
}

declare module "#core/feature.ts" {
  interface Services {
    /** The race and the map battle take their parts of a guild record that has just arrived. */
    initGuildShowData(record: GuildRecord): void;
    takeGoldWashSummary(record: GuildRecord): void;
    /** Whether the map battle has something to do or to claim. */
    hasGoldWashDot(): boolean;
  }
}
