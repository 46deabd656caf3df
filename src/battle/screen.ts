import type { Feature } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const views: Feature["views"] = {
  [ViewType.SelectWayView]: { leavesScreenFree: true, exit: "BtnBack" },
  [ViewType.PetChallengeView]: { isNeverKept: true },
  [ViewType.PetChallengeSuccessView]: { isNeverKept: true },
  [ViewType.PetOnHookView]: { isNeverKept: true },
  [ViewType.PetSmashBattlePassUnlockView]: { isNeverKept: true },
  [ViewType.PetSmashBattlePassBoxView]: { isNeverKept: true },
  [ViewType.PetPeakView]: { isNeverKept: true },
  [ViewType.PetPeakGuessView]: { isNeverKept: true },
  [ViewType.PetPeakGuessLogView]: { isNeverKept: true },
  [ViewType.PetPeakMyMatchView]: { isNeverKept: true },
  [ViewType.PetPeakResultView]: { isNeverKept: true },
};
