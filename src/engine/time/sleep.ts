import { Signal } from "../signal.ts";

/** The device has slept with the game in front, or its date was put right: what the screen shows is out of date. */
export const timeJumped = new Signal();

/** Less than this many milliseconds is no sleep: the device's date is corrected now and then. */
const least = 1000;

/**
 * Returns a function that tells for how many milliseconds the device has slept since its last call. `performance.now`
 * stands still meanwhile, unlike the date. A date that is set back is no sleep.
 */
export function watchSleep(now = () => performance.now(), date = () => Date.now()): () => number {
  let gap = date() - now();
  return () => {
    const change = date() - now() - gap;
    if (Math.abs(change) < least) return 0;
    gap += change;
    return Math.max(change, 0);
  };
}
