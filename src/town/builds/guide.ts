import { services } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";
import { firstGuide } from "../guideSteps.ts";
import { getNowBuild } from "../model/IslandProxy.ts";

/** Steps of the first guide in which the player builds. */
export enum FirstStep {
  clear1 = 5,
  clear2 = 6,
  fix = 7,
  fixClick = 8,
  open = 9,
  openClick = 10,
  buildClick = 13,
  upgrade = 14,
  upgradeClick = 15,
  upgradeEnd = 16,
  upgradeClose = 17,
}

/** The guides of the first goals, by the numbers in the goal's record. */
export enum GoalGuide {
  chair = 25,
  visitorCapacity = 26,
}

/** Those among them that end with a shop's upgrade. */
const upgradeGuides = [24, 28, 33, 34, 41, 42];

export const harbourGuide = 4;

/** Shows a step after a moment, during which nothing can be opened that would lie in its way. */
export function showGuideIn(ms: number, guide: number, step: number, done?: () => void) {
  const { guideBlock } = UIView._ins;
  guideBlock.active = true;
  clock.after(ms, () => {
    guideBlock.active = false;
    services.showGuide?.(guide, step, done);
  });
}

/** Shows whichever of these steps the first guide stands at. */
export function offerSteps(...steps: FirstStep[]) {
  for (const step of steps) services.showGuide?.(firstGuide, step);
}

/** The same for the building steps. After the repair the finger stays on the list until the shop is ready. */
export function offerWork(...steps: FirstStep[]) {
  const isUnfinished = Boolean(getNowBuild()?.nextDecorate.length);
  if (isUnfinished && services.getGuideStep?.(firstGuide) === FirstStep.open) {
    services.setGuideStep?.(firstGuide, FirstStep.fixClick);
  }
  offerSteps(...steps);
}

export const isStepOver = (step: FirstStep) => services.isGuideEnd?.(firstGuide, step) ?? true;

/** Whether the first guide wants the player to finish the first shop now. */
export const isBuildingFirstShop = () => !isStepOver(FirstStep.openClick);

/** Points at the button that the current goal needs; `done` is called once it was pressed often enough. */
export function offerUpgrade(done: () => void) {
  offerSteps(FirstStep.upgrade, FirstStep.upgradeClick, FirstStep.upgradeEnd, FirstStep.upgradeClose);
  const { guide } = LoginData.newGoal;
  if (upgradeGuides.includes(guide)) services.showGuide?.(guide, 1, done);
}

/** The output level at which this part of the first guide ends. */
const enough = 5;

/** Advances the guides that wait for a shop's output level. */
export function tellLevel(level: number) {
  const { guide, taskValue } = LoginData.newGoal;
  if (level >= enough) services.nextGuide?.(firstGuide, FirstStep.upgradeClick);
  if (guide && level >= taskValue && services.getGuideStep?.(guide) === 1) services.nextGuide?.(guide, 1);
}
