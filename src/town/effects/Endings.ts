import { clock, guard } from "#engine";

/** Longer than anything that the island plays, in milliseconds. */
const longest = 8000;

/**
 * What others wait for while the island plays something. Each is told exactly once: when it is over, when that takes too
 * long, or when the island goes.
 */
export class Endings {
  private open = new Set<() => void>();

  /** Answers the call that ends it. */
  add(told: () => void, limit = longest): () => void {
    const end = () => {
      if (!this.open.delete(end)) return;
      clock.cancel(timer);
      guard(told);
    };
    const timer = clock.after(limit, end);
    this.open.add(end);
    return end;
  }

  /** Ends all. Whoever is told then finds the record of the next island. */
  settle() {
    for (const end of this.open) clock.after(0, end);
  }
}
