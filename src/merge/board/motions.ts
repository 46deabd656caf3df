import { type Node, stopTweens, tween } from "#engine";

/** Shakes a node that rests at x 0, to signal a refusal. */
export function shake(node: Node, reach: number) {
  node.x = 0;
  tween(node).to(0.02, { x: reach }).to(0.04, { x: -reach }).to(0.04, { x: reach }).to(0.02, { x: 0 }).start();
}

/** Ends a node's animations and returns it to its size and angle at rest. */
export function rest(node: Node, scale = 1) {
  stopTweens(node);
  node.scale = scale;
  node.angle = 0;
}
