/*
 * Walks the player through merging, ordering and the auto-merge. `still` has to stand after
 * `says`, which would otherwise bring the slide-in back. On the menu button's step `isNoAction`
 * makes `talkerLeaves` return false, so she remains for the next line.
 */
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { auto, type GuideTables, manual, margins, noFinger, rect, says, still, talk, tap, undimmed } from "./steps.ts";
import { at, ownFinger } from "./targets.ts";
import { unlock } from "./unlocks.ts";

/**
 * Two steps in a row point here with different texts. Both are manual, so a tap alone leads from
 * neither to the next.
 */
const tree = at("MergeView", "boardBg", "55");

/** The first merge, the first goods and the first order; later the auto-merge. */
export const mergeGuides: GuideTables = {
  [GuideEventType.GuideMerge]: [
    unlock,
    tap(undefined, says("guide_merge2"), undimmed, auto, { IsLeave: true }),
    tap(at("MainButton", "menu_btn_merge"), says("guide_merge3"), still, margins(20), { isNoAction: true }),
    tap(
      at("MergeView", "guideContent"),
      says("guide_merge4"),
      still,
      manual,
      rect,
      margins(20, 0, 0, 0),
      ownFinger("MergeView", 3),
    ),
    tap(tree, says("guide_merge5"), still, manual, noFinger),
    tap(tree, says("guide_merge6"), still, manual, noFinger),
    tap(at("MergeView", "orderList", 0, "getBtn"), says("guide_merge7"), still, manual, noFinger),
    tap(undefined, says("guide_merge8"), undimmed, auto),
  ],
  [GuideEventType.GuildMergeViewAuto]: [
    talk("guide_petMatch1", auto),
    tap(at("MergeView", "eAutoBtn"), { StepEndType: "ClickAny" }, auto),
  ],
};
