/*
 * Puts the dice board together from one feature per cell or button. `dice` holds the state, the
 * rolls and the plain cells; the others add their landings, drops, dots and replies through their
 * `board` rules, which `gather` collects. A new kind of cell therefore needs only its feature in
 * the list at the end.
 */
import { energyFields } from "../core/energy.ts";
import type { Feature } from "../core/feature.ts";
import { flagOf } from "../core/replies.ts";
import { bets } from "./bet/feature.ts";
import { business } from "./business/feature.ts";
import { freeForAdverts } from "./free/feature.ts";
import { fruitOrder } from "./fruit/feature.ts";
import { plainCells } from "./landings.ts";
import { threeDayRace } from "./race/feature.ts";
import { raids } from "./raids/feature.ts";
import { boardRecord } from "./record.ts";
import { redBagGifts } from "./redBags/feature.ts";
import { rolls } from "./rolls.ts";
import { gather } from "./rules.ts";
import { robberies } from "./safes/feature.ts";
import { scratchCards } from "./scratch/feature.ts";
import { newBoard } from "./state.ts";
import { drops } from "./tables.ts";
import { windfalls } from "./windfall/feature.ts";
import { witch } from "./witch/feature.ts";
import { woodFactory } from "./woodFactory/feature.ts";

const dice = {
  player: { board: newBoard },
  login: (visit) => ({ qipanInfo: boardRecord(visit) }),
  board: { landings: plainCells, drops: () => drops.kinds },

  explore: {
    // One dot for the whole board: it lights up as soon as one feature reports a value other than
    // 0. Features without dots add nothing.
    dice: (visit) => ({ dot: flagOf(Object.values(gather(visit, ({ dots }) => dots?.(visit))).some(Boolean)) }),
  },
  places: { "spend:energy": "dice" },

  handlers: {
    ...rolls,
    "/dice/show": (visit) => ({
      day3: boardRecord(visit).day3,
      ...energyFields(visit.player, visit.now),
      superJackDot: 0,
      dailyEnergyDot: 0,
      ...gather(visit, ({ dots }) => dots?.(visit)),
    }),
  },
} satisfies Feature;

/** The dice board, and what its cells and buttons lead to. */
export const board = [
  dice,
  bets,
  freeForAdverts,
  witch,
  woodFactory,
  windfalls,
  scratchCards,
  business,
  fruitOrder,
  threeDayRace,
  raids,
  robberies,
  redBagGifts,
];
