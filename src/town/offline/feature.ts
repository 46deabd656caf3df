import type { Feature } from "#core/feature.ts";
import { greetWith } from "#core/flows/greetings.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ViewType } from "#core/tables/ViewType.ts";

/** Shows what the town has earned while the player was away. */
export const offlineIncome: Feature = {
  name: "offlineIncome",
  greetings: [
    {
      order: 10,
      onReturn: true,
      show: () => (LoginData.island?.offlineInfo?.gold ?? 0) > 0 && greetWith(ViewType.OfflineView),
    },
  ],
};
