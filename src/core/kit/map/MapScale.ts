import {
  Component,
  clamp,
  type Easing,
  fingers,
  isTap,
  type Node,
  type Touch,
  type Tween,
  tween,
  type Vec2,
} from "#engine";

/** What a notch of the mouse wheel adds to the scale. */
const wheelStep = 0.01;
/** How quickly a map that was let go comes to rest, in units per second squared. */
const driftA = 10_000;

/**
 * Lets the player move and zoom a map that is larger than its window: `<Node size={…} components={[use(MapScale)]}>` with
 * the map as its first child. The map always covers the window.
 */
export class MapScale extends Component {
  maxScale = 1;
  /** Follows from the sizes of window and map. */
  minScale = 0.8;
  /** However small the window is, the map does not get smaller than this. */
  protected smallest = 0.4;
  lockVertical = false;
  lockHorizontal = false;
  /** True keeps the map's initial scale. */
  isInitial = false;
  /** Called with the tapped point, in the map's own space. */
  singleTouchCb: ((place: Vec2) => void) | null = null;
  private isLockScale = false;
  private isMoving = false;
  private funcTouchMove: (() => void) | null = null;
  /** The running motion. The next touch stops it, unless it is the lead. */
  protected motion: Tween<object> | null = null;
  /** A move that the game has started. It reaches its end, whatever the fingers do. */
  private lead: Tween<object> | null = null;
  /** The number of fingers on the map. */
  private fingers = 0;
  private arrived: (() => void) | null = null;
  /** The target scale of a mouse wheel zoom. */
  private wheelGoal: number | null = null;
  /** The finger's speed in units per second, and its movement since the last frame. */
  private speed: Vec2 = { x: 0, y: 0 };
  private moved: Vec2 = { x: 0, y: 0 };
  private followed: Node | null = null;

  get map(): Node {
    return this.node.children[0]!;
  }

  /** Whether the map is being dragged; the end of a drag is no tap. */
  getIsMoving() {
    return this.isMoving;
  }

  /** A subclass may lock dragging, zooming and taps. */
  protected get isLocked() {
    return false;
  }

  /** Whether the map stays where it is; taps may still count. */
  protected get isFixed() {
    return this.isLocked;
  }

  /** Whether the fingers leave the map where it is. */
  private get isHeld() {
    return this.isFixed || Boolean(this.lead?.isRunning);
  }

  /** Disables zooming. */
  setIsLockScale(isLocked: boolean) {
    this.isLockScale = isLocked;
  }

  setFuncTouchMove(call: (() => void) | null) {
    this.funcTouchMove = call;
  }

  override onLoad() {
    const { node } = this;
    node.onTouch({
      start: () => this.touch(),
      end: (touch) => --this.fingers === 0 && this.tap(touch),
      cancel: () => void this.fingers--,
    });
    node.onTouch(
      fingers({
        drag: (step, touch) => this.drag(step, touch),
        pinch: (factor, middle, step) => this.pinch(factor, middle, step),
        wheel: (notches, place) => this.wheelBy(notches, place),
        release: (_, left) => left.length === 0 && this.release(),
      }),
    );
    this.measure();
    if (!this.isInitial) this.map.scale = this.defaultScaling;
    this.map.position = this.within(this.map.position);
  }

  protected get defaultScaling() {
    return this.minScale + 0.4 * Math.max(0, this.maxScale - this.minScale);
  }

  override onBoxChanged() {
    if (this.map) this.measure();
  }

  override onChildrenChanged() {
    if (this.map) this.measure();
  }

  private measure() {
    const { node, map } = this;
    if (!map.width || !map.height) return;
    const cover = Math.max(node.width / map.width, node.height / map.height);
    this.minScale = Math.max(this.smallest, Math.ceil(cover * 100) / 100);
    map.position = this.within(map.position);
  }

  override update(seconds: number) {
    if (seconds <= 0) return;
    const { moved, speed } = this;
    speed.x = speed.x * 0.3 + (moved.x / seconds) * 0.7;
    speed.y = speed.y * 0.3 + (moved.y / seconds) * 0.7;
    moved.x = moved.y = 0;
  }

  // --- Fingers ---

  private touch() {
    this.fingers++;
    if (!this.isLocked && !this.lead?.isRunning) this.stop();
  }

  private drag(step: Vec2, touch: Touch) {
    if (this.isHeld) return;
    this.funcTouchMove?.();
    if (!this.isMoving && isTap(touch)) return;
    this.isMoving = true;
    // Dragging the map must not tap a button on it.
    touch.claim(this.node);
    this.moved.x += step.x;
    this.moved.y += step.y;
    this.shift(step);
  }

  /** Zooms around the point between the two fingers. */
  private pinch(factor: number, middle: Vec2, step: Vec2) {
    this.isMoving = true;
    if (this.isHeld) return;
    this.funcTouchMove?.();
    if (this.isLockScale) return;
    this.shift(step);
    this.zoomStep(this.map.toLocal(middle), this.allowed(this.map.scale * factor));
  }

  private shift({ x, y }: Vec2) {
    const { map } = this;
    map.position = this.within({ x: map.x + x, y: map.y + y });
  }

  /** The nearest scale within the limits. A map that is too small for its window keeps its own. */
  private allowed(scale: number) {
    const { minScale, maxScale } = this;
    return minScale > maxScale ? this.map.scale : clamp(scale, minScale, maxScale);
  }

