import { Component, tween } from "#engine";
import { DialogAction } from "./DialogAction.ts";
import { UIView } from "./UIView.tsx";

type Call = (() => void) | null;

/**
 * The base of every dialog and panel. A view fills itself in `onOpen` from `data`, joins events in `registerEvent` and
 * leaves them in `removeEvent`; each opening, also of a view that was only hidden, runs them anew.
 *
 * A child "effectNode" pops up on opening; otherwise a child "View" with a `DialogAction` moves as that tells.
 */
export abstract class BaseView<Data = unknown> extends Component {
  /** What the caller of `showView` handed over. */
  data!: Data;
  openCall: Call = null;
  closeCall: Call = null;
  /** The view's name in the view table, by which it is closed. */
  viewName = "";
  private opened: Call = null;
  private effectDone: Call = null;
  private isStarted = false;

  registerEvent() {}
  removeEvent() {}
  onOpen() {}
  onInitComplelte() {}
  onEffectComplete() {}
  onCloseBefore() {}
  onClose() {}

  /** Closes the view for good. */
  close() {
    UIView._ins.destroyView(this.viewName);
  }

  override start() {
    this.isStarted = true;
    this.enter();
    this.onInitComplelte();
    this.opened?.();
  }

  openBaseView(opened: () => void, effectDone: () => void) {
    this.opened = opened;
    this.effectDone = effectDone;
    if (!this.isStarted) return;
    this.enter();
    opened();
    this.onInitComplelte();
  }

  private enter() {
    this.registerEvent();
    this.onOpen();
    this.onViewEffect();
    this.openCall?.();
  }

  closeBaseView(closed: () => void) {
    this.onCloseBefore();
    const end = () => {
      this.onClose();
      this.removeEvent();
      this.closeCall?.();
      closed();
    };
    const action = this.dialogAction;
    if (action) action.effectOut(end);
    else end();
  }

  private get dialogAction() {
    return this.node.find("View")?.getComponent(DialogAction) ?? null;
  }

  protected onViewEffect() {
    const done = () => {
      this.onEffectComplete();
      this.effectDone?.();
    };
    const body = this.node.find("effectNode");
    if (body) {
      body.scale = 0.6;
      tween(body).to(0.3, { scale: 1 }, "backOut").call(done).start();
    } else if (this.dialogAction) this.dialogAction.effectIn(done);
    else done();
  }
}
