import { type Node, type Tween, tween } from "#engine";

/** Squashes a node as it lands, keeping its base in place. */
function settle(arriving: Tween<Node>, { y, height, anchorY }: Node) {
  const sunk = y - height * anchorY * 0.1;
  return arriving.to(0.15, { scaleY: 0.9, y: sunk }, "sineIn").to(0.15, { scaleY: 1, y }, "sineOut");
}

/** Drops a new node into its place, and resolves when it stands still. `landed` is called as it touches the ground. */
export function dropIn(node: Node, landed = () => {}) {
  const { y } = node;
  const falling = tween(node).to(0.3, { y, opacity: 255 }, "sineIn").call(landed);
  const settled = settle(falling, node).played();
  Object.assign(node, { active: true, opacity: 80, y: y + 100 });
  return settled;
}

/** Scales a node in after its picture has changed. */
export function growIn(node: Node) {
  const growing = tween(node).to(0.3, { scale: 1, opacity: 255 }, "sineIn");
  settle(growing, node).start();
  Object.assign(node, { active: true, opacity: 80, scale: 0.5 });
}
