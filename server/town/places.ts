import type { Places } from "../core/places.ts";
import type { Visit } from "../core/visit.ts";
import { mapStatus } from "./islands.ts";
import type { Island, Shop, Town } from "./state.ts";
import { capacity, renovations } from "./tables/shops.ts";
import { capacityCost, hasStageEnded, openIn, outputCost, planOf, shopPlan } from "./values.ts";

/** A purchase in a shop, and the code that points at its button. */
interface Upgrade {
  cost: number;
  goto: string;
}

function upgradesOf(island: Island, shop: Shop): Upgrade[] {
  const plan = shopPlan(island, shop.id);
  const place = `${island.id}_${shop.id}_hand`;
  const next = shop.capacity + 1;
  const level = { cost: outputCost(plan, shop.output), goto: `bLvl${place}` };
  const staff = { cost: capacityCost(plan, shop.capacity), goto: `bPerson${place}` };
  const canHire = next <= capacity.max && shop.output >= capacity.needs(next);
  return [...(hasStageEnded(shop) ? [] : [level]), ...(canHire ? [staff] : [])];
}

/** The island that the player is on, then the others from the latest back. */
const islandsFrom = ({ islands, islandId }: Town) =>
  [...islands].sort((a, b) => Number(b.id === islandId) - Number(a.id === islandId) || b.id - a.id);

/** The cheapest upgrade on the first island that has one; else a shop whose renovation opens more. */
function nextUpgrade({ player: { town } }: Visit) {
  const islands = islandsFrom(town);
  const upgrades = islands.map((island) => openIn(island).flatMap((shop) => upgradesOf(island, shop)));
  const [cheapest] = upgrades.find(({ length }) => length)?.sort((a, b) => a.cost - b.cost) ?? [];
  if (cheapest) return cheapest.goto;
  const ended = islands.flatMap((island) => openIn(island).map((shop) => ({ island, shop })));
  const old = ended.find(({ shop }) => shop.renovations < renovations.length);
  return old ? `bLvl${old.island.id}_${old.shop.id}_hand` : null;
}

/** The next building step, or the map when only a new island has room for one. */
function nextSite(visit: Visit) {
  const latest = visit.player.town.islands.at(-1)!;
  if (openIn(latest).length < planOf(latest).shops.length) return "build";
  return mapStatus(visit, latest.id + 1) === 1 ? "map" : null;
}

export const places: Places = {
  upgradeShop: nextUpgrade,
  decorate: nextSite,
  "gain:prestige": (visit) => nextUpgrade(visit) ?? nextSite(visit) ?? "pet",
};
