/*
 * Checks at which step the first guide resumes, given the saved step and the work already done on
 * the shop. The saved step can move back or forward to match the building.
 */
import { expect, it } from "vitest";
import type { IslandBuild } from "#core/data/wire.ts";
import { GuideFirstStep as Step } from "#core/tables/GuideEventType.ts";
import { fittingStep } from "./fittingStep.ts";

it.each([
  [Step.Build_Btn, 0, false, Step.Build_Btn],
  [Step.Build_Fix, 1, false, Step.Build_Clear_2],
  [Step.Build_Clear_1, 2, false, Step.Build_Fix],
  [Step.Build_Open, 4, false, Step.Build_Fix_Click],
  [Step.Visitor, 7, false, Step.Build_Open_Click],
  [Step.Visitor, 7, true, Step.Visitor_Leave],
  [Step.Build_Click, 7, true, Step.Build_Click],
])("step %i with %i pieces of work done (open: %s) goes on at %i", (saved, work, finish, expected) => {
  // The seven pieces are split into done and still to do; only the list lengths matter, so the
  // entries stay undefined.
  const shop = {
    finish,
    decorate: Array.from({ length: work }),
    nextDecorate: Array.from({ length: 7 - work }),
  } as unknown as IslandBuild;
  expect(fittingStep(saved, shop)).toBe(expected);
});
