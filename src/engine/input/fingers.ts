import { distance, type Vec2 } from "../math.ts";
import type { Touch, TouchListener } from "./touch.ts";

interface Handlers {
  /** One finger has moved by this distance. */
  drag?(step: Vec2, touch: Touch): void;
  /** Two fingers have spread (above 1) or closed by a factor, around a centre on the stage that may have moved too. */
  pinch?(factor: number, middle: Vec2, step: Vec2): void;
  /** A finger was lifted; `left` are still down. */
  release?(touch: Touch, left: Touch[]): void;
  /** The mouse wheel was turned, at a point. */
  wheel?(notches: number, place: Vec2): void;
}

/**
 * A touch listener that distinguishes drags from pinches: `<Node touch={fingers({ drag, pinch })} />`. Only the first
 * two fingers count. A drag cancels the touch for buttons on the node.
 */
export function fingers({ drag, pinch, release, wheel }: Handlers, options: TouchListener = {}): TouchListener {
  const down: Touch[] = [];
  const remove = (touch: Touch) => {
    const at = down.indexOf(touch);
    if (at < 0) return;
    down.splice(at, 1);
    release?.(touch, [...down]);
  };
  return {
    ...options,
    start: (touch) => void down.push(touch),
    move(touch) {
      const [first, second] = down;
      if (!second) drag?.({ x: touch.x - touch.last.x, y: touch.y - touch.last.y }, touch);
      else if (touch === first || touch === second) {
        const other = touch === first ? second : first!;
        const before = distance(touch.last, other);
        const middle = { x: (touch.x + other.x) / 2, y: (touch.y + other.y) / 2 };
        const step = { x: (touch.x - touch.last.x) / 2, y: (touch.y - touch.last.y) / 2 };
        if (before > 0) pinch?.(distance(touch, other) / before, middle, step);
      }
    },
    end: remove,
    cancel: remove,
    wheel,
  };
}
