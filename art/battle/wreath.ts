/*
 * Lays pairs of leaves along an arc and mirrors that branch to make the other half of a wreath.
 */
import { ellipse, group, moved, rimmed } from "../draw/index.ts";

const step = 16;

function branch(from: number, leaves: number): string {
  return Array.from({ length: leaves }, (_, index) => {
    // From 84 with 7 leaves the angles fall to -12, which climbs the right side, as y points down.
    const angle = from - index * step;
    const [x, y] = [Math.cos((angle * Math.PI) / 180), Math.sin((angle * Math.PI) / 180)];
    // The rotation acts first, about the leaf's own middle, and the move follows.
    const leaf = (reach: number, turn: number) =>
      ellipse(0, 0, 18, 8, {
        ...rimmed(index % 2 ? "#ffd23d" : "#ffe680", 3, "#c98a10"),
        transform: `translate(${reach * x} ${reach * y}) rotate(${angle - turn})`,
      });
    return leaf(104, 53) + leaf(120, 107);
  }).join("");
}

/** A champion's golden wreath around x, y. Both branches begin `from` degrees below the horizon. */
export function wreath(x: number, y: number, from: number, leaves: number): string {
  const half = branch(from, leaves);
  return moved(x, y, half, group({ transform: "scale(-1 1)" }, half));
}
