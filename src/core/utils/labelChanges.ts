import { type Label, stopTweens, tween } from "#engine";

const [steps, stepSeconds, swellSeconds] = [5, 0.1, 0.2];

/** How long `countLabel` takes. */
export const countSeconds = steps * stepSeconds + swellSeconds;

/** The label swells, runs half the way to the new value in tenths, and shrinks onto it. Equal values change nothing. */
export function countLabel(label: Label, from: number, to: number, format: (value: number) => string) {
  if (from === to) return;
  const { node } = label;
  const tenth = Math.floor((1e6 * (to - from)) / 10) / 1e6;
  stopTweens(node);
  tween(node).to(swellSeconds, { scale: 1.1 }).start();
  const count = tween(node);
  for (let step = 1; step <= steps; step++) {
    count.call(() => (label.string = format(from + step * tenth))).delay(stepSeconds);
  }
  count
    .to(swellSeconds, { scale: 1 })
    .call(() => (label.string = format(to)))
    .start();
}

/** The label folds away, and comes back with another text. */
export function flipLabel(label: Label, text: string) {
  tween(label.node)
    .to(0.2, { scaleY: 0 })
    .call(() => (label.string = text))
    .to(0.1, { scaleY: 1 })
    .start();
}
