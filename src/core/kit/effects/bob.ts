import { type Node, tween } from "#engine";

/** Moves a node up by `height` and down again for ever, each way in `seconds`. */
export function bob(node: Node, height: number, seconds = 0.5) {
  tween(node).by(seconds, { y: height }, "sineInOut").by(seconds, { y: -height }, "sineInOut").repeat().start();
}
