import { Component, type Node, Skeleton, type Vec2 } from "#engine";
import { EventCenter, type Handlers } from "../../EventCenter.ts";
import { EventConst } from "../../tables/EventConst.ts";
import type { ViewType } from "../../tables/ViewType.ts";
import { UIView } from "../../view/UIView.tsx";

interface Aim {
  ViewType: ViewType;
  Parent: Node;
  Position: Vec2;
}

/** The finger that shows what to tap next, wherever it is asked to. There is only one, and it goes with what it is on. */
export class FingerItem extends Component {
  private finger: Node | null = null;

  private readonly handlers: Handlers = {
    [EventConst.GotoAimFinger]: this.show,
    [EventConst.EndGotoAimFinger]: this.hide,
  };

  override onLoad() {
    EventCenter.onEvents(this.handlers, this);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
    this.hide();
  }

  private show({ ViewType: view, Parent, Position }: Aim) {
    if (!UIView._ins.getView(view)) return;
    this.hide();
    this.finger = Parent.add(
      <Skeleton name="FingerItem" src="spine/common/finger" animation="tap" scale={1.4} {...Position} />,
    );
  }

  private hide() {
    if (this.finger?.isValid) this.finger.destroy();
    this.finger = null;
  }
}
