import { type Node, type Tween, tween } from "#engine";

/** Gives way under its own weight, with its foot staying where it is. */
function settle(arriving: Tween<Node>, { y, height, anchorY }: Node) {
  const sunk = y - height * anchorY * 0.1;
  return arriving.to(0.15, { scaleY: 0.9, y: sunk }, "sineIn").to(0.15, { scaleY: 1, y }, "sineOut");
}

/** Lets a new thing fall into its place. */
export function dropIn(node: Node, landed: () => void, settled: () => void) {
  const { y } = node;
  const falling = tween(node).to(0.3, { y, opacity: 255 }, "sineIn").call(landed);
  settle(falling, node).call(settled).start();
  Object.assign(node, { active: true, opacity: 80, y: y + 100 });
}

/** Lets a thing grow in its place that has changed its looks. */
export function growIn(node: Node) {
  const growing = tween(node).to(0.3, { scale: 1, opacity: 255 }, "sineIn");
  settle(growing, node).start();
  Object.assign(node, { active: true, opacity: 80, scale: 0.5 });
}
