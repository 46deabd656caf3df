import { clock } from "#engine";

const doubleTapTime = 700;

/** Recognises the second tap of a double tap, which would fall on what the first has put under the finger. */
export class SecondTap {
  private changedAt = Number.NEGATIVE_INFINITY;

  /** Call this when a tap or a push has changed the buttons. */
  expect() {
    this.changedAt = clock.now;
  }

  /** While this holds, a button that has taken another's place should do nothing. */
  get isLikely() {
    return clock.now - this.changedAt < doubleTapTime;
  }
}
