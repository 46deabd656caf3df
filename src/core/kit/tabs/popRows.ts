import { stopTweens, tween } from "#engine";
import type { RowList } from "../../view/RowList.tsx";

interface Options {
  /** False shrinks the rows away. */
  isIn?: boolean;
  /** Seconds before the first row, and between two rows. */
  delay?: number;
  step?: number;
}

/** Pops a list's rows in from top to bottom, as a page's entry effect. Calls back after the last; at once without rows. */
export function popRows<Data>(list: RowList<Data>, done?: () => void, options: Options = {}) {
  const { isIn = true, delay = 0, step = 0.03 } = options;
  list.scrollView.stop();
  const rows = list.items.filter((row) => row.active).sort((a, b) => b.y - a.y);
  const [hidden, shown] = [
    { scale: 0, opacity: 0 },
    { scale: 1, opacity: 255 },
  ];
  // One tween of the list moves all rows, so it ends even when a row is recycled meanwhile.
  const moves = rows.map((row, index) =>
    tween(Object.assign(row, isIn ? hidden : shown))
      .delay(delay + index * step)
      .to(0.2, isIn ? shown : hidden, isIn ? "backOut" : "backIn"),
  );
  stopTweens(list.content);
  if (!rows.length) return done?.();
  tween(list.content)
    .together(...moves)
    .call(() => done?.())
    .start();
}
