/*
 * Leads to the goal card: closes all views, then calls the trip's `done` or, if the code asks for
 * a hand, points at the card 400 milliseconds later.
 */
import type { Feature, Trip } from "#core/feature.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { pointAt } from "#core/view/hands.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";

const card = "newGoalNode";

/** To the card with the new player's next goal. */
function newGoal({ parts: [, hand], done }: Trip) {
  UIView._ins.closeAllView();
  if (done) done();
  else if (hand === "hand") clock.after(400, () => pointAt(ViewType.MainButton, card, { parent: card }));
}

export const goto: Feature["goto"] = { "newGold*": newGoal };
