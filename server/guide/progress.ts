import { allGuides, GuideEventType, guideKey, guideStepCounts } from "#core/tables/GuideEventType.ts";
import type { Visit } from "../core/visit.ts";

/** Sets the step at which a player's guide stands; 0 lets them see it again. */
export function setGuideStep({ player }: Visit, guide: GuideEventType, step = 0) {
  player.guide.data[guideKey(guide)] = step;
}

/** Puts guides behind a player, by default all that have steps. One-shot flags stay as they are. */
export function finishGuides(visit: Visit, guides: readonly GuideEventType[] = allGuides) {
  if (guides.includes(GuideEventType.GuideFirst)) visit.player.guide.firstRolls = [];
  for (const guide of guides) {
    const count = guideStepCounts[guide];
    if (count) setGuideStep(visit, guide, count);
  }
}
