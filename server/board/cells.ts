import type { Visit } from "../core/visit.ts";
import type { Board } from "./state.ts";
import { cells, drops } from "./tables/board.ts";

/** What lies on every cell now. */
export const cellsOf = ({ drops }: Board) =>
  cells.map((kind, index) => (kind === "space" ? (drops[index + 1] ?? kind) : kind));

/** Lets something drop onto an empty cell now and then, but never onto the player's head. */
export function dropSomething({ player: { board }, random }: Visit) {
  if (Object.keys(board.drops).length >= drops.most || !random.chance(drops.chance)) return;
  const free = cellsOf(board).flatMap((kind, index) => (kind === "space" && index + 1 !== board.step ? index + 1 : []));
  if (free.length) board.drops[random.pick(free)] = random.pickBy(drops.kinds, ({ weight }) => weight).kind;
}
