import type { NextBuild } from "#core/data/wire.ts";
import type { Sites } from "#town/wire.ts";
import type { Visit } from "../core/visit.ts";
import { holdersOf } from "./holders.ts";
import { speedOf } from "./income.ts";
import { nextSteps, shopRecords } from "./shopRecord.ts";
import type { Island, Town } from "./state.ts";
import { islandPlans } from "./tables/shops.ts";
import { petScoreToLeave } from "./tables/town.ts";
import { planOf, shopPlan } from "./values.ts";

/** 1 choose a shop, 2 work on it, 3 go on to the next island, 4 it is open, 5 there is none. */
export function statusOf({ islands }: Town, island: Island): number {
  if (island.shops.some(({ isOpen }) => !isOpen)) return 2;
  if (island.shops.length < planOf(island).shops.length) return 1;
  if (island.id === islandPlans.length) return 5;
  return islands.length > island.id ? 4 : 3;
}

export const petScoreNeeded = (island: Island) => petScoreToLeave[island.id - 1] ?? 0;

const nextBuilds = (island: Island): NextBuild[] =>
  planOf(island)
    .shops.slice(island.shops.length, island.shops.length + 1)
    .map(({ id, name, needSpeed, needWood }) => ({
      id,
      name,
      needSpeed,
      needHappy: 0,
      needWood,
      isBuilding: needWood && !island.isFreed ? 0 : 1,
      enemyTeam: needWood ? holdersOf(island) : { score: 0, list: [] },
    }));

/** The next building step on the latest island, for a player who looks at another one. */
function nextElsewhere({ player: { town }, now }: Visit, island: Island): Sites["nextElsewhere"] {
  const latest = town.islands.at(-1)!;
  if (latest === island) return [];
  const shop = latest.shops.find(({ isOpen }) => !isOpen);
  const [step] = shop ? nextSteps(shopPlan(latest, shop.id), shop) : [];
  if (step) return [{ costType: step.costType, costNum: step.costNum }];
  const [next] = nextBuilds(latest);
  if (!next || next.needSpeed > speedOf(town, now)) return [];
  return [{ costType: "wood", costNum: next.isBuilding ? 0 : next.needWood }];
}

/** The shops of an island, and what comes next on it. */
export const sitesRecord = (visit: Visit, island: Island): Sites => ({
  islandIdx: island.id,
  confBuildCnt: planOf(island).shops.length,
  status: statusOf(visit.player.town, island),
  nextElsewhere: nextElsewhere(visit, island),
  islandBuilds: shopRecords(visit, island),
  nextBuilds: nextBuilds(island),
  // The next island costs no gold.
  unlockIslandGold: 0,
  unlockIslandPetScore: petScoreNeeded(island),
});
