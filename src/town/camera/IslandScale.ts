import { EventCenter, type Handlers } from "#core/EventCenter.ts";
import { MapScale } from "#core/kit/map/MapScale.ts";
import { Global } from "#core/state/Global.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { UIView } from "#core/view/UIView.tsx";
import { clamp, type Node, stage, type Tween, tween, type Vec2 } from "#engine";
import { isOpening } from "../guideSteps.ts";
import { getBuildFinishBuilds } from "../model/IslandProxy.ts";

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
/** So that the arrival always comes nearer. */
const leastZoom = 1.08;
/** What the buttons at the edges cover of the stage, both sides together. */
const buttons: Vec2 = { x: 190, y: 560 };
/** The side of the square that a shop fills on the map. */
const shopSize = 280;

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
  protected override moveOffset = 2;
  private scaleBeforeOpenLevelUp: number | null = null;
  /** A panel is open from saving the scale until it ends the close-up. */
  private hasPanel = false;
  /** While a panel covers the lower part of the screen, every focus keeps this offset. */
  private focusOffset: Vec2 = { x: 0, y: 0 };
  private arrival: Tween<object> | null = null;
  private arrivalScale = 1;
  private closeUp: Tween<object> | null = null;
  private wayBack: Tween<object> | null = null;
  private handlers: Handlers = {
    [EventConst.IslandFocusBuild]: this.islandFocus,
    [EventConst.OpenLevelUpFocus]: this.openLevelUpFocus,
    [EventConst.OpenLevelUpFocusAction]: this.openLevelUpFocusAction,
    [EventConst.SaveIslandScale]: this.saveIslandScale,
    [EventConst.CloseLevelUpFocusAction]: this.closeLevelUpFocusAction,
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

  /** Starts zoomed out on a newly drawn island, then zooms in on the site to build on and the open shop next to it. */
  arrive(site: Node) {
    const { place, scale } = this.outlookOn(site);
    const aim = () => this.map.toWorld(place);
    this.scaleMap(aim(), this.minScale);
    this.focusTo(aim());
    this.arrivalScale = scale;
    this.arrival = this.zoomTo(aim(), scale, 2.4, "cubicInOut").start();
    this.motion = this.arrival;
  }

  /** The place of the map to look at and how near, so that the site and the nearest open shop lie between the buttons. */
  private outlookOn(site: Node) {
    const { map, minScale, defaultScaling } = this;
    const placeOf = (node: Node) => map.toLocal(node.toWorld());
    const { x, y } = placeOf(site);
    const shops = getBuildFinishBuilds()
      .map(({ id }) => site.parent?.find(`mainBuild${id}`))
      .filter((node) => node && node !== site)
      .map((node) => placeOf(node!));
    const distance = (shop: Vec2) => Math.hypot(shop.x - x, shop.y - y);
    const [shop] = shops.sort((a, b) => distance(a) - distance(b));
    if (!shop) return { place: { x, y }, scale: defaultScaling };
    const free = { x: stage.width - buttons.x, y: stage.height - buttons.y };
    const way = { x: shop.x - x, y: shop.y - y };
    const allowed = (axis: "x" | "y") => free[axis] / (Math.abs(way[axis]) + shopSize);
    const scale = clamp(Math.min(allowed("x"), allowed("y")), minScale * leastZoom, defaultScaling);
    const towards = (axis: "x" | "y") => {
      const reach = Math.max(0, (free[axis] / scale - shopSize) / 2);
      return clamp(way[axis] / 2, -reach, reach);
    };
    return { place: { x: x + towards("x"), y: y + towards("y") }, scale };
  }

  private tell(event: "clickMapStart" | "clickMapEnd", place: Vec2) {
    if (!this.isLocked) EventCenter.dispatchEvent(event, place);
  }

  /** Touches are ignored under a panel and during a close-up. */
  protected override get isLocked() {
    return Global.islandScaleLock || Boolean(this.closeUp?.isRunning || this.wayBack?.isRunning);
  }

  /** A guide's target must not move, but can still be tapped. */
  protected override get isFixed() {
    return this.isLocked || UIView._ins.isShow(ViewType.NewGuideNode);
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
    this.scaleBeforeOpenLevelUp = this.arrival?.isRunning ? this.arrivalScale : this.map.scale;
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

  /** May be called several times for one view. */
  private closeLevelUpFocusAction() {
    const { map, scaleBeforeOpenLevelUp: scale } = this;
    this.hasPanel = false;
    this.focusOffset = { x: 0, y: 0 };
    this.closeUp?.stop();
    if (scale === null || Math.abs(map.scale - scale) < 0.01 || this.wayBack?.isRunning) return;
    this.wayBack = this.zoomTo(stage.centre, scale, 0.3, "sineIn").start();
  }
}
