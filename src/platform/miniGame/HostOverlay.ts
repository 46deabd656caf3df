import { Global } from "#core/state/Global.ts";
import { Component, stage } from "#engine";
import { reachableAt } from "#engine/input/touch.ts";
import type { HostButton, HostPlace } from "../host/MiniGameHost.ts";

const rim = 5;

/**
 * Keeps a button of the host over its node. The host draws above every view, so the button hides while
 * anything covers the node. Add it once the node has stopped moving; the button ends with the node.
 */
export class HostOverlay extends Component {
  create: (place: HostPlace) => HostButton | undefined = () => undefined;
  private button?: HostButton;
  private isShown = true;

  override onLoad() {
    const { x, y, width, height } = this.node.worldBox;
    const { screenWidth, screenHeight } = Global.WxSystemInfo;
    const across = screenWidth / stage.width;
    const down = screenHeight / stage.height;
    this.button = this.create({
      left: (x - rim) * across,
      top: (stage.height - y - height - rim) * down,
      width: (width + 2 * rim) * across,
      height: (height + 2 * rim) * down,
    });
    this.button?.show();
  }

  override update() {
    const { node, button } = this;
    if (!button) return;
    const isFree = reachableAt(node.toWorld()).some((reached) => reached.node === node);
    if (isFree === this.isShown) return;
    this.isShown = isFree;
    if (isFree) button.show();
    else button.hide();
  }

  override onDestroy() {
    this.button?.destroy();
  }
}
