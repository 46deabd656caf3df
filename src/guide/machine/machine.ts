import { EventCenter } from "#core/EventCenter.ts";
import { isWelcoming } from "#core/flows/greetings.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { endFinger } from "#core/view/hands.ts";
import { LayerType } from "#core/view/layers.ts";
import { UIView } from "#core/view/UIView.tsx";
import { guard, isTap, type Node, type Touch, track } from "#engine";
import type { NewGuideNode } from "./NewGuideNode.tsx";
import { getGuideDataStepCnt, getGuideStep, isGuideEnd, setGuideStep } from "./progress.ts";
import { everyQuietMoment } from "./quiet.ts";
import { isWithinReach, takesTap, viewAround } from "./reach.ts";

export interface StepRequest {
  guide: GuideEventType;
  step: number;
  done?: () => void;
  /** The player has declined it before. */
  isComeback?: boolean;
}

interface Running extends StepRequest {
  /** Null while the view is loading. */
  view: NewGuideNode | null;
  /** The step is saved as over, and the talker may still be leaving. */
  isEnding: boolean;
  /** A request for the guide's next step that came while this one was ending. */
  next?: StepRequest;
}

let running: Running | null = null;

/** The step that is on the screen. */
export const shownStep = (): StepRequest | null => running;

/** Whether the shown step darkens what lies behind it, or may do so when its view has loaded. */
export const isDimmed = () => running !== null && running.view?.info?.MaskType !== "Null";

export function showGuide(guide: GuideEventType, step: number, done?: () => void) {
  if (getGuideStep(guide) !== step || hasDeclined(guide, step)) return;
  // Callers raise this block while they prepare a step.
  UIView._ins.guideBlock.active = false;
  if (step >= getGuideDataStepCnt(guide)) return;
  if (!running) show({ guide, step, done });
  else if (running.isEnding && running.guide === guide) running.next ??= { guide, step, done };
}

export function nextGuide(guide: GuideEventType, step: number, done?: () => void) {
  if (getGuideStep(guide) !== step || step >= getGuideDataStepCnt(guide)) return;
  if (running?.guide === guide && running.step === step && running.view) endStep(done);
  else void passStep({ guide, step, done });
}

/** Ends the shown step. The progress is saved at once; callbacks wait until the target has had its tap. */
export function endStep(ended?: () => void) {
  const current = running;
  if (!current?.view || current.isEnding) return;
  const { guide, step, view } = current;
  current.isEnding = true;
  setGuideStep(guide, step + 1);
  view.leave((isAutoNext) => {
    if (current.done) guard(current.done);
    const next = current.next ?? (isAutoNext ? { guide, step: step + 1 } : null);
    if (next && getGuideStep(guide) === next.step && !isGuideEnd(guide)) show(next);
    else {
      hideGuide();
      announceEnd(guide);
    }
    ended?.();
  });
}

/** Takes the shown step off the screen without ending it. */
export function hideGuide() {
  running = null;
  UIView._ins.hideView(ViewType.NewGuideNode);
}

/** The step that the player has declined. It is not shown again before a quiet moment. */
let declined: (StepRequest & { forget(): void }) | null = null;

export const hasDeclined = (guide: GuideEventType, step: number) => declined?.guide === guide && declined.step === step;

/**
 * Takes the step off the screen for a player who wants to do something else. Doing what it asked for still ends it, and
 * when nothing has been touched for a while, it comes back.
 */
export function letGo(shownTarget: Node) {
  const info = running?.view?.info;
  if (!running || !info) return;
  const { guide, step, done } = running;
  hideGuide();
  declined?.forget();
  const view = viewAround(shownTarget);
  // Its view may have built it anew. One that opens later tells by itself when the step is over.
  const findTarget = () => (view?.isValid !== false && info.TargetNode?.()) || shownTarget;
  const tapped = (touch: Touch) => {
    if (running || info.StepEndType !== "Callback" || !isTap(touch) || !takesTap(findTarget(), touch)) return;
    declined?.forget();
    nextGuide(guide, step, done);
  };
  const comeBack = () => {
    const target = findTarget();
    const isOver = getGuideStep(guide) !== step || !target.isValid;
    if (!isOver && (running || isWelcoming() || !isWithinReach(target))) return;
    declined?.forget();
    if (!isOver) show({ guide, step, done, isComeback: true });
  };
  const stopWaiting = everyQuietMoment(comeBack);
  const stopWatching = UIView._ins.watchTouches({ end: tapped });
  const forget = () => {
    stopWaiting();
    stopWatching();
    declined = null;
  };
  declined = { guide, step, forget };
}

function show(request: StepRequest) {
  const current: Running = { ...request, view: null, isEnding: false };
  const { _ins: ui } = UIView;
  const isOpen = Boolean(running?.view);
  running = current;
  endFinger();
  const layOut = () => {
    current.view = ui.getViewComponent<NewGuideNode>(ViewType.NewGuideNode);
    // The step may have been passed while the view was loading.
    const step = getGuideStep(current.guide);
    if (step === current.step) return current.view?.updateGuide(current.guide, step, current.isComeback);
    hideGuide();
    current.done?.();
  };
  if (isOpen) return layOut();
  const forget = () => {
    running = null;
  };
  // By then another step may wait for the view.
  const closed = () => running?.view && forget();
  ui.showView(ViewType.NewGuideNode, LayerType.guideLayer, {
    openCall: layOut,
    closeCall: closed,
    failCall: forget,
    afterClosing: true,
  });
}

/** Ends a step that is not on the screen, and leaves alone whatever is. */
async function passStep({ guide, step, done }: StepRequest) {
  setGuideStep(guide, step + 1);
  const tables = await track(import("../tables/NewGuideProxy.ts")).catch(() => null);
  if (tables?.getGuideStepInfo(guide, step)?.IsAutoNext) showGuide(guide, step + 1);
  announceEnd(guide);
  if (done) guard(done);
}

function announceEnd(guide: GuideEventType) {
  if (guide === GuideEventType.GuideFirst && isGuideEnd(guide)) EventCenter.dispatchEvent(EventConst.GuideFirstOver);
}
