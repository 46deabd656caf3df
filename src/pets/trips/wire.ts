/*
 * Types the trip requests. Their replies must carry `outings`, which is optional in other pet
 * replies, so `takeTrips` can handle all three.
 */
import type { PetOuting, PetsReply } from "../wire.ts";

export type TripReply = PetsReply & { outings: PetOuting[] };

declare module "#core/net/wire.ts" {
  interface Endpoints {
    /** `petIds` is a JSON list. */
    "/pet/out": { params: { petIds: string; group: number }; reply: TripReply };
    "/pet/out-speed-up": { params: { group: number }; reply: TripReply };
    "/pet/got-out-reward": { params: { group: number }; reply: TripReply };
  }
}
