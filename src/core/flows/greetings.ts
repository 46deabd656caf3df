import { clock, guard } from "#engine";
import { returned } from "../data/intake.ts";
import { isGuide } from "../data/queries.ts";
import type { PlainView } from "../declared.ts";
import type { Greeting } from "../feature.ts";
import { greetings, services } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LayerType } from "../view/layers.ts";
import { UIView } from "../view/UIView.tsx";

/** How often to check whether the screen is free, in milliseconds. */
const patience = 200;

/** What is still to be shown. */
let waiting: Greeting[] = [];
let isUnderWay = false;

/**
 * Shows the features' greetings at the start or on a return: one at a time, and never over another view. One that fails
 * is skipped. Players in the first guide get none.
 */
export function greet(isReturn = false) {
  if (isGuide()) return;
  waiting = [...new Set([...greetings(isReturn), ...waiting])];
  if (!isUnderWay) goOn();
}

returned.on(() => greet(true));

function goOn() {
  isUnderWay = waiting.length > 0;
  if (!isUnderWay) return;
  if (!isFree()) {
    clock.after(patience, goOn);
    return;
  }
  const greeting = waiting.shift()!;
  let isOpen = true;
  const next = () => {
    if (!isOpen) return;
    isOpen = false;
    goOn();
  };
  let isShown = false;
  guard(() => {
    isShown = greeting.show(next);
  });
  if (!isShown) next();
}

const isFree = () => UIView._ins.isHideAllView(true) && !Global.isUnlockWait;

/** Opens a view as a greeting. Returns true, for `Greeting.show`. */
export function greetWith(view: PlainView, next: () => void): boolean {
  UIView._ins.showView(view, LayerType.uiLayer, {
    openCall: () => services.showHostButtons?.(false),
    closeCall: () => {
      services.showHostButtons?.(true);
      next();
    },
    failCall: next,
    afterClosing: true,
  });
  return true;
}
