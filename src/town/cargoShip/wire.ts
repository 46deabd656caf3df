import type { CoinsReply, IslandBlock } from "#core/data/wire.ts";
import type { TextKey } from "#core/tables/TextKey.ts";
import type { Boosts } from "../wire.ts";

declare module "#core/data/wire.ts" {
  interface Cargo {
    name: TextKey | "";
    rewardType: string;
    cnt: number;
    /** How long goods double their shop's income. */
    minutes: number;
    /** 1 bought, 2 on sale, 3 locked until `unlockNeed` prestige, 4 its shop is not open. */
    status: number;
    costType: string;
    costNum: number;
    icon: number;
    unlockNeed: number;
  }

  interface CargoShip {
    /** 1 away, 2 docked. */
    status: number;
    islandId: number;
    cnt: number;
    limit: number;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/cargo-ship/got": {
      /** The reply has the boosts of this island. */
      params: { id: number; islandId?: number };
      reply: CoinsReply & Boosts & Pick<IslandBlock, "cargoShip">;
    };
  }
}
