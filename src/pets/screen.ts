import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.PetNewView]: { exit: "BtnBack" },
  [ViewType.PetsView]: { exit: "BtnBack" },
  [ViewType.LittlePetView]: { exit: "BtnBack" },
  [ViewType.PetInfoView]: { exit: "BtnBack" },
  [ViewType.PetsPairView]: { exit: "BtnBack" },
  [ViewType.PetBoxView]: { exit: "BtnBack" },
  [ViewType.PetsLotteryView]: { exit: "BtnBack" },
  [ViewType.PetsDexView]: { exit: "BtnBack" },
  [ViewType.PetsEgressView]: { exit: "BtnBack" },
  [ViewType.PetsActivityPhotoView]: { exit: "BtnBack" },
  [ViewType.PetsEgressDispatchView]: { isNeverKept: true },
  [ViewType.PetsTrainView]: { isNeverKept: true },
  [ViewType.LittlePetInfoView]: { isNeverKept: true },
  [ViewType.LittlePetUpView]: { isNeverKept: true },
  [ViewType.LittlePetRewardView]: { isNeverKept: true },
  [ViewType.PetScoreUpView]: { allowsBar: true },
};
