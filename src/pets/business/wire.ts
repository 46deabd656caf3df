/*
 * Names the type of a merchant's offer and merges the exchange request into the shared `Endpoints`
 * interface.
 */
import type { PetArrival } from "../reveal/wire.ts";
import type { PetBusinessRecord, PetsReply } from "../wire.ts";

export type PetBusinessOffer = PetBusinessRecord["list"][number];

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/business/exchange": { params: { id: number }; reply: PetsReply & { rollPets?: PetArrival[] } };
  }
}
