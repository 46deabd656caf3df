/*
 * Maps kinds of rewards to their place on the screen, either the explore button or the icon inside
 * the popularize view.
 */
import type { Feature } from "#core/feature.ts";
import { exploreButton, findInView } from "#core/kit/rewards/rewardPlace.ts";
import { ViewType } from "#core/tables/ViewType.ts";

export const rewardPlaces: Feature["rewardPlaces"] = {
  holidaySocks: exploreButton,
  holidaySnow: exploreButton,
  "christmas*": exploreButton,
  "char_*": exploreButton,
  "popularizeCoin*": () => findInView(ViewType.PopularizeView, "popIcon"),
};
