import { DrawMode } from "../draw/drawModes.ts";
import { isTap, reachableAt, type Touch, type TouchListener } from "../input/touch.ts";
import { Component } from "../scene/component.ts";
import { Signal } from "../signal.ts";
import { guard } from "../time/clock.ts";
import { type Easing, type Tween, tween } from "../time/tween.ts";
import { comesTooSoon, isRepeat, meaningOf, noteAnswer } from "./quickTaps.ts";

/** Emitted for every tap on any button, so that one listener can play the sound. */
export const buttonTapped = new Signal<[button: Button]>();

/** Touches that a button has taken: of nested buttons, as in a tappable row, only the inner one fires. */
const taken = new WeakSet<Touch>();

/** Makes its node tappable; it shrinks while pressed. When not `enabled` it ignores touches. */
export class Button extends Component {
  onClick: (() => void) | null = null;
  /** Called after a long press of `holdTime` seconds; the release is then not a tap. */
  onHold: (() => void) | null = null;
  holdTime = 0.5;
  /** Called for a tap while it is not interactable, to say why. */
  onRefuse: (() => void) | null = null;
  /** The sound of a tap; null is silent, undefined the default. */
  sound: string | null | undefined = undefined;
  /** How much smaller the pressed node is; 1 keeps its size. */
  pressedScale = 0.92;
  /** False lets the touch also reach the nodes behind, such as a draggable map. */
  swallow = true;
  private _interactable = true;
  private greyness: DrawMode | null = null;
  /** The touch being tracked. */
  private finger: Touch | null = null;
  /** The touch that was on it when its node went. */
  private lost: Touch | null = null;
  /** A touch that has begun while it was not interactable. */
  private refused: Touch | null = null;
  private isPressed = false;
  /** What a tap would have done when the finger came down. */
  private meaning = "";

  /** A non-interactable button is grey and only shivers at a touch, but still blocks the nodes behind it. */
  get interactable() {
    return this._interactable;
  }
  set interactable(value: boolean) {
    this._interactable = value;
    if (!value) this.drop();
    this.showState();
  }

  override attach(node: Component["node"]) {
    super.attach(node);
    const listener: TouchListener = {
      start: (touch) => this.take(touch),
      move: (touch) => touch === this.finger && this.press(this.isOver(touch)),
      end: (touch) => {
        if (touch === this.refused) return this.refuse(touch);
        if (touch !== this.finger) return;
        const { isPressed } = this;
        this.drop();
        if (!isPressed || !this.isOver(touch) || meaningOf(node) !== this.meaning) return;
        noteAnswer(touch, this.meaning);
        this.click();
      },
      cancel: (touch) => {
        if (touch === this.finger) this.drop();
        else if (touch === this.lost && !node.isValid) this.handOver(touch);
      },
      swallow: () => this.swallow,
      hit: (place) => this.enabled && node.hit(place),
    };
    node.onTouch(listener);
    this.showState();
  }

  override onDisable() {
    this.lost = this.isPressed ? this.finger : null;
    this.drop();
    this.motion?.stop();
    this.node.squeeze = 1;
  }

  click() {
    buttonTapped.emit(this);
    // An async handler's failure would escape the touch's own guard.
    guard(() => this.onClick?.(), this.node);
  }

  private isOver(touch: Touch) {
    return this.node.hit(touch) || isTap(touch);
  }

  private take(touch: Touch) {
    if (taken.has(touch)) return;
    if (this.swallow) taken.add(touch);
    if (!this._interactable) {
      this.refused = touch;
      return this.shiver();
    }
    if (this.finger) return;
    this.meaning = meaningOf(this.node);
    touch.isStray = comesTooSoon(this.node, touch, this.meaning);
    if (touch.isStray) return;
    this.finger = touch;
    this.press(true);
    if (this.onHold) this.scheduleOnce(this.hold, this.holdTime);
  }

  /** A reply may draw a list anew under the finger: the button that does the same there goes on with the touch. */
  private handOver(touch: Touch) {
    const next = reachableAt(touch).find(({ node }) => node.getComponent(Button));
    if (next && isTap(touch) && meaningOf(next.node) === this.meaning) touch.restart(touch);
  }

  private refuse(touch: Touch) {
    this.refused = null;
    // The second tap of a double tap was meant for what the first has used up.
    if (isTap(touch) && !isRepeat(touch)) guard(() => this.onRefuse?.(), this.node);
  }

  private hold = () => {
    if (!this.isPressed) return;
    this.drop();
    this.onHold?.();
  };

  private drop() {
    this.finger = null;
    this.unschedule(this.hold);
    this.press(false);
  }

  private press(isPressed: boolean) {
    if (isPressed === this.isPressed) return;
    this.isPressed = isPressed;
    if (isPressed) this.move([0.06, this.pressedScale, "linear"]);
    else this.move([0.18, 1, "backOut"]);
  }

  private shiver() {
    this.move(...[0.88, 1.1, 0.92, 1.05, 1].map((squeeze) => [0.08, squeeze, "sineInOut"] as const));
  }

  private motion: Tween<{ squeeze: number }> | null = null;

  /** Separate from the node's own tweens, so that stopping those does not stop this one. */
  private move(...steps: (readonly [seconds: number, squeeze: number, easing: Easing])[]) {
    this.motion?.stop();
    const { node } = this;
    const state = { squeeze: node.squeeze };
    const show = () => {
      node.squeeze = state.squeeze;
    };
    this.motion = tween(state);
    for (const [seconds, squeeze, easing] of steps) this.motion.to(seconds, { squeeze }, easing, show);
    this.motion.start();
  }

  private showState() {
    if (!this.node?.isValid || this._interactable === !this.greyness) return;
    if (this.greyness) this.node.view.removeEffect(this.greyness);
    this.greyness = this._interactable ? null : new DrawMode("grey");
    if (this.greyness) this.node.view.addEffect(this.greyness);
  }
}
