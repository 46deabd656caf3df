import { Component, type Rect, Skeleton, stage, type Vec2 } from "#engine";

const scale = 1.2;
/** How far the hand reaches to the right of its fingertip, and below it. */
const reach = 115;

/** The point of a target at which the hand hides neither its caption nor its price. */
export function tipAt({ x, y, width, height }: Rect, isFromAbove = false): Vec2 {
  const room = Math.min(0.38 * height, 40);
  const middle = y + height / 2;
  if (isFromAbove) return { x: x + width / 2, y: middle + room };
  const isLow = middle < reach;
  return { x: x + width / 2, y: isLow ? Math.min(middle + room, reach - 1) : Math.max(middle - room, reach) };
}

/** A tapping hand. Near the screen's right or lower edge it comes from the other side, so that it stays in view. */
export class Finger extends Component {
  isFromAbove = false;

  override render() {
    return <Skeleton src="spine/common/finger" animation="tap" scale={scale} />;
  }

  override lateUpdate() {
    const { node } = this;
    const { x, y } = node.toWorld();
    node.scaleX = x > stage.width - reach ? -scale : scale;
    node.scaleY = this.isFromAbove || y < reach ? -scale : scale;
  }
}
