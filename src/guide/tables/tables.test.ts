/*
 * Checks the guide tables against what they have to agree with: the number of steps per guide and
 * the text file that the talk steps draw on.
 */
import { expect, it } from "vitest";
import { allGuides, GuideEventType, guideStepCounts } from "#core/tables/GuideEventType.ts";
import texts from "#core/texts/guide.json";
import { GuideMapData } from "./NewGuideProxy.ts";

it("every table has the length that the start and the server count on", () => {
  const lengths = (of: (guide: GuideEventType) => number | undefined) =>
    Object.fromEntries(allGuides.map((guide) => [GuideEventType[guide], of(guide) ?? 0]));
  // A guide that is missing on one side counts as 0 there, so it must be missing or empty on both.
  expect(lengths((guide) => GuideMapData[guide]?.length)).toEqual(lengths((guide) => guideStepCounts[guide]));
});

it("every talk has its text", () => {
  const steps = Object.values(GuideMapData).flat();
  expect(steps.filter(({ IsTalk, Desc }) => IsTalk && !(Desc in texts))).toEqual([]);
});
