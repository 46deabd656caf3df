import { Global } from "#core/data/Global.ts";
import { EventCenter } from "#core/EventCenter.ts";
import { MapScale } from "#core/kit/MapScale.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { isTap, type Node, stage, type Touch, type Tween, tween, type Vec2 } from "#engine";
import { isOpening } from "../guideSteps.ts";

/** A look at something from near by, asked for by the view that tells of it. */
export interface CloseUp {
  /** A place on the stage. */
  pos: Vec2;
  /** From there to what comes to the middle of the screen. */
  offset?: Vec2;
  /** Stays where it is while the island grows. */
  target?: Node | null;
  /** Told, before the island grows, how many times as large everything will be. */
  callback?: ((ratio: number) => void) | null;
}

const closeUpScale = 1.8;

/** The player's eye over the island. It follows the fingers, goes to what views want to show, and tells of taps. */
export class IslandScale extends MapScale {
  override maxScale = 1.6;
  protected override smallest = 0.8;
  private scaleBeforeOpenLevelUp: number | null = null;
  private closeUp: Tween<object> | null = null;
  private wayBack: Tween<object> | null = null;
  private listeners = [
    [EventConst.IslandFocusBuild, this.islandFocus],
    [EventConst.OpenLevelUpFocus, this.openLevelUpFocus],
    [EventConst.OpenLevelUpFocusAction, this.openLevelUpFocusAction],
    [EventConst.SaveIslandScale, this.saveIslandScale],
    [EventConst.CloseLevelUpFocusAction, this.closeLevelUpFocusAction],
  ] as const;

  override onLoad() {
    super.onLoad();
    this.node.onTouch({ start: (touch) => this.tell(EventConst.clickMapStart, touch) });
    for (const [name, handler] of this.listeners) EventCenter.onEvent(name, handler, this);
  }

  override onDestroy() {
    for (const [name, handler] of this.listeners) EventCenter.offEvent(name, handler, this);
  }

  // --- Fingers ---

  /** Out of the player's hands while a view covers the island or shows something on it. */
  protected override get isLocked() {
    return Global.islandScaleLock || Boolean(this.closeUp?.isRunning || this.wayBack?.isRunning);
  }

  /** A guide lets the finger through to what is to be tapped, and that must stay in its place. */
  private get isGuided() {
    return UIView._ins.isShow(ViewType.NewGuideNode);
  }

  protected override drag(step: Vec2, touch: Touch) {
    if (!this.isGuided) super.drag(step, touch);
  }

  protected override zoomBy(factor: number, middle: Vec2) {
    if (!this.isGuided) super.zoomBy(factor, middle);
  }

  protected override tap(touch: Touch) {
    if (!this.getIsMoving() && isTap(touch)) this.tell(EventConst.clickMapEnd, touch);
  }

  private tell(event: EventConst, { x, y }: Vec2) {
    if (!this.isLocked) EventCenter.dispatchEvent(event, { x, y });
  }

  // --- Looking at things ---

  /** Brings a place on the stage to the middle; while the game opens, slowly. */
  private islandFocus(point: Vec2) {
    if (isOpening()) this.focusTo(point, 3, undefined, "sineInOut");
    else this.focusTo(point, 0.6, undefined, "sineIn");
  }

  private openLevelUpFocus({ pos, time = 0.4 }: { pos: Vec2; time?: number }) {
    this.focusTo(pos, time, undefined, "cubicOut");
  }

  private saveIslandScale() {
    this.scaleBeforeOpenLevelUp = this.map.scale;
  }

  private openLevelUpFocusAction({ pos, offset = { x: 0, y: 0 }, target, callback }: CloseUp) {
    const { map } = this;
    const from = map.scale;
    const pivot = map.toLocal(target?.toWorld() ?? pos);
    const eye = { scale: from };
    const middle = { x: pos.x + offset.x, y: pos.y + offset.y };
    EventCenter.dispatchEvent(EventConst.OpenLevelUpFocus, { pos: middle, time: 0.2 });
    this.closeUp?.stop();
    this.wayBack?.stop();
    this.closeUp = tween(eye, this)
      .delay(0.2)
      .call(() => callback?.(closeUpScale / from))
      .to(Math.max(0.1, closeUpScale - from), { scale: closeUpScale }, "backOut", () => this.zoomStep(pivot, eye.scale))
      .start();
  }

  /** Several parts of one view may ask for it. */
  private closeLevelUpFocusAction() {
    const { map, scaleBeforeOpenLevelUp: scale } = this;
    this.closeUp?.stop();
    if (scale === null || Math.abs(map.scale - scale) < 0.01 || this.wayBack?.isRunning) return;
    const pivot = map.toLocal(stage.centre);
    const eye = { scale: map.scale };
    this.wayBack = tween(eye, this)
      .to(0.3, { scale }, "sineIn", () => this.zoomStep(pivot, eye.scale))
      .start();
  }
}
