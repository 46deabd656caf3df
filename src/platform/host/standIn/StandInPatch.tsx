import { Caption } from "#core/kit/index.ts";
import { type Node, Sprite, stage } from "#engine";
import type { HostBanner, HostPlace } from "../MiniGameHost.ts";

/** The width of the screen in the host's points. */
export const screenWidth = 375;

/** A banner or button that the host draws over the game. */
export class StandInPatch implements HostBanner {
  readonly style;
  private node: Node;

  constructor(label: string, { left, top, width, height }: HostPlace, onTap?: () => void) {
    this.style = { left, top, realWidth: width, realHeight: height };
    const scale = stage.width / screenWidth;
    this.node = stage.root.add(
      <Sprite name="HostPatch" src="image/kit/row_grey" size={[width * scale, height * scale]} order={3} active={false}>
        <Caption string={label} />
      </Sprite>,
    );
    if (!onTap) return;
    // A button without text is invisible, and the game's own button below it still counts as uncovered.
    this.node.opacity = 0;
    this.node.onTouch({ swallow: false, end: onTap });
  }

  show() {
    const { left, top, realWidth, realHeight } = this.style;
    const scale = stage.width / screenWidth;
    this.node.x = (left + realWidth / 2) * scale;
    this.node.y = stage.height - (top + realHeight / 2) * scale;
    this.node.active = true;
  }

  hide() {
    this.node.active = false;
  }

  destroy() {
    this.node.destroy();
  }

  /** Its size is known at once. */
  onResize(listener: () => void) {
    listener();
  }

  onError() {}
}
