import type { DiceGridType } from "#board/wire.ts";
import type { BoardBlock, Rewards } from "#core/data/wire.ts";

/** What the client needs to play the event of a cell, and what is kept until the event is over. */
export type BoardEvent = Partial<
  Pick<
    BoardBlock,
    | "attackList"
    | "adList"
    | "redBagList"
    | "stealInfo"
    | "witch"
    | "windfall"
    | "windfallGold"
    | "woodCapacity"
    | "lottery"
  >
>;

export interface Board {
  /** How many moves the figure has made. */
  moves: number;
  /** Its cell, from 1. */
  step: number;
  /** Of the last move. */
  dice: [number, number];
  bet: number;
  kind: DiceGridType;
  rewards: Rewards;
  event: BoardEvent;
  /** What has dropped onto empty cells, by their number. */
  drops: Record<number, DiceGridType>;
  /** The most energy that the player has held: the bets that it allowed stay allowed, as the client may still offer them. */
  mostEnergy: number;
  /** Whether a scratch card was ever claimed; until then each is the one of the guide. */
  hasScratched: boolean;
}

declare module "../core/state.ts" {
  interface PlayerParts {
    board: Board;
  }
}

export const newBoard = (): Board => ({
  moves: 0,
  step: 1,
  dice: [1, 1],
  bet: 1,
  kind: "space",
  rewards: {},
  event: {},
  drops: {},
  mostEnergy: 0,
  hasScratched: false,
});
