import { clock, isTouched, lastTouch } from "#engine";

/** In milliseconds. A shorter rest is what it takes to read the next button. */
const usualRest = 4000;

/** Whether the player may be in the middle of a series of taps. What changes by itself waits until this no longer holds. */
export const isTapping = (rest = usualRest) => isTouched() || clock.now - lastTouch.at < rest;
