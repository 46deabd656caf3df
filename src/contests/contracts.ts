import type { Reply } from "#core/net/wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    SelectionView: Reply<"/selection/show">;
    LimitRankView: Reply<"/limit-rank/show-dashboard">;
  }
  interface Events {
    RefreshLimitRankOpenBtnRedTip: boolean;
    /** The player's place, -1 outside the list. */
    RefreshLimitRankMainViewRank: number;
  }
}
