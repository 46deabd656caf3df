import type { Reply } from "#core/net/wire.ts";
import type { GoldWashDigReply } from "./wire.ts";
import type { GoldType } from "./wireKinds.ts";

/* What the map needs of the ranking and of the reward pop-ups. */

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/guild-gold-wash/rank": { params: { gradeConfigId: number }; reply: object };
    "/guild-gold-wash/contribution": { params: { gid: number }; reply: object };
  }
}

declare module "#core/feature.ts" {
  interface Views {
    GuildGoldWashRankView: Reply<"/guild-gold-wash/rank">;
    GuildGoldWashContributionView: Reply<"/guild-gold-wash/contribution">;
    /** The callback lets the claimed gold fly into the score box. */
    GuildGoldWashOwnerRewardView: { callback: (gold: { addScoreType: GoldType; addScore: number }) => void };
    GuildGoldWashShovelRewardView: { cellId: number; data: GoldWashDigReply };
  }
}
