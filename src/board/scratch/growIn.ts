import { type Node, tween } from "#engine";

/** Shows a button that has been waiting for its turn. */
export function growIn(button: Node) {
  Object.assign(button, { active: true, scale: 0.5 });
  tween(button).to(0.3, { scale: 1 }, "backInOut").start();
}
