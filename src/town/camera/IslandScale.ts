import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { MapScale } from "#core/kit/map/MapScale.ts";
import { services } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { type Node, stage, type Tween, tween, type Vec2 } from "#engine";
import { isOpening } from "../guideSteps.ts";
import { getBuildFinishBuilds } from "../model/IslandProxy.ts";
import { outlookOn } from "./outlook.ts";

/** A view's request to zoom in on something. */
export interface CloseUp {
  /** A place on the stage. */
  pos: Vec2;
  /** From `pos` to the point that is brought to the middle of the screen. */
  offset?: Vec2;
  /** A node that keeps its screen position during the zoom. */
  target?: Node | null;
  /** Called before the zoom with its factor. */
  callback?: ((ratio: number) => void) | null;
}

const closeUpScale = 1.8;

declare module "#core/feature.ts" {
  interface Events {
    IslandFocusBuild: Vec2;
    OpenLevelUpFocus: { pos: Vec2; time?: number };
    OpenLevelUpFocusAction: CloseUp;
  }
}

/** The island's camera: pans and zooms by touch, runs the close-ups of views, and dispatches taps. */
export class IslandScale extends MapScale {
  override maxScale = 1.6;
  protected override smallest = 0.8;
  private scaleBeforeOpenLevelUp: number | null = null;
  /** A panel is open from saving the scale until it ends the close-up. */
  private hasPanel = false;
  /** While a panel covers the lower part of the screen, every focus keeps this offset. It is set anew on its return. */
  private focusOffset: Vec2 = { x: 0, y: 0 };
  private arrival: Tween<object> | null = null;
  /** The scale at which the arrival ends. */
  private restingScale = 1;
  private closeUp: Tween<object> | null = null;
  private wayBack: Tween<object> | null = null;
  private handlers: Handlers = {
    [EventConst.IslandFocusBuild]: this.islandFocus,
    [EventConst.OpenLevelUpFocus]: this.openLevelUpFocus,
    [EventConst.OpenLevelUpFocusAction]: this.openLevelUpFocusAction,
    [EventConst.SaveIslandScale]: this.saveIslandScale,
    [EventConst.CloseLevelUpFocusAction]: this.closeLevelUpFocusAction,
    // The panel makes room for an animation on the island.
    [EventConst.IslandHideBuildCreateView]: this.forgetOffset,
    [EventConst.IslandCloseTrashView]: this.forgetOffset,
  };

  override onLoad() {
    super.onLoad();
    this.node.onTouch({ start: ({ x, y }) => this.tell(EventConst.clickMapStart, { x, y }) });
    this.singleTouchCb = (place) => this.tell(EventConst.clickMapEnd, this.map.toWorld(place));
    EventCenter.onEvents(this.handlers, this);
  }

  override onDestroy() {
    EventCenter.offEvents(this.handlers, this);
  }

  /** Starts zoomed out on a newly drawn island, then zooms in on the site to build on and an open shop beside it. */
  arrive(site: Node) {
    const placeOf = (node: Node) => this.map.toLocal(node.toWorld());
    const shops = getBuildFinishBuilds()
      .map(({ id }) => site.parent?.find(`mainBuild${id}`))
      .filter((node) => node && node !== site)
      .map((node) => placeOf(node!));
    const { scale, middle } = outlookOn(placeOf(site), shops, this.minScale, this.defaultScaling);
    const aim = () => this.map.toWorld(middle);
    this.scaleMap(aim(), this.minScale);
    this.focusTo(aim());
    this.restingScale = scale;
    this.arrival = this.zoomTo(aim(), scale, 2.4, "cubicInOut").start();
    this.motion = this.arrival;
  }

  private tell(event: "clickMapStart" | "clickMapEnd", place: Vec2) {
    if (!this.isLocked) EventCenter.dispatchEvent(event, place);
  }

  /** Touches are ignored under a panel and during a close-up. */
  protected override get isLocked() {
    return Global.islandScaleLock || Boolean(this.closeUp?.isRunning || this.wayBack?.isRunning);
  }

  /** A guide's bright target must not move, but can still be tapped. */
  protected override get isFixed() {
    return this.isLocked || Boolean(services.isDimmed?.());
  }

  /** Brings a place on the stage to the middle; slowly during the opening scene. */
  private islandFocus({ x, y }: Vec2) {
    const point = { x: x + this.focusOffset.x, y: y + this.focusOffset.y };
    if (isOpening()) this.focusTo(point, 3, undefined, "sineInOut");
    else this.focusTo(point, 0.6, undefined, "sineIn");
  }

  private openLevelUpFocus({ pos, time = 0.4 }: { pos: Vec2; time?: number }) {
    this.focusTo(pos, time, undefined, "cubicOut");
  }

  private saveIslandScale() {
    this.hasPanel = true;
    // When one panel follows another, the scale that is being restored is still the player's own.
    if (this.wayBack?.isRunning) return;
    this.scaleBeforeOpenLevelUp = this.arrival?.isRunning ? this.restingScale : this.map.scale;
  }

  private openLevelUpFocusAction({ pos, offset = { x: 0, y: 0 }, target, callback }: CloseUp) {
    const { scale } = this.map;
    if (this.hasPanel) this.focusOffset = offset;
    // Without a panel nothing zooms back, so the scale must stay within the player's own range.
    const goal = this.hasPanel ? closeUpScale : this.maxScale;
    const grow = this.zoomTo(target?.toWorld() ?? pos, goal, Math.max(0.1, closeUpScale - scale), "backOut");
    this.openLevelUpFocus({ pos: { x: pos.x + offset.x, y: pos.y + offset.y }, time: 0.2 });
    this.wayBack?.stop();
    this.closeUp?.stop();
    this.closeUp = tween(this)
      .delay(0.2)
      .call(() => callback?.(closeUpScale / scale))
      .together(grow)
      .start() as Tween<object>;
  }

  private forgetOffset() {
    this.focusOffset = { x: 0, y: 0 };
  }

  /** May be called several times for one view. */
  private closeLevelUpFocusAction() {
    const { map, scaleBeforeOpenLevelUp: scale } = this;
    this.hasPanel = false;
    this.forgetOffset();
    this.closeUp?.stop();
    if (scale === null || Math.abs(map.scale - scale) < 0.01 || this.wayBack?.isRunning) return;
    this.wayBack = this.zoomTo(stage.centre, scale, 0.3, "sineIn").start();
  }
}
