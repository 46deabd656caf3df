/*
 * Merges the data types of three views and one event into the core's interfaces; types only.
 */
import type { Reply } from "#core/net/wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PopularizeView: Reply<"/popularize/show">;
    RedFlowerView: Reply<"/red-flower/show">;
    DailyWelfareView: { index: number } | undefined;
  }
  interface Events {
    RefreshShareToFriendView: boolean | undefined;
  }
}
