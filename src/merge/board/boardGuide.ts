/*
 * Plays the part of the merge guide that takes place on the board. `findGuidedMove` picks the
 * merge to suggest, and the step helpers hand step numbers to the guide services, doing nothing
 * where a service is absent.
 */
import { services } from "#core/plugins.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { i18n } from "#core/text/i18n.ts";
import { TipDefeat } from "#core/view/toasts/TipDefeat.tsx";
import { mergeGuideStep } from "../model/announcements.ts";
import { mergeData } from "../model/mergeData.ts";
import { isSame } from "../rules/items.ts";

/** The steps of the merge guide that are played on the board. */
export enum MergeStep {
  merge = 3,
  firstTap = 4,
  secondTap = 5,
  order = 6,
  farewell = 7,
}

const { GuideMerge } = GuideEventType;

const guidedMoves = [
  { from: "45", to: "44" },
  { from: "44", to: "54" },
  { from: "54", to: "55" },
];

/**
 * The first pair in list order that matches wins, and undefined means that no guided merge is
 * possible now. The type check rules out an empty starting cell.
 */
export const findGuidedMove = ({ board } = mergeData) =>
  guidedMoves.find(({ from, to }) => board[from]!.type > 0 && isSame(board[from]!, board[to]!));

export const isTapStep = () => [MergeStep.firstTap, MergeStep.secondTap].includes(mergeGuideStep());
export const showStep = (step: number) => services.showGuide?.(GuideMerge, step);
export const endStep = (step: number, done = () => showStep(step + 1)) => services.nextGuide?.(GuideMerge, step, done);
export const askToFollowGuide = () => TipDefeat.show(i18n.t("tips50"));
