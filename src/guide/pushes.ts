import { LoginData } from "#core/data/LoginData.ts";
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { EventConst } from "#core/tables/EventConst.ts";

export const pushes: Feature["pushes"] = {
  "newGoal:task": {
    content: "number",
    run: (count) => EventCenter.dispatchEvent(EventConst.RefreshNewGoalItem, count),
  },

  "dot:newGoal": () => {
    LoginData.loginDot[7] = 1;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  },
};
