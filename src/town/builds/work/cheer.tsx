/*
 * Shows three cheering people in front of a building: they fade in, stay for two seconds, fade out
 * and are destroyed, 2.6 seconds in all.
 */
import { Node, Skeleton, tween, type Vec2 } from "#engine";

/** Cheering townspeople in front of a new building. */
export function cheer(parent: Node | undefined, at: Vec2) {
  const people = [-100, 0, 100].map((x, index) => (
    <Skeleton src="spine/person" skin={String(index + 2)} animation="cheer" x={x} y={index % 2 ? -14 : 0} />
  ));
  const crowd = (
    <Node x={at.x} y={at.y} opacity={0}>
      {people}
    </Node>
  );
  parent?.add(crowd);
  tween(crowd)
    .to(0.2, { opacity: 255 })
    .delay(2)
    .to(0.4, { opacity: 0 })
    .call(() => crowd.destroy())
    .start();
}
