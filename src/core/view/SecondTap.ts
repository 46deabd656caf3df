import { clock } from "#engine";

/** Recognises the second tap of a double tap, which would fall on what the first has put under the finger. */
export class SecondTap {
  private changedAt = Number.NEGATIVE_INFINITY;

  /** @param time How long after the change it may come, in milliseconds. */
  constructor(private readonly time = 700) {}

  /** Call this when a tap or a push has changed the buttons. */
  expect() {
    this.changedAt = clock.now;
  }

  /** While this holds, a button that has taken another's place should do nothing. */
  get isLikely() {
    return clock.now - this.changedAt < this.time;
  }
}
