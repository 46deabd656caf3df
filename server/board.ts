/*
 * Wires the dice board into the game: it creates the board's state, adds the board's blocks to the
 * login reply, and merges the handlers for rolls, bets and freebies with its own. Bets depend on
 * the energy peak that the deeds keep up to date.
 */
import { bets, noteEnergy } from "./board/bets.ts";
import { energyLeft, freebieHandlers, videoNew } from "./board/freebies.ts";
import { boardRecord } from "./board/record.ts";
import { rolls } from "./board/rolls.ts";
import { newBoard } from "./board/state.ts";
import { energyFields } from "./core/energy.ts";
import type { Feature } from "./core/feature.ts";
import { day3StarConfig, freebies, qipanBetConfig } from "./tables/board.ts";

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

  deed: ({ player }, deed) => {
    // Must come before `noteEnergy`, which only raises the peak: after a login it equals the
    // energy in the bag.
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
    }),
  },
} satisfies Feature;
