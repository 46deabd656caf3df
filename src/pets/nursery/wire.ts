import type { PetArrival } from "../reveal/wire.ts";
import type { PetsReply } from "../wire.ts";

/** `addAdult` comes with the step that makes the child an adult. */
export type FeedReply = PetsReply & Partial<PetArrival>;

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/feed": { params: { petId: number }; reply: FeedReply };
    "/pet/feed-all": { params: { petId: number }; reply: FeedReply };
  }
}
