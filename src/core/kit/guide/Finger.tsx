import { Component, Skeleton, stage } from "#engine";

const scale = 1.4;
/** How far the hand reaches to the right of its fingertip, and below it. */
const reach = 130;

/** A tapping hand. Near the screen's right or lower edge it comes from the other side, so that it stays in view. */
export class Finger extends Component {
  override render() {
    return <Skeleton src="spine/common/finger" animation="tap" scale={scale} />;
  }

  override lateUpdate() {
    const { node } = this;
    const { x, y } = node.toWorld();
    node.scaleX = x > stage.width - reach ? -scale : scale;
    node.scaleY = y < reach ? -scale : scale;
  }
}
