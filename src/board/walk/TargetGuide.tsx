/*
 * Builds a hidden ring under an arrow that bobs between 120 and 142 every 0.7 s; whoever receives
 * the node through `ref` switches it on.
 */
import { Node, Sprite, tween } from "#engine";

/** Marks the cell on which the figure will end. */
export function TargetGuide({ ref }: { ref: (node: Node) => void }) {
  const arrow = <Sprite src="image/dice/target_arrow" y={120} />;
  tween(arrow).to(0.35, { y: 142 }, "sineOut").to(0.35, { y: 120 }, "sineIn").repeat().start();
  const guide = (
    <Node name="TargetGuide" active={false}>
      <Sprite src="image/dice/target_ring" y={8} />
      {arrow}
    </Node>
  );
  ref(guide);
  return guide;
}
