import { clock, guard } from "#engine";
import { Global } from "../data/Global.ts";
import { isGuide } from "../data/queries.ts";
import type { Greeting } from "../feature.ts";
import { greetings, services } from "../plugins.ts";
import type { PlainView } from "../tables/declared.ts";
import { LayerType } from "./layers.ts";
import { hasPrefab } from "./prefabs.ts";
import { UIView } from "./UIView.tsx";

/** How often we look whether the screen is free, in milliseconds. */
const patience = 200;

/** What is still to be shown. */
let waiting: Greeting[] = [];
let isUnderWay = false;

/**
 * Shows a player who comes, or comes back, what the features have for them: one thing after another, and never over
 * something else. What fails is passed over. New players are led by the guide alone.
 */
export function greet(isReturn = false) {
  if (isGuide()) return;
  waiting = [...new Set([...greetings(isReturn), ...waiting])];
  if (!isUnderWay) goOn();
}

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

/** Greets with a view; false for one that is still to be made. */
export function greetWith(view: PlainView, next: () => void): boolean {
  if (!hasPrefab(view)) return false;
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
