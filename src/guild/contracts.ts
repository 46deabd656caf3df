import type { Pushes, Reply } from "#core/net/wire.ts";
import type { GuildGift, GuildRecord, RaceTasks } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    GuildJigsawListView: Reply<"/guild/help-list">;
    GuildShopView: Reply<"/guild/shop-show">;
    GuildStarRewardView: Reply<"/guild/star-show">;
    BalloonGuildTaskView: Reply<"/guild/race-task/show">;
    GuildJoinView: Reply<"/guild/join-list">;
    GuildMembersInviteView: Reply<"/guild/recommend-show">;
    GuildOctopusFreeEnergy: Reply<"/guild/octopus/show-task">;
    BalloonGuildView: Reply<"/guild/race/show">;
  }
  interface Events {
    RefreshGuildVerifyList: Reply<"/guild/verify-list">;
    GuildOpenGiftBox: GuildGift;
    OctopusOtherPlayerAttack: Pushes["guildOctopus:attack"];
    BalloonGuildAcceptTask: Pushes["race:accept-task"] | { taskBoard: object[]; isDelete: true };
    BalloonGuildFinishTask: { uid: number | undefined; runningTask: object | null; isDelete: boolean };
    BalloonGuildRefreshTask: RaceTasks;
    BalloonGuildItemMove: Pushes["race:finish-task"];
    BalloonGuildRefreshTaskVal: { val: number; nowVal: number };
  }
}

declare module "#core/feature.ts" {
  interface Services {
    /** The picture of a kind of race task. */
    getRaceTaskIcon(key: string): string;
    /** The race and the map battle take their parts of a guild record that has just arrived. */
    initGuildShowData(record: GuildRecord): void;
    takeGoldWashSummary(record: GuildRecord): void;
    /** Whether the map battle has something to do or to claim. */
    hasGoldWashDot(): boolean;
  }
}
