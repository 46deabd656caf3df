import type { DiceGridType } from "#board/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import type { Visit } from "../core/visit.ts";
import { rollWorth } from "../town/values.ts";
import { enterTown } from "../town/visit.ts";
import type { BoardEvent } from "./state.ts";
import { cells, finds, shares, spread } from "./tables/board.ts";

/** What a cell gives for a bet of 1, or the event that it begins. Events pay when they are over. */
interface Landing {
  rewards?: Rewards;
  event?: BoardEvent;
}

type Currency = keyof typeof shares;

const shareOf = (currency: Currency, kind: DiceGridType): number => {
  const table: Partial<Record<DiceGridType, number>> = shares[currency];
  return table[playedAs(kind)] ?? 0;
};

const pay = (currency: Currency) => (visit: Visit, kind: DiceGridType) => {
  const average = cells.reduce((sum, cell) => sum + shareOf(currency, cell), 0) / cells.length;
  const worth = (rollWorth(enterTown(visit))[currency] * shareOf(currency, kind)) / average;
  const luck = 1 + spread * (2 * visit.random.next() - 1);
  return { rewards: { [currency]: Math.max(1, Math.round(worth * luck)) } };
};

const find = (rewards: Rewards) => () => ({ rewards });

/** The kinds of cells that are open. The client has a table of its own for what the player then sees. */
const landings: Partial<Record<DiceGridType, (visit: Visit, kind: DiceGridType) => Landing>> = {
  space: () => ({}),
  gold: pay("gold"),
  bagGold: pay("gold"),
  bagGold1: pay("gold"),
  bagGold2: pay("gold"),
  bagGold3: pay("gold"),
  wood: pay("wood"),
  boundWood: pay("wood"),
  boundWood1: pay("wood"),
  boundWood2: pay("wood"),
  boundWood3: pay("wood"),
  petFood: find(finds.petFood),
  petToy: find(finds.petToy),
  petMedicine: find(finds.petMedicine),
};

/** A cell whose event does not stand in the table yet pays like a coin cell. */
const playedAs = (kind: DiceGridType): DiceGridType => (kind in landings ? kind : "gold");

export function land(visit: Visit, cell: DiceGridType): Required<Landing> & { kind: DiceGridType } {
  const kind = playedAs(cell);
  return { kind, rewards: {}, event: {}, ...landings[kind]!(visit, kind) };
}
