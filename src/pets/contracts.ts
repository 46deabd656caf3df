import type { Pushes, Reply } from "#core/net/wire.ts";
import type { ListedPet } from "./model/roster.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetNewView: Reply<"/pet/show">;
    /** The uid of a private partner; without one the offer goes to the world. */
    PetsPairInfoView: number | undefined;
    PetsLotteryView: Reply<"/pet/roll/show">;
    PetRecycleView: Reply<"/pet/show-trash-can">;
    PetInfoView: ListedPet;
    PetsDexView: Reply<"/pet/book/show">;
    PetScoreUpView: Reply<"/pet/show-total-score-pop">;
    LittlePetView: Reply<"/little-pet/show">;
    LittlePetShopView: Reply<"/little-pet/shop-show">;
  }
  interface Events {
    PetTaskComplete: Pushes["pet:book"];
    RefreshPetOfId: object | undefined;
    /** True keeps the scroll position of the roster lists. */
    PetsRefreshManager: boolean | undefined;
  }
}
