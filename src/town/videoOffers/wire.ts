/*
 * Adds the video offers' requests and push to the shared network types by declaration merging;
 * nothing here exists at run time.
 */
import type { VideoRewardType } from "#core/data/earned.ts";
import type { CoinsReply, IslandBlock, PlayerRecord, Rewards, SpeedReply } from "#core/data/wire.ts";
import type { Boosts } from "../wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** The island's advert offer, and its claim, which brings the next one. */
    "/video/get": { reply: Pick<PlayerRecord, "video"> };
    "/video/watch": {
      params: { islandId: number; type: string; rewardType: VideoRewardType };
      /**
       * `dayNight` is optional: `VideoView` skips the night only if the reply has it and it was
       * night when the reply came.
       */
      reply: SpeedReply &
        CoinsReply &
        Pick<PlayerRecord, "video"> &
        Partial<Pick<PlayerRecord, "dayNight">> &
        Boosts &
        Pick<IslandBlock, "visitorInfo"> & { rewards: Rewards };
    };
  }

  interface Pushes {
    "video:buff": "";
  }
}
