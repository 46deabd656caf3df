import type { IslandBlock } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";

declare module "#core/data/wire.ts" {
  interface IslandBlock {
    /** The numbers of satisfied and unsatisfied visitors. */
    satisfaction: number[];
    happy: number;
    specialVisitor: {
      /** 1 none, 2 counting down, 3 on its way, 4 there. */
      status: number;
      remain: number;
      arriveId: number;
      list: { id: number; name: TextKey; des: string; need: number; bet: number; addHappy: number }[];
    };
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Returns the visitors' current satisfaction. */
    "/island-visitor/got-reward": {
      params: { islandId: number };
      reply: Pick<IslandBlock, "satisfaction" | "happy" | "specialVisitor">;
    };
  }

  interface Pushes {
    specialVisitor: "";
  }
}
