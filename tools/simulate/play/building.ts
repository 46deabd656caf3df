import type { Mayor } from "../Mayor.ts";
import { unlocks } from "./guide.ts";

interface Offer {
  costType: string;
  cost: number;
  buy: () => unknown;
}

const levelsAtOnce = 5;
/** Between two looks at the islands, the player buys all that costs up to so many times the cheapest thing. */
const priceRange = 2;

/** All that can be bought on an island. */
function offersOn(mayor: Mayor, islandId: number): Offer[] {
  const { islandBuilds, publics, visitorInfo } = mayor.look("/island/show", { islandId });
  const offers: Offer[] = [];
  const add = (costType = "", cost = 0, ...request: Parameters<Mayor["tries"]>) =>
    offers.push({ costType, cost, buy: () => mayor.tries(...request) });
  for (const {
    id: buildId,
    finish,
    nextDecorate,
    lvls,
    stages,
    costNum,
    costType,
    canExtend,
    nextVals,
  } of islandBuilds) {
    for (const step of nextDecorate)
      add(step.costType, step.costNum, "buildStep", "/island/choose-decorate", { islandId, decorateId: step.id });
    if (!finish) continue;
    const shop = { islandId, buildId };
    const [output = 0, capacity = 0, renovations] = lvls;
    if (canExtend) add(costType[2], costNum[2], "buildStep", "/island/extend", { ...shop, fromLvl: renovations });
    else if (output < stages[0]![2])
      offers.push({ costType: "gold", cost: costNum[0]!, buy: () => raiseOutput(mayor, shop, output) });
    if (capacity < stages[1]![2] && output >= nextVals[3]!)
      add(costType[1], costNum[1], "tap", "/island/upgrade-build", { ...shop, type: "capacity", fromLvl: capacity });
  }
  for (const { id: publicId, unlock, upgrade } of publics) {
    if (unlock.unlock === 1)
      add(unlock.costType, unlock.costNum, "buildStep", "/island-public/unlock", { islandId, publicId });
    if (unlock.unlock === 2 && upgrade.lvl < upgrade.maxLvl)
      add("gold", upgrade.costNum, "claim", "/island-public/upgrade", { islandId, publicId, fromLvl: upgrade.lvl });
  }
  for (const [index, type] of ["stream", "capacity"].entries()) {
    const fromLvl = visitorInfo.lvls[index]!;
    const isHeldBack = index > 0 && visitorInfo.lvls[0]! < visitorInfo.nextVals[2]!;
    if (fromLvl < visitorInfo.stages[index]![2] && !isHeldBack)
      add("gold", visitorInfo.costNum[index], "tap", "/island-visitor/upgrade", { islandId, type, fromLvl });
  }
  return offers;
}

function raiseOutput(mayor: Mayor, shop: { islandId: number; buildId: number }, fromLvl: number) {
  const reply = mayor.tries("tap", "/island/upgrade-build", {
    ...shop,
    type: "output",
    fromLvl,
    upgradeLvl: levelsAtOnce,
  });
  mayor.spend("level", (reply?.build.lvls[0] ?? fromLvl) - fromLvl);
}

/** Opens a finished shop, begins the next, or sails to the next island. */
function getOn(mayor: Mayor) {
  const islandId = mayor.player.town.islands.length;
  const { status, islandBuilds, nextBuilds } = mayor.look("/island/show", { islandId });
  const current = islandBuilds.find(({ finish }) => !finish);
  if (current) return !current.nextDecorate.length && mayor.tries("opening", "/island/got-finish-reward");
  if (status === 3) {
    const hasSailed = mayor.tries("opening", "/island/unlock-island", { islandId: islandId + 1 });
    if (hasSailed) mayor.reach(`island ${islandId + 1}`);
    return hasSailed;
  }
  const [next] = nextBuilds;
  if (!next) return false;
  const site = { islandId, buildId: next.id };
  if (!next.isBuilding && !mayor.tries("fight", "/island/choose-build-by-fight", site)?.success)
    mayor.tries("choice", "/island/choose-build-by-wood", site);
  return mayor.tries("choice", "/island/choose-build", site);
}

function buyCheapest(mayor: Mayor) {
  const canPay = ({ costType, cost }: Offer) => cost <= mayor.has(costType);
  const offers = mayor.player.town.islands
    .flatMap(({ id }) => offersOn(mayor, id))
    .filter(canPay)
    .sort((a, b) => a.cost - b.cost);
  const cheapest = (type: string) => offers.find(({ costType }) => costType === type)!.cost;
  for (const offer of offers) if (canPay(offer) && offer.cost <= priceRange * cheapest(offer.costType)) offer.buy();
  return offers.length > 0;
}

/** Always buys the cheapest thing there is. */
export function building(mayor: Mayor) {
  while (getOn(mayor) || buyCheapest(mayor)) unlocks(mayor);
}
