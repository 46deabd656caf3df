import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { FeatureType } from "#core/tables/FeatureType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { greetWith } from "#core/view/greetings.ts";

export const dots: Feature["dots"] = {
  battlePass: () => Boolean(LoginData.battlePassDot) && DataProxy.isUnlockFeature(FeatureType.BattlePass),
};

/** Places that the player has lost since the last visit. */
export const greetings: Feature["greetings"] = [
  {
    order: 60,
    show: (next) => LoginData.rankZoneDecline.declineVal !== 0 && greetWith(ViewType.RankChangeDownView, next),
  },
];
