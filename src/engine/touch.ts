import { guard } from "./clock.ts";
import { distance, type Vec2 } from "./math.ts";
import type { Node } from "./node.ts";
import { stage } from "./stage.ts";

/** A finger, or the mouse with its button down, from its start to its end. Places are given on the stage. */
export interface Touch extends Vec2 {
  readonly id: number;
  readonly start: Vec2;
  /** The place at the event before this one. */
  last: Vec2;
  /** Takes the finger over: all others that follow it are told that it was cancelled. */
  claim(owner: Node): void;
}

/**
 * What a node does with fingers that start on it.
 *
 * A start goes to the listeners under the finger from front to back. One that swallows hides the finger from all nodes
 * behind its own, but not from its ancestors: a scroll view still feels the finger on a button inside it. Whoever heard
 * the start hears the moves and then exactly one `end` or `cancel`, wherever the finger is by then.
 */
export interface TouchListener {
  start?(touch: Touch): void;
  move?(touch: Touch): void;
  end?(touch: Touch): void;
  /** The finger was taken over, or the node went away. */
  cancel?(touch: Touch): void;
  wheel?(notches: number, place: Vec2): void;
  /** False lets the finger through to what lies behind. */
  swallow?: boolean;
  /** Replaces the node's box as the area that can be touched. */
  hit?(place: Vec2): boolean;
}

interface Follower {
  node: Node;
  listener: TouchListener;
}

const touches = new Map<number, { touch: Touch; followers: Follower[] }>();

/** Listeners under a place, front ones first. */
export function* listenersAt(place: Vec2, node: Node = stage.root): Generator<Follower> {
  if (!node.active || (node.clip && !node.clip(place))) return;
  for (let index = node.children.length - 1; index >= 0; index--) yield* listenersAt(place, node.children[index]!);
  for (const listener of node.touchListeners ?? []) {
    if (listener.hit ? listener.hit(place) : node.hit(place)) yield { node, listener };
  }
}

/** Those of the listeners under a place that a finger reaches. */
export function reachableAt(place: Vec2): Follower[] {
  const reached: Follower[] = [];
  let cover: Node | null = null;
  for (const follower of listenersAt(place)) {
    if (cover && !follower.node.contains(cover)) continue;
    reached.push(follower);
    if (follower.listener.swallow !== false) cover ??= follower.node;
  }
  return reached;
}

export function touchStart(id: number, place: Vec2) {
  touchCancel(id);
  const followers = reachableAt(place);
  const touch: Touch = {
    id,
    x: place.x,
    y: place.y,
    start: { ...place },
    last: { ...place },
    claim(owner) {
      for (const other of [...followers]) {
        if (other.node === owner) continue;
        followers.splice(followers.indexOf(other), 1);
        guard(() => other.listener.cancel?.(touch));
      }
    },
  };
  touches.set(id, { touch, followers });
  for (const { listener } of [...followers]) guard(() => listener.start?.(touch));
}

export function touchMove(id: number, place: Vec2) {
  const current = touches.get(id);
  if (!current) return;
  const { touch, followers } = current;
  touch.last = { x: touch.x, y: touch.y };
  Object.assign(touch, { x: place.x, y: place.y });
  for (const follower of [...followers]) {
    if (!followers.includes(follower)) continue;
    if (follower.node.activeInTree) guard(() => follower.listener.move?.(touch));
    else drop(follower);
  }

  function drop(follower: Follower) {
    followers.splice(followers.indexOf(follower), 1);
    guard(() => follower.listener.cancel?.(touch));
  }
}

export function touchEnd(id: number, place: Vec2) {
  const current = touches.get(id);
  if (!current) return;
  touchMove(id, place);
  touches.delete(id);
  for (const { node, listener } of [...current.followers]) {
    guard(() => (node.activeInTree ? listener.end : listener.cancel)?.call(listener, current.touch));
  }
}

export function touchCancel(id: number) {
  const current = touches.get(id);
  touches.delete(id);
  for (const { listener } of current?.followers ?? []) guard(() => listener.cancel?.(current!.touch));
}

export function wheel(notches: number, place: Vec2) {
  for (const { listener } of reachableAt(place)) {
    if (!listener.wheel) continue;
    guard(() => listener.wheel?.(notches, place));
    return;
  }
}

/** How far a finger may stray, in design units, and still count as a tap. */
export const tapSlop = 20;

export const isTap = (touch: Touch) => distance(touch, touch.start) < tapSlop;
