import type { PlayerRecord, Rewards } from "#core/data/wire.ts";
import { earn } from "../../core/earn.ts";
import type { Feature } from "../../core/feature.ts";
import { wholeState } from "../../core/join.ts";
import { keyOf } from "../../core/params.ts";
import { leftToday, useToday } from "../../core/today.ts";
import type { Visit } from "../../core/visit.ts";
import { grant } from "../../core/wallet.ts";
import { goldWays } from "../../resources/tables/resources.ts";
import { lastingSpeed, rollWorth } from "../../town/income.ts";
import { enterTown } from "../../town/visit.ts";
import { freebies } from "./tables.ts";

/** Gold and wood share their limit. */
const limits = {
  energy: ["energyByVideo", freebies.energyLimit],
  gold: ["videoNew", freebies.limit],
  wood: ["videoNew", freebies.limit],
} as const;

/** The advert offer for a player who runs out of gold or wood. */
export function videoNew(visit: Visit): PlayerRecord["videoNew"] {
  const town = enterTown(visit);
  const { gold } = rollWorth(town);
  // No less than the next panel offers for a video, as for wood, or a grown town could not do anything with it.
  const income = Math.round(lastingSpeed(town) * goldWays.video.minutes);
  return {
    gold: Math.max(gold * freebies.goldRolls, income),
    wood: freebies.wood,
    remain: leftToday(visit, ...limits.gold),
  };
}

/** Energy, gold and wood for adverts. */
export const freeForAdverts = {
  login: (visit) => ({
    videoNew: videoNew(visit),
    videoEnergyVal: freebies.energy,
    dailyRemain: { energyByVideo: leftToday(visit, ...limits.energy) },
  }),

  handlers: {
    "/video/add-rewards": (visit, params) => {
      const type = keyOf(params.type, limits);
      const { paid, factor } = earn(visit, params.rewardType, { share: "FreeEnergyOrGoldShare" });
      const [counter, limit] = limits[type];
      useToday(visit, counter, limit);
      const amount = type === "energy" ? freebies.energy : videoNew(visit)[type];
      const rewards: Rewards = { [type]: amount * factor };
      return {
        ...paid,
        ...grant(visit, rewards),
        rewards,
        dailyRemain: wholeState(visit).dailyRemain,
        videoNew: videoNew(visit),
      };
    },
  },
} satisfies Feature;
