import { distance, type Vec2 } from "../math.ts";
import { Node } from "../scene/node.ts";
import { stage } from "../scene/stage.ts";
import { clock, guard } from "../time/clock.ts";

/** A finger, or the mouse with its button down, from start to end. Positions are in stage space. */
export interface Touch extends Vec2 {
  readonly id: number;
  readonly start: Vec2;
  /** The position at the previous event. */
  last: Vec2;
  /** When the finger came down. A slow frame may keep the game from noticing it at once. */
  readonly at: number;
  /** Milliseconds since the touch before it began. */
  readonly pause: number;
  /** It has come too soon for a button that has just taken another's place. It can still drag, but is no tap on anything. */
  isStray: boolean;
  /** Claims the touch: all other listeners get `cancel`, except those that only `watch`. */
  claim(owner: Node): void;
  /** Ends the touch, and begins it anew at a place, with the listeners that are in reach there now. */
  restart(from: Vec2): void;
  /** Taps another place for a finger that has missed it. */
  redirect(aim: Vec2): void;
}

/**
 * A node's callbacks for touches that start on it.
 *
 * `start` goes to the listeners under the finger from front to back. One that swallows hides the touch from all nodes
 * behind its own, but not from its ancestors: a scroll view still gets a touch on a button inside it. A listener that
 * got `start` gets the moves and then exactly one `end` or `cancel`, wherever the finger is by then.
 */
export interface TouchListener {
  start?(touch: Touch): void;
  move?(touch: Touch): void;
  end?(touch: Touch): void;
  /** Another listener claimed the touch, or the node was deactivated or removed. */
  cancel?(touch: Touch): void;
  wheel?(notches: number, place: Vec2): void;
  /** The mouse has entered or left the node. */
  hover?(inside: boolean): void;
  /**
   * False lets the touch through to the nodes behind. A function decides per position, so that a guide's cover with a
   * hole over one button gets the same touch as the button.
   */
  swallow?: boolean | ((place: Vec2) => boolean);
  /** True only observes: it gets every touch on its node, even under other nodes, and swallows none. */
  watch?: boolean;
  /** Replaces the node's box as the area that can be touched; `at` is when the finger came down. */
  hit?(place: Vec2, at: number): boolean;
}

interface Follower {
  node: Node;
  listener: TouchListener;
}

const touches = new Map<number, { touch: Touch; followers: Follower[] }>();

/** Where and when the latest touch began, and the node that has swallowed it. */
export let lastTouch = { x: 0, y: 0, at: Number.NEGATIVE_INFINITY, taker: stage.root };

/** Whether a finger is on the screen. */
export const isTouched = () => touches.size > 0;

/** Collects the listeners under a point, front ones first. */
function listenersAt(place: Vec2, node: Node, found: Follower[], at: number): Follower[] {
  if (!node.active || (node.clip && !node.clip(place))) return found;
  for (let index = node.children.length - 1; index >= 0; index--) listenersAt(place, node.children[index]!, found, at);
  for (const listener of node.touchListeners ?? []) {
    if (listener.hit ? listener.hit(place, at) : node.hit(place)) found.push({ node, listener });
  }
  return found;
}

function swallows({ watch, swallow = true }: TouchListener, place: Vec2): boolean {
  return !watch && (typeof swallow === "function" ? swallow(place) : swallow);
}

/** Whether a node and its children hide a point from the finger. */
export const covers = (node: Node, place: Vec2) =>
  listenersAt(place, node, [], clock.now).some(({ listener }) => swallows(listener, place));

/** The listeners under a point that get a touch there. */
export function reachableAt(place: Vec2, at = clock.now): Follower[] {
  const reached: Follower[] = [];
  let cover: Node | null = null;
  for (const follower of listenersAt(place, stage.root, [], at)) {
    const { node, listener } = follower;
    if (cover && !listener.watch && !node.contains(cover)) continue;
    reached.push(follower);
    if (swallows(listener, place)) cover ??= node;
  }
  return reached;
}

