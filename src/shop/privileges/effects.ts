import { type Node, stopTweens, tween } from "#engine";

/** Lets a part grow and fade in after a delay. */
export function popIn(node: Node, delay: number, from = 0.6) {
  stopTweens(node);
  Object.assign(node, { scale: from, opacity: 0 });
  tween(node).delay(delay).to(0.3, { scale: 1, opacity: 255 }, "backOut").start();
  return node;
}

/** Slides a part whose place is x = 0 in from a side, or out to it. */
export function slide(node: Node, side: number, isIn: boolean, delay: number, done?: () => void) {
  const [outside, inside] = [
    { x: side, opacity: 0 },
    { x: 0, opacity: 255 },
  ];
  stopTweens(node);
  tween(Object.assign(node, isIn ? outside : inside))
    .delay(delay)
    .to(0.2, isIn ? inside : outside, isIn ? "backOut" : "backIn")
    .call(() => done?.())
    .start();
}
