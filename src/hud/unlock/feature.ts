/*
 * Passes a systemUnlock push on as RefreshUnlockFeature, from which UnlockQueue makes a waiting
 * announcement, and registers the view that shows it as exclusive, with the bar allowed.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";

/** Lists the locked features, and announces each one that opens. */
export const unlocking: Feature = {
  name: "unlocking",
  pushes: {
    systemUnlock: {
      run: (feature) => EventCenter.dispatchEvent(EventConst.RefreshUnlockFeature, feature),
      isWhole: true,
    },
  },
  views: { [ViewType.UnlockFeatureView]: { allowsBar: true, isExclusive: true } },
};
