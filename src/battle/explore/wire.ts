/*
 * Types the hub's reply for requests to its endpoint; the road may be absent from it.
 */
import type { PlayerRecord } from "#core/data/wire.ts";
import type { ExploreActivityType } from "#pets/PetNewM.ts";
import type { SelectRoad } from "../road/wire.ts";

export type ActivityKey = keyof typeof ExploreActivityType;

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/activity/show": { reply: Pick<PlayerRecord, "exploreActivity"> & { selectRoad?: SelectRoad } };
  }
}
