import type { CoinsReply } from "#core/data/wire.ts";
import type { Pushes, Reply } from "#core/net/wire.ts";
import type { RevealedPet } from "#core/view/petRewards.ts";

declare module "#core/feature.ts" {
  interface Views {
    PetNewView: Reply<"/pet/show">;
    /** The uid of a private partner; without one the offer goes to the world. */
    PetsPairInfoView: number | undefined;
    PetsLotteryView: Reply<"/pet/roll/show">;
    PetRecycleView: Reply<"/pet/show-trash-can">;
    PetsCultivatingFinishView: RevealedPet;
    PetBoxView: Reply<"/pet-box/show">;
    PetScoreUpView: Reply<"/pet/show-total-score-pop">;
    LittlePetView: Reply<"/little-pet/show">;
    LittlePetShopView: Reply<"/little-pet/shop-show">;
  }
  interface Events {
    PetTaskComplete: Pushes["pet:book"];
    RefreshPetOfId: object;
    RefreshPetBoxCell: CoinsReply;
  }
}
