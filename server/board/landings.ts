/*
 * Works out what a landing on a cell brings, as rewards and an event that go back to the caller;
 * they are not added to the bag here. Gold and wood start from what a roll is worth in the
 * player's town, while the pet finds come from fixed amounts. land picks the function for the
 * cell's kind and fills in whatever it leaves out.
 */
import type { DiceGridType } from "#board/wire.ts";
import type { Rewards } from "#core/data/wire.ts";
import { sumBy } from "../core/numbers.ts";
import type { Visit } from "../core/visit.ts";
import { raisedBy } from "../games/cards/effects.ts";
import { feedPiggyBank } from "../shop/gifts/runs.ts";
import { rollWorth } from "../town/income.ts";
import { enterTown } from "../town/visit.ts";
import { gather, type Landing, type Landings } from "./rules.ts";
import { cells, finds, shares, spread } from "./tables.ts";
import { offerWindfall } from "./windfall/feature.ts";

type Currency = keyof typeof shares;

const shareOf = (currency: Currency, kind: DiceGridType): number => {
  const table: Partial<Record<DiceGridType, number>> = shares[currency];
  return table[kind] ?? 0;
};

/**
 * Dividing by the average share over the cells makes a cell of average share pay one roll's worth.
 * With a roll worth 100, an average share of 2 and a cell share of 3, the worth is 150 before
 * luck. Rounding could give 0 in a poor town, so at least 1 is paid.
 */
const pay = (currency: Currency) => (visit: Visit, kind: DiceGridType) => {
  const average = sumBy(cells, (cell) => shareOf(currency, cell)) / cells.length;
  const worth = (rollWorth(enterTown(visit))[currency] * shareOf(currency, kind)) / average;
  const luck = 1 + spread * (2 * visit.random.next() - 1);
  const amount = Math.max(1, Math.round(worth * luck));
  return { rewards: { [currency]: currency === "gold" ? raisedBy(visit.player, "boardGold", amount) : amount } };
};

function payCoins(visit: Visit, kind: DiceGridType): Landing {
  const { rewards } = pay("gold")(visit, kind);
  return { rewards, event: offerWindfall(visit, rewards.gold!) };
}

const find = (rewards: Rewards) => () => ({ rewards });

/** The cells that pay at once. */
export const plainCells: Landings = {
  space: (visit) => {
    feedPiggyBank(visit, visit.player.board.bet);
    return {};
  },
  gold: payCoins,
  bagGold: pay("gold"),
  bagGold1: payCoins,
  bagGold2: payCoins,
  bagGold3: payCoins,
  wood: pay("wood"),
  boundWood: pay("wood"),
  boundWood1: pay("wood"),
  boundWood2: pay("wood"),
  boundWood3: pay("wood"),
  petFood: ({ player }) => ({ rewards: { petFood: raisedBy(player, "petFoodFinds", finds.petFood.petFood) } }),
  petToy: find(finds.petToy),
  petMedicine: find(finds.petMedicine),
};

export function land(visit: Visit, kind: DiceGridType): Required<Landing> & { kind: DiceGridType } {
  const landing = gather(visit, ({ landings }) => landings)[kind];
  if (!landing) throw new Error(`No feature plays the cell "${kind}"`);
  // The empty defaults come first so that the landing's own values replace them: "space" returns
  // {} and still yields both fields.
  return { kind, rewards: {}, event: {}, ...landing(visit, kind) };
}
