import { energyFields } from "../core/energy.ts";
import type { Feature } from "../core/feature.ts";
import { flagOf } from "../core/replies.ts";
import { bets, noteEnergy } from "./bet/feature.ts";
import {
  bringTrader,
  bringTraderByChance,
  hasTraderJustCome,
  noTrader,
  passBusiness,
  traderHandlers,
} from "./business/feature.ts";
import { energyLeft, freebieHandlers, videoNew } from "./free/feature.ts";
import { plainCells } from "./landings.ts";
import { boardRecord } from "./record.ts";
import { rolls } from "./rolls.ts";
import { gather } from "./rules.ts";
import { printScratchCard, scratchCardHandlers } from "./scratch/feature.ts";
import { newBoard } from "./state.ts";
import { drops, freebies, qipanBetConfig } from "./tables.ts";
import { windfallHandlers } from "./windfall/feature.ts";
import { drawWitchCard, witchHandlers } from "./witch/feature.ts";
import { enterWoodFactory, woodFactoryHandlers } from "./woodFactory/feature.ts";

/** The dice board. */
export const board = {
  player: {
    board: newBoard,
    trader: noTrader,
  },

  login: (visit) => ({
    qipanInfo: boardRecord(visit),
    qipanBetConfig,
    passBusiness: passBusiness(visit),
    videoNew: videoNew(visit),
    videoEnergyVal: freebies.energy,
    dailyRemain: { energyByVideo: energyLeft(visit) },
  }),

  board: {
    landings: { ...plainCells, witch: drawWitchCard, woodFactory: enterWoodFactory, lottery: printScratchCard },
    drops: () => drops.kinds,
    moved: bringTraderByChance,
    reply: (visit) => (hasTraderJustCome(visit) ? { triggerPassBusiness: 1, passBusiness: passBusiness(visit) } : {}),
  },

  veteran: bringTrader,

  deed: ({ player }, deed) => {
    if (deed === "login" || deed === "gain:energy") noteEnergy(player);
  },

  explore: {
    dice: (visit) => ({ dot: flagOf(Object.values(gather(visit, ({ dots }) => dots?.(visit))).some(Boolean)) }),
  },

  handlers: {
    ...rolls,
    ...bets,
    ...freebieHandlers,
    ...witchHandlers,
    ...woodFactoryHandlers,
    ...windfallHandlers,
    ...scratchCardHandlers,
    ...traderHandlers,
    "/dice/show": (visit) => ({
      day3: boardRecord(visit).day3,
      ...energyFields(visit.player, visit.now),
      superJackDot: 0,
      dailyEnergyDot: 0,
      ...gather(visit, ({ dots }) => dots?.(visit)),
    }),
  },
} satisfies Feature;
