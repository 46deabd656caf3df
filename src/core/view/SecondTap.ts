import { clock, isTouched, lastTouch } from "#engine";

/** The taps of a series follow each other within this time, in milliseconds. */
const longestPause = 700;

/** In milliseconds. A shorter rest is what it takes to read the next button. */
const usualRest = 4000;

/** Whether the player may be in the middle of a series of taps. What changes by itself waits until this no longer holds. */
export const isTapping = (rest = usualRest) => isTouched() || clock.now - lastTouch.at < rest;

/** Recognises the second tap of a double tap, which would fall on what the first has put under the finger. */
export class SecondTap {
  private changedAt = Number.NEGATIVE_INFINITY;

  /** Call this when a tap or a push has changed the buttons. */
  expect() {
    this.changedAt = clock.now;
  }

  /** While this holds, a button that has taken another's place should do nothing. */
  get isLikely() {
    return clock.now - this.changedAt < longestPause;
  }
}
