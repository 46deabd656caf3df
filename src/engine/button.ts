import { Component } from "./component.ts";
import { greyFilter } from "./grey.ts";
import { distance } from "./math.ts";
import { Signal } from "./signal.ts";
import type { Touch } from "./touch.ts";
import { tapSlop } from "./touch.ts";
import { stopTweens, tween } from "./tween.ts";

/** Sent for every tap on any button, so that one place can answer it with a sound. */
export const buttonTapped = new Signal<[button: Button]>();

/** Makes its node tappable; it gives way while it is pressed. */
export class Button extends Component {
  onClick: (() => void) | null = null;
  /** The sound of a tap; null is silent, undefined the usual one. */
  sound: string | null | undefined = undefined;
  /** How much smaller the pressed node is; 1 keeps its size. */
  pressedScale = 0.92;
  private _interactable = true;
  private rest: { scaleX: number; scaleY: number } | null = null;
  private listener = {
    start: () => this.press(),
    move: (touch: Touch) => {
      if (!this.node.hit(touch) && distance(touch, touch.start) > tapSlop) this.release();
      else if (!this.rest) this.press();
    },
    end: (touch: Touch) => {
      const pressed = this.rest !== null;
      this.release();
      if (pressed && this._interactable && (this.node.hit(touch) || distance(touch, touch.start) < tapSlop))
        this.click();
    },
    cancel: () => this.release(),
  };

  /** A button that cannot be used is grey and takes no taps, but still covers what lies behind it. */
  get interactable() {
    return this._interactable;
  }
  set interactable(value: boolean) {
    if (value === this._interactable) return;
    this._interactable = value;
    if (!value) this.release();
    this.node.view.filters = value ? [] : greyFilter();
  }

  override attach(node: Component["node"]) {
    super.attach(node);
    node.onTouch(this.listener);
  }

  override onDisable() {
    this.release();
  }

  click() {
    buttonTapped.emit(this);
    this.onClick?.();
  }

  private press() {
    if (!this._interactable || this.rest) return;
    const { scaleX, scaleY } = this.node;
    this.rest = { scaleX, scaleY };
    tween(this.node)
      .to(0.06, { scaleX: scaleX * this.pressedScale, scaleY: scaleY * this.pressedScale })
      .start();
  }

  private release() {
    const { rest } = this;
    if (!rest) return;
    this.rest = null;
    stopTweens(this.node);
    if (this.node.activeInTree) tween(this.node).to(0.18, rest, "backOut").start();
    else Object.assign(this.node, rest);
  }
}
