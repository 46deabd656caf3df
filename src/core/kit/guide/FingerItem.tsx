import { Component, type Node } from "#engine";
import { EventCenter, type Handlers } from "../../EventCenter.ts";
import { EventConst } from "../../tables/EventConst.ts";
import type { FingerAim } from "../../view/hands.ts";
import { UIView } from "../../view/UIView.tsx";
import { Finger } from "./Finger.tsx";

/** The finger that points at what to tap next. There is only one, and it is destroyed with its parent. */
export class FingerItem extends Component {
  private finger: Node | null = null;
  private aim: FingerAim | null = null;

  private readonly handlers: Handlers = {
    [EventConst.GotoAimFinger]: this.show,
    [EventConst.EndGotoAimFinger]: this.hide,
  };

  get isShow() {
    return this.finger?.activeInTree ?? false;
  }

  override onLoad() {
    EventCenter.onEvents(this.handlers, this);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
    this.hide();
  }

  private show(aim: FingerAim) {
    if (!UIView._ins.getView(aim.ViewType)) return;
    this.hide();
    this.aim = aim;
    // Empty margins keep it out of the parent's layout.
    const finger = <Finger name="FingerItem" margins={{}} />;
    this.finger = aim.Parent.add(finger);
    this.lateUpdate();
  }

  override lateUpdate() {
    const { finger, aim } = this;
    if (!finger || !aim) return;
    const place = finger.isValid ? aim.Position() : null;
    if (place) finger.position = place;
    else this.hide();
  }

  private hide() {
    if (this.finger?.isValid) this.finger.destroy();
    this.finger = null;
  }
}
