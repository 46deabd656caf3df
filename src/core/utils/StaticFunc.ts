import { clamp, type Label, type Node, type ProgressBar, stopTweens, tween } from "#engine";
import { countUp } from "./countUp.ts";

/** Deep copies of records and lists. */
export const deepClone = <T>(value: T): T => structuredClone(value);

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === "object" && value !== null && !Array.isArray(value);

/** Merges a reply into a model. Keys that the model lacks are ignored; lists are replaced whole. */
export function copyObject(target: object | null | undefined, source: unknown) {
  if (!target || !isRecord(source)) return;
  for (const [key, value] of Object.entries(source)) {
    if (!Object.hasOwn(target, key)) continue;
    const held: unknown = Reflect.get(target, key);
    if (isRecord(held)) copyObject(held, value);
    else Reflect.set(target, key, value);
  }
}

/** Lets a label count evenly from one number to another. */
export function labelNumberAction(
  label: Label,
  from: number,
  to: number,
  seconds: number,
  done?: () => void,
  decimals = 0,
  step?: (value: number) => void,
) {
  if (Number.isNaN(from)) return;
  countUp(label, from, to, String, { seconds, decimals, easing: "linear", pause: 0, step, done });
}

/** Moves a bar to a value. With `dropAtOnce` a lower value is set without animation, as for a new level. */
export function ProgressAction(bar: ProgressBar, value: number, seconds: number, dropAtOnce = false) {
  const progress = clamp(value, 0, 1);
  stopTweens(bar.node);
  if (dropAtOnce && progress < bar.progress) bar.progress = progress;
  else tween(bar).to(seconds, { progress }).start();
}

/** Lets a tip pop up, or shrink away. */
export function actTip(node: Node, show = true, done?: () => void) {
  if (!node.isValid) return;
  stopTweens(node);
  node.active = true;
  node.scale = show ? 0 : 1;
  tween(node)
    .to(0.3, { scale: show ? 1 : 0 }, show ? "backOut" : "sineIn")
    .set({ active: show })
    .call(() => done?.())
    .start();
}
