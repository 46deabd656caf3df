/*
 * Adds the requests for binding an account and for claiming the Facebook reward to the shared
 * `Endpoints`, by declaration merging.
 */
import type { Flag, Rewards, TotalsReply } from "#core/data/wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/third-account/bound": { params: { idToken: string; type: "apple" } };
    "/third-account/bind-facebook": {
      params: { fbToken: string; fbUserId: string; name: string };
      reply: { fbUname: string; fbGotReward: Flag; name?: string; headImg?: string };
    };
    "/third-account/got-facebook-rewards": { reply: TotalsReply & { rewards: Rewards; fbGotReward: Flag } };
  }
}
