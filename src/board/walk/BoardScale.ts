import { MapScale } from "#core/kit/map/MapScale.ts";
import type { Node } from "#engine";
import { scaleMapCnt } from "../model/DiceProxy.ts";

/** How quickly the camera catches up with its target. */
const haste = 7;
/** The camera aims below its target, because the buttons cover the lower part of the map. */
const before = { x: 0, y: -90 };

/** The board's camera. Fingers move it but never zoom; during a walk it glides after the figure. */
export class BoardScale extends MapScale {
  override maxScale = scaleMapCnt;
  override isInitial = true;
  private target: Node | null = null;

  override onLoad() {
    super.onLoad();
    this.setIsLockScale(true);
  }

  glideAfter(target: Node) {
    this.target = target;
  }

  /** Centres on a node, and stops following. */
  lookAt(target: Node, seconds = 0) {
    this.target = null;
    this.focusTo(target.toWorld(before), seconds);
  }

  override update(seconds: number) {
    super.update(seconds);
    const { target, map } = this;
    if (!target?.isValid) return;
    const { x, y } = this.getFocusPosition(target.toWorld(before));
    const share = 1 - Math.exp(-haste * seconds);
    map.position = { x: map.x + (x - map.x) * share, y: map.y + (y - map.y) * share };
  }
}
