/*
 * Maps push names to handlers; `slingshotPushes` is spread last, so its entry wins if a name
 * occurs twice.
 */
import type { Feature } from "#core/feature.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { slingshotPushes } from "./slingshot/pushes.ts";

export const pushes: Feature["pushes"] = {
  "card:dot": () => DataProxy.light(LoginData, "cardDot"),
  ...slingshotPushes,
};
