import type { DiceGridType, DiceRollReply } from "#board/wire.ts";
import type { BoardBlock, Rewards } from "#core/data/wire.ts";
import type { Reply } from "#core/net/wire.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import type { BoardEvent } from "./state.ts";

/** What a cell gives for a bet of 1, and the event that it begins. Events pay when they are over. */
export interface Landing {
  rewards?: Rewards;
  event?: BoardEvent;
}

export type Landings = Partial<Record<DiceGridType, (visit: Visit, kind: DiceGridType) => Landing>>;

export interface Drop {
  kind: DiceGridType;
  weight: number;
}

/** How a feature takes part in the dice board: the key `board` of its `Feature`. */
export interface BoardRules {
  /** The kinds of cells that it handles. `player.board` holds the `bet` and `step` of this move. */
  landings?: Landings;
  /** What may drop onto an empty cell for this player now. Each kind needs a landing. */
  drops?: (visit: Visit) => Drop[];
  /** Called after each move, the witch's too; `player.board` holds its `kind` and `rewards`. */
  moved?: (visit: Visit) => void;
  /** Its fields of the board record. */
  record?: (visit: Visit) => Partial<BoardBlock>;
  /** Its fields of a move's reply. It must change nothing, since a lost reply is made again. */
  reply?: (visit: Visit) => Partial<DiceRollReply>;
  /** Its red dots on the board. */
  dots?: (visit: Visit) => Partial<Pick<Reply<"/dice/show">, "superJackDot" | "dailyEnergyDot">>;
}

declare module "../core/feature.ts" {
  interface Feature {
    board?: BoardRules;
  }
}

export const boardRules = ({ features }: Visit): BoardRules[] => features.flatMap(({ board }) => board ?? []);

/** Merges the fields that all features give. */
export const gather = <Fields extends object>(visit: Visit, of: (rules: BoardRules) => Fields | undefined): Fields =>
  Object.assign({}, ...boardRules(visit).map(of));

/** Ends the pending event and returns its data and bet. Refuses when it is not pending, so that it pays only once. */
export function takeEvent<Key extends keyof BoardEvent>({ player: { board } }: Visit, key: Key) {
  const event = board.event[key];
  if (!event) throw new Refusal("tips16");
  board.event = {};
  board.kind = "space";
  return { event, bet: board.bet };
}