  /** The wheel turns in steps, so the zoom is animated. */
  private wheelBy(notches: number, place: Vec2) {
    if (this.isHeld || this.isLockScale) return;
    this.funcTouchMove?.();
    const scale = this.allowed((this.wheelGoal ?? this.map.scale) + wheelStep * notches);
    this.stop();
    this.wheelGoal = scale;
    this.motion = this.zoomTo(place, scale, 0.15, "quadOut").start();
  }

  private tap(touch: Touch) {
    if (!this.isMoving && isTap(touch) && !this.isLocked) this.singleTouchCb?.(this.map.toLocal(touch));
  }

  private release() {
    if (this.isMoving && !this.isLocked) this.drift();
    this.isMoving = false;
  }

  /** The map glides on in the direction of the finger. */
  private drift() {
    const { speed, map } = this;
    const seconds = Math.hypot(speed.x, speed.y) / driftA;
    if (seconds < 0.01) return;
    const goal = this.within({ x: map.x + (speed.x * seconds) / 2, y: map.y + (speed.y * seconds) / 2 });
    this.motion = tween<Node>(map).to(seconds, goal, "cubicOut").start();
  }

  private stop() {
    this.motion?.stop();
    this.motion = null;
    this.wheelGoal = null;
    this.speed = { x: 0, y: 0 };
    this.moved = { x: 0, y: 0 };
    this.tellArrival();
  }

  /** A move's callback runs even when another move cuts it short. */
  private tellArrival() {
    const { arrived } = this;
    this.arrived = null;
    arrived?.();
  }

  // --- Places ---

  /** The nearest position at which the map covers the window; one that is too small lies in its middle. */
  private within(place: Vec2): Vec2 {
    const { node, map } = this;
    const { x, y, width, height } = node.box;
    const along = (at: number, start: number, window: number, length: number, anchor: number) => {
      const [least, most] = [start + window - length * (1 - anchor), start + length * anchor];
      return least > most ? (least + most) / 2 : clamp(at, least, most);
    };
    return {
      x: this.lockHorizontal ? map.x : along(place.x, x, width, map.width * map.scaleX, map.anchorX),
      y: this.lockVertical ? map.y : along(place.y, y, height, map.height * map.scaleY, map.anchorY),
    };
  }

  /** Keeps the pivot, a point of the map, in place as far as the map's edges allow. */
  private zoomStep(pivot: Vec2, scale: number) {
    const { map } = this;
    const change = scale - map.scale;
    map.scale = scale;
    map.position = this.within({ x: map.x - pivot.x * change, y: map.y - pivot.y * change });
  }

  /** A tween, still to be started, that zooms around what lies at a place on the stage when it begins. */
  protected zoomTo(point: Vec2, scale: number, seconds: number, easing: Easing): Tween<object> {
    const { map } = this;
    const pivot = map.toLocal(point);
    const eye = { scale: map.scale };
    return tween(eye, this).to(seconds, { scale }, easing, () => this.zoomStep(pivot, eye.scale)) as Tween<object>;
  }

  /** A tween that moves the map. It aims at a point of the map, so a zoom may run at the same time. */
  private panTo(goal: Vec2, seconds: number, easing: Easing): Tween<object> {
    const { map } = this;
    const { x, y, width, height } = this.node.box;
    const middle = { x: x + width / 2, y: y + height / 2 };
    const centredAt = (place: Vec2) => ({ x: (middle.x - place.x) / map.scale, y: (middle.y - place.y) / map.scale });
    const eye = centredAt(map.position);
    const look = () => {
      map.position = this.within({ x: middle.x - eye.x * map.scale, y: middle.y - eye.y * map.scale });
    };
    return tween(eye, this).to(seconds, centredAt(goal), easing, look) as Tween<object>;
  }

  /** The map's position that centres a stage point in the window. */
  getFocusPosition(point: Vec2, noClamp = false): Vec2 {
    const { node, map } = this;
    const { x, y, width, height } = node.box;
    const { x: px, y: py } = node.toLocal(point);
    const place = { x: map.x + x + width / 2 - px, y: map.y + y + height / 2 - py };
    return noClamp ? place : this.within(place);
  }

  // --- Moves started by code ---

  focusTo(point: Vec2, seconds = 0, done?: () => void, easing: Easing = "quadOut") {
    this.stop();
    const goal = this.getFocusPosition(point);
    if (seconds > 0) {
      this.move(this.panTo(goal, seconds, easing), done);
      return;
    }
    this.map.position = goal;
    done?.();
  }

  /** Zooms to a scale around a place on the stage; a scale that the map does not allow is ignored. */
  scaleMap(point: Vec2, scale: number, seconds = 0, done?: () => void) {
    this.stop();
    const isAllowed = scale >= this.minScale && scale <= this.maxScale;
    if (isAllowed && seconds > 0) {
      this.move(this.zoomTo(point, scale, seconds, "linear"), done);
      return;
    }
    if (isAllowed) this.zoomStep(this.map.toLocal(point), scale);
    done?.();
  }

  private move(motion: Tween<object>, done?: () => void) {
    this.arrived = done ?? null;
    this.lead = motion.call(() => this.tellArrival()).start();
    this.motion = this.lead;
  }

  /** Keeps a node in the middle until `stopFollowTarget`. */
  startFollowTarget(target: Node) {
    this.stop();
    this.followed = target;
    this.schedule(this.follow, 0.03);
  }

  stopFollowTarget() {
    this.followed = null;
    this.unschedule(this.follow);
  }

  private follow = () => {
    if (this.followed?.isValid) this.map.position = this.getFocusPosition(this.followed.toWorld());
    else this.stopFollowTarget();
  };
}
