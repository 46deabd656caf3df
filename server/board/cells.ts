import type { Visit } from "../core/visit.ts";
import { boardRules } from "./rules.ts";
import type { Board } from "./state.ts";
import { cells, drops } from "./tables.ts";

/** What lies on every cell now. */
export const cellsOf = ({ drops }: Board) =>
  cells.map((kind, index) => (kind === "space" ? (drops[index + 1] ?? kind) : kind));

/** Now and then drops an item onto an empty cell, never the player's own. */
export function dropSomething(visit: Visit) {
  const { random } = visit;
  const { board } = visit.player;
  if (Object.keys(board.drops).length >= drops.most || !random.chance(drops.chance)) return;
  const free = cellsOf(board).flatMap((kind, index) => (kind === "space" && index + 1 !== board.step ? index + 1 : []));
  const kinds = boardRules(visit).flatMap((rules) => rules.drops?.(visit) ?? []);
  if (free.length) board.drops[random.pick(free)] = random.pickBy(kinds, ({ weight }) => weight).kind;
}
