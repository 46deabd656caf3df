import { clock } from "#engine";

/** A tap so soon after a change was still meant for what lay there before. In milliseconds. */
const reactionTime = 300;

/** Recognises the second tap of a double tap, which would fall on what the first has put under the finger. */
export class SecondTap {
  private changedAt = Number.NEGATIVE_INFINITY;

  /** Call this when a tap or a push has changed the buttons. */
  expect() {
    this.changedAt = clock.now;
  }

  /** While this holds, a button that has taken another's place should do nothing. */
  get isLikely() {
    return clock.now - this.changedAt < reactionTime;
  }
}
