import type { Trip } from "#core/feature.ts";
import { clock } from "#engine";

/** Ends a navigation. With a code that ends in "_hand", the finger replaces the caller's `done`. */
export function arriveAt({ parts: [, hand], done }: Trip, point: () => void) {
  if (hand === "hand") clock.after(600, point);
  else done?.();
}