/** `finger` is where the finger really is, `at` when it came down, and `pause` how long after the touch before it. */
export function touchStart(id: number, place: Vec2, finger = place, at = clock.now, pause = at - lastTouch.at) {
  touchCancel(id);
  let reached = reachableAt(place, at);
  const followers: Follower[] = [];
  const touch: Touch = {
    id,
    x: place.x,
    y: place.y,
    start: { x: place.x, y: place.y },
    last: { x: place.x, y: place.y },
    at,
    pause,
    isStray: false,
    claim(owner) {
      const isLoser = ({ node, listener }: Follower) => node !== owner && !listener.watch;
      // Those whose turn has not come yet get neither `start` nor `cancel`.
      reached = reached.filter((other) => !isLoser(other));
      for (const other of followers.filter(isLoser)) {
        // A `cancel` callback may itself have claimed or ended a touch.
        const at = followers.indexOf(other);
        if (at < 0) continue;
        followers.splice(at, 1);
        guard(() => other.listener.cancel?.(touch), other.node);
      }
    },
    restart: (from) => touchStart(id, from, from, at, pause),
    redirect(aim) {
      touchStart(id, aim, touch.start, at, pause);
      touchEnd(id, aim);
    },
  };
  touches.set(id, { touch, followers });
  const taker = reached.find(({ listener }) => swallows(listener, place))?.node ?? stage.root;
  lastTouch = { x: finger.x, y: finger.y, at, taker };
  for (let follower = reached.shift(); follower; follower = reached.shift()) {
    const { node, listener } = follower;
    followers.push(follower);
    guard(() => listener.start?.(touch), node);
  }
}

export function touchMove(id: number, place: Vec2) {
  const current = touches.get(id);
  if (!current) return;
  const { touch, followers } = current;
  touch.last = { x: touch.x, y: touch.y };
  touch.x = place.x;
  touch.y = place.y;
  for (const follower of [...followers]) {
    const at = followers.indexOf(follower);
    if (at < 0) continue;
    const { node, listener } = follower;
    if (node.activeInTree) guard(() => listener.move?.(touch), node);
    else {
      followers.splice(at, 1);
      guard(() => listener.cancel?.(touch));
    }
  }
}

export function touchEnd(id: number, place: Vec2) {
  const last = touches.get(id);
  if (!last) return;
  const hasMoved = place.x !== last.touch.x || place.y !== last.touch.y;
  // A move also takes the touch from nodes that have gone, so that another may go on with it.
  if (hasMoved || last.followers.some(({ node }) => !node.isValid)) touchMove(id, place);
  const { touch, followers } = touches.get(id) ?? last;
  touches.delete(id);
  for (const { node, listener } of [...followers]) {
    guard(() => (node.activeInTree ? listener.end : listener.cancel)?.call(listener, touch), node);
  }
}

export function touchCancel(id: number) {
  const current = touches.get(id);
  touches.delete(id);
  for (const { listener } of current?.followers.splice(0) ?? []) guard(() => listener.cancel?.(current!.touch));
}

export function wheel(notches: number, place: Vec2) {
  for (const { listener } of reachableAt(place)) {
    if (!listener.wheel) continue;
    guard(() => listener.wheel?.(notches, place));
    return;
  }
}

let hovered: TouchListener[] = [];

/** Sends the mouse position to listeners while no button is down; null when it is off the screen. */
export function hover(place: Vec2 | null) {
  if (!Node.hasHover) return;
  const before = hovered;
  hovered = place ? reachableAt(place).flatMap(({ listener }) => (listener.hover ? listener : [])) : [];
  const now = hovered;
  for (const listener of before) if (!now.includes(listener)) guard(() => listener.hover?.(false));
  for (const listener of now) if (!before.includes(listener)) guard(() => listener.hover?.(true));
}

/** How far a finger may stray, in design units, and still count as a tap. */
export const tapSlop = 20;

export const isTap = (touch: Touch) => !touch.isStray && distance(touch, touch.start) < tapSlop;
