/*
 * Offers a multiple of a coin cell's gold and pays it when the client claims it. The finished
 * amount waits in the board's event between the two steps.
 */
import { earn } from "../../core/earn.ts";
import type { Feature } from "../../core/feature.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { takeEvent } from "../rules.ts";
import type { BoardEvent } from "../state.ts";
import { windfall } from "./tables.ts";

/** Now and then offers a multiple of a coin cell's gold, which is given for a bet of 1. */
export function offerWindfall(visit: Visit, gold: number): BoardEvent {
  const { player, random } = visit;
  // The daily limit is only read here and used up by the claim, so offers that are passed over do
  // not count.
  const mayCome = player.board.moves >= windfall.fromMove && leftToday(visit, "windfall", windfall.dailyLimit) > 0;
  if (!mayCome || !random.chance(windfall.chance)) return {};
  const multiplier = random.pick(windfall.multipliers);
  // The bet is already included: 100 gold at bet 3 and multiplier 5 is kept as 1500, and the
  // handler must not multiply it again.
  return { windfall: multiplier, windfallGold: gold * player.board.bet * multiplier };
}

export const windfalls = {
  places: { "video:WindfallShare": "dice" },
  handlers: {
    "/player/got-windfall": (visit, { rewardType }) => {
      const gold = takeEvent(visit, "windfallGold").event;
      const { paid, give } = earn(visit, rewardType, { share: "WindfallShare" });
      useToday(visit, "windfall", windfall.dailyLimit);
      return { ...paid, ...give({ gold }) };
    },
  },
} satisfies Feature;
