import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";
import { slingshotPushes } from "./slingshot/pushes.ts";

export const pushes: Feature["pushes"] = {
  "card:dot": () => DataProxy.light(LoginData, "cardDot"),
  ...slingshotPushes,
};
