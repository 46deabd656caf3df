/*
 * Lists the steps for the video, the comparison and the invitation, each guide as an array whose
 * order is the order of play. A talk introduces the button, and `auto` lets the next step follow
 * without being asked for.
 */
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { auto, fromAbove, type GuideTables, talk, tap, undimmed } from "./steps.ts";
import { at } from "./targets.ts";

/**
 * One step object stands at indices 2 and 4 of `GuideComparison`, so a change made to it would
 * show in both places.
 */
const join = tap(at("ComparisonOpenView", "JoinBtn"), auto);

/** Activities that begin on the main screen. */
export const activityGuides: GuideTables = {
  [GuideEventType.GuideVideo]: [
    talk("guide_video1", auto),
    tap(at("MainButton", "videoItem")),
    tap(at("VideoView", "btnVideo"), undimmed, fromAbove, auto),
    talk("guide_video2", auto),
  ],
  [GuideEventType.GuideComparison]: [
    talk("guide_comparison1", auto),
    tap(at("MainButton", "comparisonItem"), undimmed),
    join,
    talk("guide_comparison2", auto),
    join,
  ],
  [GuideEventType.GuideInComparison]: [talk("guide_comparison3", auto), tap(at("ComparisonView", "BtnMorePrestige"))],
  [GuideEventType.GuideInvite]: [talk("guide_invite1", auto)],
};
