import { UIView } from "#core/view/UIView.tsx";
import { clock, type TouchListener } from "#engine";

const quietSeconds = 8;

/** Calls back whenever nothing has been touched for a while. Returns the function that ends it. */
export function everyQuietMoment(run: () => void): () => void {
  const { touchTopNode } = UIView._ins;
  let timer: number | null = null;
  const wait = () => {
    clock.cancel(timer);
    timer = clock.every(1000 * quietSeconds, run);
  };
  const listener: TouchListener = { watch: true, start: wait };
  touchTopNode.active = true;
  touchTopNode.onTouch(listener);
  wait();
  return () => {
    clock.cancel(timer);
    touchTopNode.offTouch(listener);
  };
}
