import type { Reply } from "#core/net/wire.ts";

declare module "#core/feature.ts" {
  interface Events {
    MenuTopActive: boolean;
    MenuTopActive2: boolean;
    /** 1 hides the player's head and speed, 2 shows them. */
    menuTopTitle: 1 | 2;
    /** The number to show, if not that of the player record. */
    RefreshPrestige: number | undefined;
    /** True from the dice board's walk. */
    RefreshCoins: boolean | undefined;
    /** A feature's key, perhaps followed by "_" and the key of its name. */
    RefreshUnlockFeature: string;
    /** The island that the player is on. */
    RefreshMapPoint: number;
  }
}

declare module "#core/feature.ts" {
  interface Views {
    NoticeView: Reply<"/player/notice-show">;
    NewsView: Reply<"/msg/show">;
    MailView: Reply<"/mail/show">;
  }
}
