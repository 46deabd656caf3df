/*
 * Sets per view how it behaves as a screen: ten views name `BtnBack` as their exit, and the
 * score-up view sets `allowsBar` instead.
 */
import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

/**
 * The `exit` strings refer to buttons by name, so renaming such a button in a view means changing
 * its entry here too.
 */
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
  [ViewType.PetScoreUpView]: { allowsBar: true },
};
