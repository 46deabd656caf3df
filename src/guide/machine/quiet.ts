import { UIView } from "#core/view/UIView.tsx";
import { clock } from "#engine";

const quietSeconds = 8;

/** Calls back whenever nothing has been touched for a while. Returns the function that ends it. */
export function everyQuietMoment(run: () => void): () => void {
  let timer: number | null = null;
  const wait = () => {
    clock.cancel(timer);
    timer = clock.every(1000 * quietSeconds, run);
  };
  const stopWatching = UIView._ins.watchTouches({ start: wait });
  wait();
  return () => {
    clock.cancel(timer);
    stopWatching();
  };
}
