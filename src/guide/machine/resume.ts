import { isWelcoming } from "#core/flows/greetings.ts";
import { allGuides, GuideEventType } from "#core/tables/GuideEventType.ts";
import { entryNode } from "#core/view/entries.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, track } from "#engine";
import { hasNews } from "#hud/unlock/UnlockQueue.ts";
import type { GuideStepInfo } from "../tables/steps.ts";
import { isWithinReach } from "./hole.ts";
import { showGuide, shownStep } from "./machine.ts";
import { getGuideStep, isGuideEnd, setGuideStep } from "./progress.ts";

/** In milliseconds. */
const poll = 100;
/** A view that opens has this many polls to ask for its step itself. */
const patience = 5;

/** Leads to the targets in the menu, which the step itself opens. */
const menuButton = () => entryNode("main_btn_menu");

/** The first guide and the goals' see to themselves. */
const startsOver = (guide: GuideEventType) => /^Guide(First|Task_)/.test(GuideEventType[guide]);

let isDue = false;

/** Whether a guide that a restart has cut short is about to take the screen. */
export const isResuming = () => isDue;

/** Takes up the guides that a restart has cut short, each when what its step points at has come within reach. */
export async function resumeGuides() {
  const begun = allGuides.filter((guide) => getGuideStep(guide) && !isGuideEnd(guide) && !startsOver(guide));
  isDue = begun.length > 0;
  const tables = isDue && (await track(import("../tables/NewGuideProxy.ts")).catch(() => null));
  // Without them no guide can be shown, and the goals must not wait.
  if (!tables) {
    isDue = false;
    return;
  }
  let cutShort = begun.map((guide) => {
    const steps = tables.GuideMapData[guide]!;
    const step = stepAfterRestart(steps, getGuideStep(guide));
    setGuideStep(guide, step);
    const aim = steps.slice(step).find(leadsOn);
    return { guide, step, target: aim?.keepsMenu ? menuButton : aim?.TargetNode };
  });
  for (let polls = 0; cutShort.length; await clock.wait(poll)) {
    cutShort = cutShort.filter(({ guide, step }) => getGuideStep(guide) === step && !isGuideEnd(guide));
    const next = cutShort.find(({ target }) => {
      const button = target?.();
      return button && isWithinReach(button);
    });
    isDue = Boolean(next);
    polls = next && !shownStep() && !isWelcoming() && !hasNews() ? polls + 1 : 0;
    if (next && polls > (UIView._ins.isHideAllView() ? 0 : patience)) showGuide(next.guide, next.step);
  }
  isDue = false;
}

/** Whether a step asks for something, rather than only telling it. */
const leadsOn = ({ TargetNode, StepEndType }: GuideStepInfo) => TargetNode && StepEndType !== "ClickAny";

/** A restart closes the view, so the words and the finger that lead out of it are over, and so are words at the end. */
function stepAfterRestart(steps: GuideStepInfo[], step: number): number {
  const next = steps.findIndex((info, index) => index >= step && leadsOn(info));
  if (next < 0) return steps.length;
  return steps[next]!.isWayOut ? stepAfterRestart(steps, next + 1) : step;
}
