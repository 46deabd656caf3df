import { energyFields } from "../core/energy.ts";
import type { Feature } from "../core/feature.ts";
import { bets, noteEnergy } from "./bets.ts";
import { energyLeft, freebieHandlers, videoNew } from "./freebies.ts";
import { plainCells } from "./landings.ts";
import { boardRecord } from "./record.ts";
import { rolls } from "./rolls.ts";
import { gather } from "./rules.ts";
import { newBoard } from "./state.ts";
import { day3StarConfig, drops, freebies, qipanBetConfig } from "./tables/board.ts";

/** The dice board. */
export const board = {
  player: {
    board: newBoard,
  },

  login: (visit) => ({
    qipanInfo: boardRecord(visit),
    qipanBetConfig,
    day3StarConfig,
    passBusiness: { endRemain: 0, list: [] },
    receiveRedBagList: [],
    videoNew: videoNew(visit),
    videoEnergyVal: freebies.energy,
    dailyRemain: { energyByVideo: energyLeft(visit) },
  }),

  board: { landings: plainCells, drops: () => drops.kinds },

  deed: ({ player }, deed) => {
    if (deed === "login") player.board.mostEnergy = 0;
    if (deed === "login" || deed === "gain:energy") noteEnergy(player);
  },

  handlers: {
    ...rolls,
    ...bets,
    ...freebieHandlers,
    "/dice/show": (visit) => ({
      day3: boardRecord(visit).day3,
      ...energyFields(visit.player, visit.now),
      superJackDot: 0,
      dailyEnergyDot: 0,
      ...gather(visit, ({ dots }) => dots?.(visit)),
    }),
  },
} satisfies Feature;
