import { type Node, tween } from "#engine";

/** Shows a hidden button with a scale-in. */
export function growIn(button: Node) {
  Object.assign(button, { active: true, scale: 0.5 });
  tween(button).to(0.3, { scale: 1 }, "backInOut").start();
}
