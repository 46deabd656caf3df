/*
 * Merges the data of a view, the arguments of three events and the replies of two training
 * requests into the core's `Views`, `Events` and `Endpoints` interfaces.
 */
import type { Pushes, Reply } from "#core/net/wire.ts";
import type { PetTrainData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetNewView: Reply<"/pet/show">;
  }
  interface Events {
    PetTaskComplete: Pushes["pet:book"];
    RefreshPetOfId: object | undefined;
    /** True keeps the scroll position of the roster lists. */
    PetsRefreshManager: boolean | undefined;
  }
}

declare module "#core/net/wire.ts" {
  interface Endpoints {
    "/pet/train/show": { reply: PetTrainData };
    "/pet/train/unlock": { reply: object };
  }
}
