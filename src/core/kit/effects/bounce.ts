import { type Node, tween } from "#engine";

/** Draws the eye to a node, for instance to the button that a tap has missed. */
export function bounce(node: Node) {
  const state = { squeeze: 1 };
  const show = () => {
    node.squeeze = state.squeeze;
  };
  tween(state)
    .to(0.12, { squeeze: 1.25 }, "sineOut", show)
    .to(0.2, { squeeze: 1 }, "sineInOut", show)
    .to(0.12, { squeeze: 1.15 }, "sineOut", show)
    .to(0.3, { squeeze: 1 }, "backOut", show)
    .start();
}
