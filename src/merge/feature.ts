import type { Feature } from "#core/feature.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { defaults } from "./defaults.ts";
import { goto } from "./goto.ts";
import { dots, entries } from "./mainScreen.ts";
import { refreshData } from "./model/mergeData.ts";
import { rewardPlaces, views } from "./screen.ts";

export const merge: Feature = {
  name: "merge",
  goto,
  entries,
  dots,
  views,
  rewardPlaces,
  defaults,
  takes: { mergeEnergy: (mergeEnergy) => refreshData({ mergeEnergy }) },
  ignoreLoading: [ServerMsg.merge_action, ServerMsg.merge_merge_use_one_bond],
};
