import { Component, Ended, guard, stopTweens, tween, use } from "#engine";
import { playerState, Served, Shows } from "../data/served.ts";
import { EventCenter, type Handlers } from "../EventCenter.ts";
import type { Views } from "../feature.ts";
import { arrivalOf } from "../net/arrival.ts";
import { services } from "../plugins.ts";
import { DialogAction } from "./DialogAction.ts";
import type { UIView } from "./UIView.tsx";

type Call = (() => void) | null;

/**
 * The base of every dialog and panel. A view fills itself in `draw` from `data` and the player record: at each opening,
 * and again whenever what it shows has been read anew. What happens only at an opening belongs into `onOpen`, which
 * comes first. A view that takes data names its entry in `Views`: `extends BaseView<"ComAlert">`.
 *
 * A child "effectNode" pops up on opening; otherwise a child "View" with a `DialogAction` plays that effect.
 */
export abstract class BaseView<Name extends keyof Views = never> extends Component {
  /** What the caller of `showView` handed over. */
  data!: Views[Name];
  openCall: Call = null;
  closeCall: Call = null;
  /** The stack that has opened it, and its name there, by which it is closed. */
  stack?: UIView;
  viewName = "";
  #callback: Call = null;
  #completeEnd: Call = null;
  #isStarted = false;
  #isEntering = false;
  #shown: Shows | null = null;
  /** The rest of a closing that is under way, or was requested during the opening effect. */
  #closing: Call = null;

  /** The record that it draws, if that is neither its data nor the player's state. */
  readonly record?: Pick<Served, "version">;
  /** Its event listeners, registered while it is open. */
  readonly handlers: Handlers = {};
  /** Shows the advert banner under it while it is open. */
  readonly hasBanner: boolean = false;

  registerEvent() {
    EventCenter.onEvents(this.handlers, this);
  }

  removeEvent() {
    EventCenter.offEvents(this.handlers, this);
  }

  onOpen() {}
  /** Must be repeatable: it keeps the chosen tab, the scroll position and what the player has typed. */
  draw?(): void;
  onInitComplelte() {}
  onEffectComplete() {}
  onCloseBefore() {}
  onClose() {}

  /** Closes and destroys the view. */
  close() {
    this.stack?.destroyView(this.viewName);
  }

  /** Closes the view and keeps it for its next opening. */
  hide() {
    this.stack?.hideView(this.viewName);
  }

  override start() {
    this.#isStarted = true;
    this.enter([() => this.onInitComplelte(), this.#callback]);
  }

  openBaseView(opened: () => void, effectDone: () => void) {
    this.#callback = opened;
    this.#completeEnd = effectDone;
    if (this.#isStarted) this.enter([opened, () => this.onInitComplelte()]);
  }

  /** Every step runs even if one throws: the screen is covered until the last. */
  private enter(last: Call[]) {
    this.#isEntering = true;
    const fill = () => {
      const filled = this.closeIfThrows(() => {
        const opened: unknown = this.onOpen();
        this.draw?.();
        this.keepFresh();
        return opened;
      });
      if (this.hasBanner) services.showBanner?.();
      return filled;
    };
    const steps = [() => this.registerEvent(), fill, () => this.onViewEffect(), this.openCall, ...last];
    for (const step of steps) if (step) guard(step);
    this.#isEntering = false;
    this.endClosing();
  }

  /** Goes over to another reply, such as that of another tab. */
  protected turnTo(data: Views[Name]) {
    this.data = data;
    this.draw?.();
    this.keepFresh();
  }

  /** Draws the view again when its data, its record, or else the player's state has been read anew. */
  private keepFresh() {
    if (!this.draw) return;
    const data = this.data as object | null | undefined;
    const source = arrivalOf(data)?.source;
    const record = source
      ? new Served(source.path, source.params, data as object)
      : ((this.record as Served | undefined) ?? playerState);
    const draw = (reply: object) => {
      if (source) this.data = reply as Views[Name];
      this.draw?.();
    };
    this.#shown ??= this.node.addComponent(use(Shows));
    this.#shown.follow(record, draw);
  }

  private async closeIfThrows(step: () => unknown) {
    try {
      await step();
    } catch (error) {
      if (!(error instanceof Ended)) this.stack?.dropBroken(this.viewName);
      throw error;
    }
  }

  /** `closed` is called at the end; at once when there is no closing effect to play. */
  closeBaseView(closed: () => void, atOnce = false) {
    const rest = () => {
      if (this.#isStarted) {
        if (this.hasBanner) guard(() => services.destroyBanner?.());
        guard(() => this.onClose());
        guard(() => this.removeEvent());
      }
      const { closeCall } = this;
      if (closeCall) guard(closeCall);
      closed();
    };
    guard(() => this.onCloseBefore());
    this.#closing = rest;
    if (this.#isEntering) return;
    const isSeen = this.#isStarted && this.node.activeInTree && !atOnce;
    const action = isSeen ? this.dialogAction : null;
    if (action) action.effectOut(() => this.#closing === rest && this.endClosing());
    else this.endClosing();
  }

  /** Finishes a closing that is under way. */
  endClosing() {
    const closing = this.#closing;
    this.#closing = null;
    closing?.();
  }

  private get dialogAction() {
    return this.node.find("View")?.getComponent(DialogAction) ?? null;
  }

  protected onViewEffect() {
    const completeEnd = this.#completeEnd;
    const done = () => {
      guard(() => this.closeIfThrows(() => this.onEffectComplete()));
      completeEnd?.();
    };
    const body = this.node.find("effectNode");
    if (body) {
      stopTweens(body);
      body.scale = 0.6;
      tween(body).to(0.3, { scale: 1 }, "backOut").call(done).start();
    } else if (this.dialogAction) this.dialogAction.effectIn(done);
    else done();
  }
}
