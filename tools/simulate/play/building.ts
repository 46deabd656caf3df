import type { Mayor } from "../Mayor.ts";
import { hoursToPayBack } from "../paybacks.ts";
import { currentGoal, goals, unlocks } from "./guide.ts";

/** Something that can be bought for an island. */
interface Offer {
  islandId: number;
  /** What it raises, and the navigation code to it, by which a goal asks for it. */
  name: string;
  costType: string;
  cost: number;
  /** What it adds to the income per minute. */
  gain: number;
  buy: () => unknown;
}

const levelsAtOnce = 5;
/** Between two looks at the islands, the player buys all that costs up to so many times the cheapest thing. */
const priceRange = 2;
/** Players like building best: a step feels as cheap as an upgrade for this fraction of its price. */
const joyOfBuilding = 0.2;

/** All that can be bought on an island. */
function offersOn(mayor: Mayor, islandId: number): Offer[] {
  const { islandBuilds, publics, visitorInfo } = mayor.look("/island/show", { islandId });
  const offers: Offer[] = [];
  for (const { id: buildId, finish, nextDecorate, ...build } of islandBuilds) {
    for (const { id: decorateId, costType, costNum } of nextDecorate) {
      const buy = () => mayor.tries("buildStep", "/island/choose-decorate", { islandId, decorateId });
      offers.push({ islandId, name: `buildShop build${islandId}_${buildId}`, costType, cost: costNum, gain: 0, buy });
    }
    if (!finish) continue;
    const shop = { islandId, buildId };
    const [output = 0, capacity = 0, renovations] = build.lvls;
    const add = (index: 0 | 1 | 2, type: string, buy: Offer["buy"]) =>
      offers.push({
        islandId,
        name: `${type} upgrade${islandId}_${buildId}`,
        costType: build.costType[index]!,
        cost: build.costNum[index]!,
        gain: build.addSpeeds[index]!,
        buy,
      });
    if (build.canExtend)
      add(2, "shopExtend", () => mayor.tries("buildStep", "/island/extend", { ...shop, fromLvl: renovations }));
    else if (output < build.stages[0]![2]) add(0, "shopOutput", () => raiseOutput(mayor, shop, output));
    if (capacity < build.stages[1]![2] && output >= build.nextVals[3]!)
      add(1, "shopCapacity", () =>
        mayor.tries("tap", "/island/upgrade-build", { ...shop, type: "capacity", fromLvl: capacity }),
      );
  }
  for (const { id: publicId, unlock, upgrade, addSpeed: gain } of publics) {
    const facility = { islandId, publicId };
    const name = `buildPublic buildPublic${islandId}_${publicId}`;
    const build = () => mayor.tries("buildStep", "/island-public/unlock", facility);
    const raise = () => mayor.tries("claim", "/island-public/upgrade", { ...facility, fromLvl: upgrade.lvl });
    if (unlock.unlock === 1) offers.push({ islandId, name, costType: "gold", cost: unlock.costNum, gain, buy: build });
    if (unlock.unlock === 2 && upgrade.lvl < upgrade.maxLvl)
      offers.push({ islandId, name, costType: "gold", cost: upgrade.costNum, gain, buy: raise });
  }
  for (const [index, type] of ["stream", "capacity"].entries()) {
    const fromLvl = visitorInfo.lvls[index]!;
    const isHeldBack = index > 0 && visitorInfo.lvls[0]! < visitorInfo.nextVals[2]!;
    if (fromLvl >= visitorInfo.stages[index]![2] || isHeldBack) continue;
    const buy = () => mayor.tries("tap", "/island-visitor/upgrade", { islandId, type, fromLvl });
    const name = `${index ? "visitorCapacity" : "visitorStream"} visitor${islandId}`;
    offers.push({
      islandId,
      name,
      costType: "gold",
      cost: visitorInfo.costNum[index]!,
      gain: visitorInfo.addSpeeds[index]!,
      buy,
    });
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
  return reply;
}

/** Opens a finished shop, begins the next, or sails to the next island. */
function getOn(mayor: Mayor) {
  const islandId = mayor.player.town.islands.length;
  const { status, islandBuilds, nextBuilds } = mayor.look("/island/show", { islandId });
  const current = islandBuilds.find(({ finish }) => !finish);
  if (current) return !current.nextDecorate.length && mayor.tries("opening", "/island/got-finish-reward");
  if (status === 3) return sail(mayor, islandId + 1);
  const [next] = nextBuilds;
  if (!next) return false;
  const site = { islandId, buildId: next.id };
  if (!next.isBuilding && !mayor.tries("fight", "/island/choose-build-by-fight", site)?.success)
    mayor.tries("choice", "/island/choose-build-by-wood", site);
  return mayor.tries("choice", "/island/choose-build", site);
}

/** While there are goals, only the one that asks for the next island leads there. */
function sail(mayor: Mayor, islandId: number) {
  const goal = currentGoal(mayor);
  if (goal && goal.gotoNew !== "passIsland") return false;
  const hasSailed = mayor.tries("opening", "/island/unlock-island", { islandId });
  if (hasSailed) mayor.reach(`island ${islandId}`);
  return hasSailed;
}

function take(mayor: Mayor, { islandId, name, costType, cost, gain, buy }: Offer) {
  const hours = hoursToPayBack(mayor.player.town, costType, cost, gain);
  if (!buy()) return false;
  if (gain) mayor.purchases.push({ islandId, kind: name.split(" ")[0]!, hours });
  return true;
}

/** How expensive it feels. */
const feltCost = ({ name, cost }: Offer) => (name.startsWith("buildShop") ? cost * joyOfBuilding : cost);

/** Buys what the goal asks for, or else whatever is cheapest. */
function buy(mayor: Mayor) {
  const canPay = ({ costType, cost }: Offer) => cost <= mayor.has(costType);
  const offers = mayor.player.town.islands
    .flatMap(({ id }) => offersOn(mayor, id))
    .filter(canPay)
    .sort((a, b) => feltCost(a) - feltCost(b));
  const { taskType, gotoNew } = currentGoal(mayor) ?? {};
  const wanted = offers.find(({ name }) => name === `${taskType} ${gotoNew}`);
  if (wanted && take(mayor, wanted)) return true;
  const cheapest = (type: string) => feltCost(offers.find(({ costType }) => costType === type)!);
  for (const offer of offers)
    if (canPay(offer) && feltCost(offer) <= priceRange * cheapest(offer.costType)) take(mayor, offer);
  return offers.length > 0;
}

export function building(mayor: Mayor) {
  while (getOn(mayor) || buy(mayor)) {
    unlocks(mayor);
    if (mayor.isOpen("newGoal")) goals(mayor);
  }
}
