import { returned } from "#core/data/intake.ts";
import { isWelcoming } from "#core/flows/greetings.ts";
import { Global } from "#core/state/Global.ts";
import { allGuides, GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { entryNode } from "#core/view/entries.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clock, isTap, type Touch, track } from "#engine";
import { hasNews } from "#hud/unlock/UnlockQueue.ts";
import type { GuideStepInfo } from "../tables/steps.ts";
import { hasDeclined, hideGuide, nextGuide, type StepRequest, showGuide, shownStep } from "./machine.ts";
import { getGuideStep, isGuideEnd, setGuideStep } from "./progress.ts";
import { isWithinReach, takesTap } from "./reach.ts";

/** In milliseconds. */
const poll = 100;
/** A view that opens has this many polls to ask for its step itself, and the main screen to bring in its buttons. */
const patience = 5;

interface Interrupted extends StepRequest {
  /** The next step that asks for something, and its index; none when only words are left. */
  aim: GuideStepInfo | undefined;
  aimStep: number;
}

let interrupted: Interrupted[] = [];
let isWatching = false;
let isDue = false;

/** Whether an interrupted guide is about to take the screen. */
export const isResuming = () => isDue;

const isOfGoal = (guide: GuideEventType) => GuideEventType[guide].startsWith("GuideTask_");
/** These see to themselves after a restart. */
const startsOver = (guide: GuideEventType) =>
  guide === GuideEventType.GuideFirst || guide === GuideEventType.GuideVideo || isOfGoal(guide);

const isMainScreenFree = () => !Global.isMenuHide && UIView._ins.isHideAllView(true, ViewType.NewGuideNode);

/** Without the tables no guide can be shown, and nothing must wait for one. */
const loadTables = async () =>
  (await track(import("../tables/NewGuideProxy.ts")).catch(() => null))?.GuideMapData ?? null;

/** Takes up the guides that a restart has cut short, each when what its step points at has come within reach. */
export async function resumeGuides() {
  const begun = allGuides.filter((guide) => getGuideStep(guide) && !isGuideEnd(guide) && !startsOver(guide));
  isDue = begun.length > 0;
  const tables = isDue && (await loadTables());
  isDue = false;
  if (!tables) return;
  await takeUp(
    begun.map((guide) => {
      const steps = tables[guide]!;
      const step = stepAfterRestart(steps, getGuideStep(guide));
      setGuideStep(guide, step);
      return { guide, step, ...nextAim(steps, step) };
    }),
  );
}

/** Shows a guide's next step as soon as nothing is in its way, unless the player has done by then what it asks for. */
export async function showGuideLater(guide: GuideEventType) {
  const steps = (await loadTables())?.[guide];
  const step = getGuideStep(guide);
  if (steps) await takeUp([{ guide, step, ...nextAim(steps, step) }]);
}

/** After an absence, greetings and announcements come before a guide that was on the main screen. */
async function makeWay() {
  const shown = shownStep();
  if (!shown || !isWelcoming() || isOfGoal(shown.guide)) return;
  const { guide, step, done } = shown;
  const next = nextAim((await loadTables())?.[guide] ?? [], step);
  if (!next.aim || !isMainScreenFree() || shownStep() !== shown || getGuideStep(guide) !== step) return;
  hideGuide();
  await takeUp([{ guide, step, done, ...next }]);
}

returned.on(() => void makeWay());

async function takeUp(steps: Interrupted[]) {
  interrupted.push(...steps);
  if (isWatching) return;
  isWatching = true;
  const stopWatching = UIView._ins.watchTouches({ end: passTapped });
  try {
    await showAll();
  } finally {
    stopWatching();
    isDue = isWatching = false;
  }
}

/** Shows the interrupted steps one by one, until each is over. */
async function showAll() {
  /** For how many polls a step could have been shown, and the main screen has been free. */
  let [ready, free] = [0, 0];
  for (; interrupted.length; await clock.wait(poll)) {
    interrupted = interrupted.filter(isNext);
    const next = interrupted.find(isInSight);
    free = isMainScreenFree() ? free + 1 : 0;
    isDue = next !== undefined || free <= patience;
    ready = next && !isPlayerBusy() ? ready + 1 : 0;
    if (next && ready > (UIView._ins.isHideAllView() ? 0 : patience)) showGuide(next.guide, next.step, next.done);
  }
}

const isNext = ({ guide, step }: Interrupted) => getGuideStep(guide) === step && !isGuideEnd(guide);

function isInSight({ guide, step, aim }: Interrupted) {
  // The step itself opens the menu.
  const button = aim?.keepsMenu ? entryNode("main_btn_menu") : aim?.TargetNode?.();
  return button && isWithinReach(button) && !hasDeclined(guide, step);
}

const isPlayerBusy = () =>
  shownStep() || isWelcoming() || hasNews() || (Global.diceRuning && UIView._ins.isHideAllView(true));

/** A player who finds the way alone is not led there again. */
function passTapped(touch: Touch) {
  if (shownStep() || !isTap(touch)) return;
  for (const { guide, aim, aimStep, done } of interrupted.filter(isNext)) {
    const button = aim?.StepEndType === "Callback" ? aim.TargetNode?.() : null;
    if (!button || !takesTap(button, touch)) continue;
    setGuideStep(guide, aimStep);
    nextGuide(guide, aimStep, done);
  }
}

/** Whether a step asks for something, rather than only telling it. */
const leadsOn = ({ TargetNode, StepEndType }: GuideStepInfo) => TargetNode && StepEndType !== "ClickAny";

function nextAim(steps: GuideStepInfo[], step: number) {
  const aimStep = steps.findIndex((info, index) => index >= step && leadsOn(info));
  return { aim: steps[aimStep], aimStep };
}

/** A restart closes the view, so the words and the finger that lead out of it are over, and so are words at the end. */
function stepAfterRestart(steps: GuideStepInfo[], step: number): number {
  const { aim, aimStep } = nextAim(steps, step);
  if (!aim) return steps.length;
  return aim.isWayOut ? stepAfterRestart(steps, aimStep + 1) : step;
}
