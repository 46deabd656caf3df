import type { Flag } from "#core/data/wire.ts";
import type { Pushes, Reply } from "#core/net/wire.ts";
import type { PetTrainData } from "./wire.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetsActivityPhotoView: Reply<"/pet/collect/show">;
    PetNewView: Reply<"/pet/show">;
    PetsLotteryView: Reply<"/pet/roll/show">;
    PetsDexView: Reply<"/pet/book/show">;
    PetsTaskComplete: Pushes["pet:book"];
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
    "/pet/collect/show": { reply: { petcollectDot: Flag } };
    "/pet/train/show": { reply: PetTrainData };
    "/pet/train/unlock": { reply: object };
  }
}
