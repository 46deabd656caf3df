import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";

export const pushes: Feature["pushes"] = {
  "redFlower:dot": () => {
    DataProxy.light(LoginData.exploreActivity.redFlower, "dot");
    DataProxy.light(LoginData.activity.redFlower, "dot");
  },

  "dailyTask:dot": () => DataProxy.light(LoginData, "dailyTaskDot"),
};
