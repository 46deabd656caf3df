/*
 * Joins land, horizon and standing things into one drawing, in that order.
 */
import { mapWidth } from "../../src/board/map/places.ts";
import { group } from "../draw/index.ts";
import { drawLand, onBoard } from "./land.ts";
import { horizon, sights, woods } from "./sights.ts";

/** The whole map of the dice board. */
export function boardMap(): string {
  // A higher y lies farther back and is painted first; the spread keeps `sights` itself unsorted.
  const standing = [...sights, ...woods]
    .sort(([, [, one]], [, [, other]]) => other - one)
    .map(([{ body }, at, size = 1]) => {
      const [x, y] = onBoard(at);
      return group({ transform: `translate(${x} ${y}) scale(${size})` }, body);
    });
  return drawLand() + horizon(mapWidth) + standing.join("");
}
