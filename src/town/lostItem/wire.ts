import type { CoinsReply, IslandBlock, Rewards } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

declare module "#core/data/wire.ts" {
  interface LostItem {
    /** Distinguishes this quest from the player's earlier ones. */
    serial: number;
    name: TextKey | "";
    /** 1 none, 2 offered, 3 being searched for, 4 failed, 5 found. */
    status: number;
    showRemain: number;
    endRemain: number;
    params: (TextKey | "")[];
    pos: number;
    rewards: Rewards;
    islandId: number;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/lost-item/show": { reply: Pick<IslandBlock, "lostItem"> };
    /** Starts the search; after a failed one it counts a video. */
    "/lost-item/begin": { reply: CoinsReply & Pick<IslandBlock, "lostItem"> };
    "/lost-item/end": {
      params: { success: "true" | "false" };
      reply: CoinsReply & Pick<IslandBlock, "lostItem" | "satisfaction" | "happy"> & { rewards: Rewards };
    };
  }

  interface Pushes {
    lostItem: "";
  }
}
