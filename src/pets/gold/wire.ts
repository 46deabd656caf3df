import type { IslandBuild } from "#core/data/wire.ts";
import type { Growth } from "#town/wire.ts";
import type { PetsReply } from "../wire.ts";

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** Takes the pet out of its former shop, and frees the pet that served this one. */
    "/island/set-gold-pet": {
      params: { islandId: number; buildId: number; petId: number };
      reply: PetsReply & Growth & { islandBuilds: IslandBuild[] };
    };
  }
}
