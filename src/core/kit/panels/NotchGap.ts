import { Global } from "#core/state/Global.ts";
import { Component, stage, Widget } from "#engine";

/** The height that a notch takes from what hangs at the upper edge. */
export const notchGap = 80;

/** Adds to its node's margins on a screen with a notch, also when the device is turned later. */
export class NotchGap extends Component {
  top = notchGap;
  bottom = 0;
  private isAdded = false;

  override onEnable() {
    stage.resized.on(this.fit);
    this.fit();
  }

  override onDisable() {
    stage.resized.off(this.fit);
  }

  private fit = () => {
    if (this.isAdded === Global.isNotchMobile) return;
    this.isAdded = Global.isNotchMobile;
    const { margins } = this.node.getComponent(Widget)!;
    const sign = this.isAdded ? 1 : -1;
    margins.top! += sign * this.top;
    if (this.bottom) margins.bottom! += sign * this.bottom;
  };
}
