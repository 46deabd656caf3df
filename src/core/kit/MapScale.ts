import { Component, clamp, type Easing, fingers, type Node, type Touch, type Tween, tween, type Vec2 } from "#engine";

/** How far a finger moves before it drags. */
const moveOffset = 10;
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
  /** Whether the map keeps the scale that it comes with. */
  isInitial = false;
  /** Told where on the map, in its own space, the player has tapped. */
  singleTouchCb: ((place: Vec2) => void) | null = null;
  private isLockScaleMove = false;
  private isLockScale = false;
  private isMoving = false;
  private funcTouchMove: (() => void) | null = null;
  protected motion: Tween<object> | null = null;
  /** Of the finger, in units per second, and how far it has come since the last frame. */
  private speed: Vec2 = { x: 0, y: 0 };
  private moved: Vec2 = { x: 0, y: 0 };
  private followed: Node | null = null;

  get map(): Node {
    return this.node.children[0]!;
  }

  /** Whether a finger is moving the map: what it ends on was not tapped. */
  getIsMoving() {
    return this.isMoving;
  }

  protected get isLocked() {
    return this.isLockScaleMove;
  }

  /** Takes the map out of the player's hands. */
  setIsLockScaleMove(isLocked: boolean) {
    this.isLockScaleMove = isLocked;
    if (isLocked) this.isMoving = false;
  }

  /** Leaves only moving to the player. */
  setIsLockScale(isLocked: boolean) {
    this.isLockScale = isLocked;
  }

  setFuncTouchMove(call: (() => void) | null) {
    this.funcTouchMove = call;
  }

  override onLoad() {
    const { node } = this;
    node.onTouch({ start: () => !this.isLocked && this.stop(), end: (touch) => this.tap(touch) });
    node.onTouch(
      fingers({
        drag: (step, touch) => this.drag(step, touch),
        pinch: (factor, middle) => {
          this.isMoving = true;
          this.zoomBy(factor, middle);
        },
        zoom: (factor, middle) => this.zoomBy(factor, middle),
        release: (_, left) => left.length === 0 && this.release(),
      }),
    );
    this.measure();
    if (!this.isInitial) this.map.scale = this.minScale + 0.4 * Math.max(0, this.maxScale - this.minScale);
    this.map.position = this.within(this.map.position);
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
  }

  override update(seconds: number) {
    if (seconds <= 0) return;
    const { moved, speed } = this;
    for (const axis of ["x", "y"] as const) speed[axis] = speed[axis] * 0.3 + (moved[axis] / seconds) * 0.7;
    this.moved = { x: 0, y: 0 };
  }

  // --- Fingers ---

  protected drag(step: Vec2, touch: Touch) {
    if (this.isLocked) return;
    this.funcTouchMove?.();
    if (!this.isMoving) {
      const { start } = touch;
      if (Math.max(Math.abs(touch.x - start.x), Math.abs(touch.y - start.y)) < moveOffset) return;
      this.isMoving = true;
      // A button on the map is not tapped by the finger that drags it.
      touch.claim(this.node);
    }
    const { map } = this;
    this.moved.x += step.x;
    this.moved.y += step.y;
    map.position = this.within({ x: map.x + step.x, y: map.y + step.y });
  }

  protected zoomBy(factor: number, middle: Vec2) {
    const { minScale, maxScale } = this;
    if (this.isLocked || this.isLockScale || minScale > maxScale) return;
    this.funcTouchMove?.();
    this.zoomStep(this.map.toLocal(middle), clamp(this.map.scale * factor, minScale, maxScale));
  }

  protected tap(touch: Touch) {
    if (!this.isMoving && !this.isLocked) this.singleTouchCb?.(this.map.toLocal(touch));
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

  protected stop() {
    this.motion?.stop();
    this.motion = null;
    this.speed = { x: 0, y: 0 };
    this.moved = { x: 0, y: 0 };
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

  /** What lies at the pivot, in the map's own space, stays where it is, as far as the map's edges allow. */
  protected zoomStep(pivot: Vec2, scale: number) {
    const { map } = this;
    const change = scale - map.scale;
    map.scale = scale;
    map.position = this.within({ x: map.x - pivot.x * change, y: map.y - pivot.y * change });
  }

  /** Where the map has to lie so that a place on the stage comes to the middle of the window. */
  getFocusPosition(point: Vec2, noClamp = false): Vec2 {
    const { node, map } = this;
    const { x, y, width, height } = node.box;
    const { x: px, y: py } = node.toLocal(point);
    const place = { x: map.x + x + width / 2 - px, y: map.y + y + height / 2 - py };
    return noClamp ? place : this.within(place);
  }

  // --- Moves by others ---

  focusTo(point: Vec2, seconds = 0, done?: () => void, easing: Easing = "quadOut") {
    this.stop();
    const goal = this.getFocusPosition(point);
    if (seconds > 0) {
      const motion = tween<Node>(this.map).to(seconds, goal, easing);
      this.motion = motion.call(() => done?.()).start();
      return;
    }
    this.map.position = goal;
    done?.();
  }

  /** Zooms to a scale around a place on the stage; a scale that the map does not allow is passed over. */
  scaleMap(point: Vec2, scale: number, seconds = 0, done?: () => void) {
    this.stop();
    const pivot = this.map.toLocal(point);
    const step = (to: number) => {
      if (to >= this.minScale && to <= this.maxScale) this.zoomStep(pivot, to);
    };
    if (seconds > 0) {
      const state = { scale: this.map.scale };
      const motion = tween(state, this).to(seconds, { scale }, "linear", () => step(state.scale));
      this.motion = motion.call(() => done?.()).start();
      return;
    }
    step(scale);
    done?.();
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
