export {};

declare module "#core/feature.ts" {
  interface Services {
    /** Floats the last rise of the pet score, if there was one. */
    showPetScoreUpTitle(): void;
    showRankPetView(scoreType: string): void;
  }
  interface Events {
    OpenLimitRankBubble: boolean;
    RefreshLimitRankOpenBtnRedTip: boolean;
    /** The player's place, -1 outside the list. */
    RefreshLimitRankMainViewRank: number;
  }
}

declare module "#core/feature.ts" {
  interface Services {
    /** Each fetches its data and opens its view. */
    showRankView(kind: "speed" | "pet"): void;
    showBestMayorView(): void;
  }
}
