import { clock, guard } from "#engine";

/** A time limit in milliseconds, longer than any island animation. */
const longest = 8000;

/**
 * Callbacks that wait for an animation on the island. Each runs exactly once: at the animation's end, after a time limit,
 * or when the island is switched.
 */
export class Endings {
  private open = new Set<() => void>();

  get isWaiting() {
    return this.open.size > 0;
  }

  /** Returns the function to call when the animation ends. */
  add(callback: () => void, limit = longest): () => void {
    const end = () => {
      if (!this.open.delete(end)) return;
      clock.cancel(timer);
      guard(callback);
    };
    const timer = clock.after(limit, end);
    this.open.add(end);
    return end;
  }

  /** Runs all callbacks on the next tick, when the model already holds the next island. */
  settle() {
    for (const end of this.open) clock.after(0, end);
  }
}
