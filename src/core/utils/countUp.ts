import { clock, type Easing, type Label, tween } from "#engine";

interface Count {
  seconds?: number;
  decimals?: number;
  easing?: Easing;
  /** The least time between two numbers, in milliseconds: each one redraws the text. */
  pause?: number;
  /** Called with every number that is shown. */
  step?: (value: number) => void;
  done?: () => void;
}

const running = new WeakMap<Label, { stop(): void }>();

/** A count pauses while its label is hidden, and would go on to its old number. */
export const stopCount = (label: Label) => running.get(label)?.stop();

/** Lets a label count from one number to another; it replaces a count that is still running. */
export function countUp(
  label: Label,
  from: number,
  to: number,
  format: (value: number) => string,
  { seconds = 0.6, decimals = 0, easing = "quadOut", pause = 40, step, done }: Count = {},
) {
  stopCount(label);
  label.string = format(from);
  const counter = { value: from };
  const unit = 10 ** decimals;
  let shownAt = clock.now;
  const show = () => {
    if (counter.value !== to && clock.now - shownAt < pause) return;
    shownAt = clock.now;
    const value = counter.value === to ? to : Math.floor(counter.value * unit) / unit;
    label.string = format(value);
    step?.(value);
  };
  const count = tween(counter, label).to(seconds, { value: to }, easing, show);
  running.set(label, count.call(() => done?.()).start());
}
