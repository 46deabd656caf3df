export {};

declare module "#core/feature.ts" {
  interface Events {
    OpenLimitRankBubble: boolean;
    RefreshLimitRankOpenBtnRedTip: boolean;
    /** The player's place, -1 outside the list. */
    RefreshLimitRankMainViewRank: number;
  }
}
