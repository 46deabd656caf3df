import { Mask } from "../draw/mask.ts";
import { type Touch, tapSlop } from "../input/touch.ts";
import { clamp, type Vec2 } from "../math.ts";
import { Component } from "../scene/component.ts";
import { Layout } from "../scene/layout.ts";
import type { Node } from "../scene/node.ts";
import { Signal } from "../signal.ts";
import { ease } from "../time/tween.ts";

type Axis = "x" | "y";
const axes = ["x", "y"] as const;

/** Speeds in design units per second: the content stops below the first, and flicks are capped at the second. */
const slowest = 20;
const fastest = 6000;
/** How quickly gliding content slows down, and how quickly overscrolled content springs back. */
const friction = 2.6;
const spring = 12;
const wheelStep = 120;

/** Edges of content and viewport, each relative to its own anchor point. */
interface Frame {
  left: number;
  top: number;
  windowLeft: number;
  windowTop: number;
}

/**
 * A viewport onto its first child, which may be larger: `<ScrollView size={[600, 800]}><Layout type="column">…`.
 *
 * The offset is how far the content's upper left corner lies above and to the left of the viewport's; 0, 0 shows the
 * beginning. A drag along a scrollable axis cancels the touch for the buttons inside; `enabled = false` locks it.
 */
export class ScrollView extends Component {
  vertical = true;
  horizontal = false;
  /** Whether the content glides on when the finger lets go. */
  inertia = true;
  /** Whether it can be dragged beyond its ends, and springs back. */
  bounce = true;
  /** Emitted when a drag starts. */
  readonly began = new Signal();
  /** Emitted whenever the content moves. */
  readonly scrolling = new Signal();
  /** Emitted when the content stops. */
  readonly ended = new Signal();
  private finger: Touch | null = null;
  private isDragging = false;
  private isMoving = false;
  private glide: { from: Vec2; to: Vec2; passed: number; seconds: number } | null = null;
  private speed: Vec2 = { x: 0, y: 0 };
  /** How far the content was dragged since the last frame. */
  private drawn: Vec2 = { x: 0, y: 0 };
  private followed: Node | null = null;
  private frame: Frame = { left: 0, top: 0, windowLeft: 0, windowTop: 0 };

  /** Whether the content moves by itself: gliding, springing back or scrolling to an offset. */
  get isAutoScrolling() {
    return this.isMoving && !this.isDragging;
  }

  get content(): Node | null {
    return this.node.children[0] ?? null;
  }

  get offset(): Vec2 {
    const { content, frame } = this;
    if (!content) return { x: 0, y: 0 };
    return { x: frame.windowLeft - content.x - frame.left, y: content.y + frame.top - frame.windowTop };
  }
  set offset({ x, y }: Vec2) {
    const { content, frame } = this;
    if (!content) return;
    const place = { x: frame.windowLeft - frame.left - x, y: frame.windowTop - frame.top + y };
    if (place.x === content.x && place.y === content.y) return;
    content.position = place;
    this.scrolling.emit();
  }

  /** The offset that shows the end. */
  get maxOffset(): Vec2 {
    const { content, node } = this;
    if (!content) return { x: 0, y: 0 };
    const beyond = (length: number, scale: number, window: number) => Math.max(length * Math.abs(scale) - window, 0);
    return {
      x: beyond(content.width, content.scaleX, node.width),
      y: beyond(content.height, content.scaleY, node.height),
    };
  }

  /** Moves to an offset, at most to the end: at once, or over some seconds. */
  scrollToOffset(offset: Partial<Vec2>, seconds = 0) {
    this.layContent();
    this.stop();
    const to = this.within({ ...this.offset, ...offset });
    if (seconds <= 0) this.offset = to;
    else {
      this.glide = { from: this.offset, to, passed: 0, seconds };
      this.isMoving = true;
    }
  }

  /** 1 is the top, 0 the bottom. */
  scrollToPercentVertical(share: number, seconds = 0) {
    this.layContent();
    this.scrollToOffset({ y: (1 - clamp(share, 0, 1)) * this.maxOffset.y }, seconds);
  }

  /** 0 is the left end, 1 the right one. */
  scrollToPercentHorizontal(share: number, seconds = 0) {
    this.layContent();
    this.scrollToOffset({ x: clamp(share, 0, 1) * this.maxOffset.x }, seconds);
  }

  /** Compensates for content that has grown before the viewport; a running scroll keeps its destination. */
  shift({ x = 0, y = 0 }: Partial<Vec2>) {
    for (const place of this.glide ? [this.glide.from, this.glide.to] : []) {
      place.x += x;
      place.y += y;
    }
    const { offset } = this;
    this.offset = { x: offset.x + x, y: offset.y + y };
  }

  /** Stops all movement except a drag. */
  stop() {
    this.glide = null;
    this.speed = { x: 0, y: 0 };
    if (!this.isDragging) this.rest();
  }

  override attach(node: Node) {
    super.attach(node);
    node.addComponent(Mask);
    const view = this;
    node.onTouch({
      hit: (place) => this.enabled && node.hit(place),
      start: (touch) => this.take(touch),
      move: (touch) => touch === this.finger && this.drag(touch),
      end: (touch) => touch === this.finger && this.letGo(),
      cancel: (touch) => touch === this.finger && this.letGo(),
      // With nothing to scroll, leave the wheel event to the enclosing view.
      get wheel() {
        return view.canScroll("x") || view.canScroll("y") ? (notches: number) => view.turn(notches) : undefined;
      },
    });
    this.onChildrenChanged();
  }

