import type { CoinsReply, IslandBlock, Rewards } from "#core/data/wire.ts";

declare module "#core/data/wire.ts" {
  interface LostItem {
    /** Distinguishes this quest from the player's earlier ones. */
    serial: number;
    name: string;
    /** 1 none, 2 offered, 3 being searched for, 4 failed, 5 found. */
    status: number;
    showRemain: number;
    endRemain: number;
    params: string[];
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
