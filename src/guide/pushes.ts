import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";

export const pushes: Feature["pushes"] = {
  "newGoal:task": (count) => EventCenter.dispatchEvent(EventConst.RefreshNewGoalItem, count),
};
