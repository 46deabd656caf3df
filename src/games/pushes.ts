import { DataProxy } from "#core/data/DataProxy.ts";
import { LoginData } from "#core/data/LoginData.ts";
import type { Feature } from "#core/feature.ts";

export const pushes: Feature["pushes"] = {
  "card:dot": () => DataProxy.light(LoginData, "cardDot"),
  "slingshot:attack": { content: { ownerId: "number", idx: "number", canAttackCnt: "integer" } },
  "slingshot:refresh": { content: { quality: "number", canAttackCnt: "integer" } },
};
