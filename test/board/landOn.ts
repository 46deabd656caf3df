import type { DiceGridType } from "#board/wire.ts";
import { move } from "../../server/board/rolls.ts";
import { cells } from "../../server/board/tables.ts";
import type { Visit } from "../../server/core/visit.ts";

/** Makes a move on the server that ends on a cell of this kind. A client that has not seen it gets it at its next roll. */
export function landOn(visit: Visit, kind: DiceGridType, bet = 1) {
  Object.assign(visit.player.board, { step: cells.indexOf(kind, 2) - 1, bet });
  move(visit, [1, 1]);
}
