/*
 * Handles two pushed messages by lighting dots in the login data; the red flower has two records,
 * and both are lit.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";

export const pushes: Feature["pushes"] = {
  "redFlower:dot": () => {
    DataProxy.light(LoginData.exploreActivity.redFlower, "dot");
    DataProxy.light(LoginData.activity.redFlower, "dot");
  },

  "dailyTask:dot": () => DataProxy.light(LoginData, "dailyTaskDot"),
};
