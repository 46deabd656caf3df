import { clock, isWaiting } from "#engine";

/** Lets time pass in a unit test, frame by frame. Loading takes none of it. */
export async function pass(seconds = 1) {
  for (let left = seconds; left > 0; left -= 0.05) {
    do await new Promise((resolve) => setTimeout(resolve));
    while (isWaiting());
    clock.step(50);
  }
}