  override onDisable() {
    this.finger = null;
    this.isDragging = false;
    this.stop();
  }

  override onBoxChanged() {
    this.onChildrenChanged();
  }

  /** New content shows its beginning; resized content keeps its scroll position. */
  override onChildrenChanged() {
    const { content, node } = this;
    if (!content) {
      this.followed = null;
      return;
    }
    const before = content === this.followed ? this.offset : { x: 0, y: 0 };
    this.followed = content;
    content.apart = true;
    const [inner, window] = [content.box, node.box];
    this.frame = {
      left: Math.min(inner.x * content.scaleX, (inner.x + inner.width) * content.scaleX),
      top: Math.max(inner.y * content.scaleY, (inner.y + inner.height) * content.scaleY),
      windowLeft: window.x,
      windowTop: window.y + window.height,
    };
    this.offset = this.isMoving ? before : this.within(before);
  }

  override update(seconds: number) {
    if (!this.isMoving || seconds <= 0) return;
    if (this.isDragging) {
      for (const axis of axes) this.speed[axis] = this.speed[axis] * 0.3 + (this.drawn[axis] / seconds) * 0.7;
      this.drawn = { x: 0, y: 0 };
    } else if (this.glide) this.follow(this.glide, seconds);
    else this.coast(seconds);
  }

  private follow(glide: NonNullable<ScrollView["glide"]>, seconds: number) {
    const { from, to } = glide;
    glide.passed += seconds;
    const share = ease("quadOut", Math.min(glide.passed / glide.seconds, 1));
    this.offset = { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
    if (share === 1 && this.glide === glide) this.stop();
  }

  private coast(seconds: number) {
    const { speed } = this;
    const next = this.offset;
    const within = this.within(next);
    let rests = true;
    for (const axis of axes) {
      const beyond = next[axis] - within[axis];
      next[axis] += speed[axis] * seconds;
      speed[axis] *= Math.exp(-(beyond ? spring * 1.5 : friction) * seconds);
      if (beyond) next[axis] -= beyond * (1 - Math.exp(-spring * seconds));
      if (Math.abs(speed[axis]) < slowest) speed[axis] = 0;
      if (Math.abs(beyond) >= 0.5 || speed[axis]) rests = false;
    }
    this.offset = this.bounce ? next : this.within(next);
    if (rests) this.stop();
  }

  /** Ends the movement and clamps any overscroll. */
  private rest() {
    this.offset = this.within(this.offset);
    if (!this.isMoving) return;
    this.isMoving = false;
    this.ended.emit();
  }

  private within({ x, y }: Vec2): Vec2 {
    const { maxOffset } = this;
    return { x: clamp(x, 0, maxOffset.x), y: clamp(y, 0, maxOffset.y) };
  }

  private canScroll(axis: Axis) {
    return (axis === "x" ? this.horizontal : this.vertical) && this.maxOffset[axis] > 0;
  }

  private layContent() {
    for (const component of this.content?.components ?? []) if (component instanceof Layout) component.settle();
  }

  private take(touch: Touch) {
    if (this.finger) return;
    this.finger = touch;
    // A touch that stops the scrolling is not a tap.
    if (this.isMoving) this.begin(touch);
  }

  private begin(touch: Touch) {
    touch.claim(this.node);
    this.glide = null;
    this.speed = { x: 0, y: 0 };
    this.drawn = { x: 0, y: 0 };
    this.isDragging = true;
    this.isMoving = true;
    this.began.emit();
  }

  private drag(touch: Touch) {
    if (!this.isDragging) {
      const across = Math.abs(touch.x - touch.start.x);
      const up = Math.abs(touch.y - touch.start.y);
      const axis = across > up ? "x" : "y";
      if (Math.max(across, up) < tapSlop || !this.canScroll(axis)) return;
      this.begin(touch);
    }
    const { offset } = this;
    const within = this.within(offset);
    const step = { x: touch.last.x - touch.x, y: touch.y - touch.last.y };
    for (const axis of axes) {
      if (!this.canScroll(axis)) continue;
      // Resistance grows with the overscroll.
      const moved = step[axis] * (offset[axis] === within[axis] ? 1 : 0.4);
      offset[axis] += moved;
      this.drawn[axis] += moved;
    }
    this.offset = this.bounce ? offset : this.within(offset);
  }

  private letGo() {
    this.finger = null;
    if (!this.isDragging) return;
    this.isDragging = false;
    for (const axis of axes) {
      // A flick may be shorter than a frame.
      const speed = this.speed[axis] || this.drawn[axis] * 30;
      this.speed[axis] = this.inertia ? clamp(speed, -fastest, fastest) : 0;
    }
  }

  private turn(notches: number) {
    const axis = this.canScroll("y") ? "y" : "x";
    const from = (this.glide?.to ?? this.offset)[axis];
    this.scrollToOffset({ [axis]: from - notches * wheelStep }, 0.15);
  }
}
