/*
 * Turns two pushes into client events: a goal's count is passed straight on, while the other
 * lights the jigsaw's dot in the shared login data.
 */
import { EventCenter } from "#core/EventCenter.ts";
import type { Feature } from "#core/feature.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";

/** The entry of `loginDot` that the jigsaw button shows. */
const jigsawDot = 7;

export const pushes: Feature["pushes"] = {
  "newGoal:task": {
    content: "number",
    run: (count) => EventCenter.dispatchEvent(EventConst.RefreshNewGoalItem, count),
  },

  "dot:newGoal": () => {
    // Written before the event goes out, so listeners that read `loginDot` find the new value.
    LoginData.loginDot[jigsawDot] = 1;
    EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
  },
};
