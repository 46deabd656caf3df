/*
 * Builds and upgrades an island's public facilities, pays out the coin machine and describes both
 * to the client. Both building actions run inside `grow`, check first, then charge, then change
 * the island, and answer with a record made from the changed state. What the machine holds is not
 * counted up anywhere: it is worked out from `machineAt`, which is set when the machine is built
 * and again at each payout.
 */
import type { IslandPublic } from "#core/data/wire.ts";
import type { Handlers } from "../core/feature.ts";
import { byId } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import type { TextKey } from "../core/texts.ts";
import { charge, grant } from "../core/wallet.ts";
import { grow } from "./growth.ts";
import { gainOf, islandSpeed } from "./income.ts";
import { harmFields } from "./shopRecord.ts";
import type { Facility, Island } from "./state.ts";
import { type FacilityPlan, facilityPlans, machine, facilities as table } from "./tables/services.ts";
import { neat } from "./tables/shops.ts";
import { levelsLeft } from "./upgrades.ts";
import { openIn, shopPlan } from "./values.ts";
import { islandNamed } from "./visit.ts";

const bench = 101;
const coinMachine = 105;

/**
 * The price follows the shop whose number is `needBuild`, so it depends on the island but not on
 * what is already built there.
 */
const buildCost = (island: Island, { needBuild }: FacilityPlan) =>
  neat(shopPlan(island, needBuild).worth * table.build.cost);

/**
 * From level 0 the factor is `growth ** 0`, or 1, so the first upgrade costs the plain share. The
 * 0 at the last level is for display; the upgrade handler refuses that level before it charges.
 */
const upgradeCost = (island: Island, { needBuild }: FacilityPlan, level: number) =>
  level === table.maxLevel
    ? 0
    : neat(shopPlan(island, needBuild).worth * table.upgrade.cost * table.upgrade.growth ** level);

const canBuild = (island: Island, { needBuild }: FacilityPlan) => openIn(island).length >= needBuild;

/**
 * Undefined means not built. A facility of level 0 is built, so test the result itself and not its
 * level.
 */
const builtOf = ({ facilities }: Island, { id }: FacilityPlan) => facilities.find((facility) => facility.id === id);

/** What building it, or its next level, adds to the income per minute. */
function nextGain(island: Island, { id }: FacilityPlan, built: Facility | undefined, now: number): number {
  if (built?.level === table.maxLevel) return 0;
  // An unbuilt facility enters at level 0, a built one a level higher. The preview counts it as
  // undamaged, whatever its present state.
  const next = { id, harm: null, level: built ? built.level + 1 : 0 };
  // The built one is left out by identity, so it is not counted beside its successor. The list is
  // a copy, and the island stays as it is.
  return gainOf(island, { facilities: [...island.facilities.filter((one) => one !== built), next] }, now);
}

function facilityRecord(island: Island, plan: FacilityPlan, now: number): IslandPublic {
  const { id, needBuild } = plan;
  const built = builtOf(island, plan);
  // Level 0 stands both for not built and for just built; `unlock.unlock` tells the two apart.
  const level = built?.level ?? 0;
  // Stays within the level tables: at the last level, the next capacity and time equal the present
  // ones.
  const next = Math.min(level + 1, table.maxLevel);
  return {
    id,
    // The texts of the sixth island are named with an L.
    name: `${island.id === 6 ? "lsland" : "island"}${island.id}_public${id - 100}` as TextKey,
    des: "island_public_des1",
    abilityNum: (id === bench ? table.pace : table.bonus)[level]! / 100,
    abilityType: "speed",
    addSpeed: nextGain(island, plan, built, now),
    addPrestige: level === table.maxLevel ? 0 : table[built ? "upgrade" : "build"].prestige,
    unlock: {
      unlock: built ? 2 : canBuild(island, plan) ? 1 : 0,
      needBuild,
      costNum: buildCost(island, plan),
      costType: "gold",
    },
    upgrade: {
      lvl: level,
      maxLvl: table.maxLevel,
      costNum: upgradeCost(island, plan, level),
      costType: "gold",
      capacity: table.places[level]!,
      time: table.seconds[level]!,
      nextCapacity: table.places[next]!,
      nextTime: table.seconds[next]!,
    },
    ...harmFields(built?.harm ?? null, now),
  };
}

export const facilityRecords = (island: Island, now: number) =>
  facilityPlans.map((plan) => facilityRecord(island, plan, now));

/** The coin machine's takings; empty until it is built. */
export function publicRewards(island: Island, now: number) {
  if (!island.facilities.some(({ id }) => id === coinMachine)) return [];
  const max = machine.maxMinutes * 60;
  // Whole seconds since the last payout, not below 0 and not above the limit. Time past the limit
  // earns nothing.
  const second = Math.min(max, Math.floor(Math.max(0, now - island.machineAt) / 1000));
  // Speed is per minute, hence the 60: a speed of 1200, a share of 0.5 and 90 seconds give 900.
  // The present speed applies to the whole wait, even if it changed meanwhile.
  const rewardNum = Math.floor((islandSpeed(island, now) * machine.share * second) / 60);
  return [{ id: coinMachine, second, rewardType: "gold", rewardNum, max }];
}

/** Building and upgrading benches, lamps and the other facilities. */
export const facilities = {
  "/island-public/unlock": (visit, { islandId, publicId }) => {
    const island = islandNamed(visit, islandId);
    const plan = byId(facilityPlans, publicId);
    return grow(visit, () => {
      // A repeated request charges nothing and gets the present record.
      if (!builtOf(island, plan)) {
        if (!canBuild(island, plan)) throw new Refusal("ui_build41", { 1: plan.needBuild });
        // Payment comes before the push, so a refusal on the way leaves no facility behind.
        charge(visit, { gold: buildCost(island, plan) });
        island.facilities.push({ id: plan.id, level: 0, harm: null });
        // The machine earns from this moment on.
        if (plan.id === coinMachine) island.machineAt = visit.now;
        grant(visit, { prestige: table.build.prestige });
        visit.did("buildFacility");
      }
      return { public: facilityRecord(island, plan, visit.now), publicRewards: publicRewards(island, visit.now) };
    });
  },

  "/island-public/upgrade": (visit, { islandId, publicId, fromLvl }) => {
    const island = islandNamed(visit, islandId);
    const facility = byId(island.facilities, publicId);
    const plan = byId(facilityPlans, publicId);
    return grow(visit, () => {
      if (levelsLeft(facility.level, fromLvl, 1)) {
        if (facility.level === table.maxLevel) throw new Refusal("ui_build20");
        // Must run before the level rises, as the price goes by the level being left.
        charge(visit, { gold: upgradeCost(island, plan, facility.level) });
        facility.level++;
        grant(visit, { prestige: table.upgrade.prestige });
        visit.did("grow");
      }
      return { public: facilityRecord(island, plan, visit.now), publicRewards: publicRewards(island, visit.now) };
    });
  },

  "/island-public/got-reward": (visit, { islandId, publicId }) => {
    const island = islandNamed(visit, islandId);
    const { rewardType, rewardNum } = byId(publicRewards(island, visit.now), publicId);
    // Refusing before the reset keeps the seconds that do not yet make a whole coin.
    if (!rewardNum) throw new Refusal("ui_build50");
    island.machineAt = visit.now;
    return { ...grant(visit, { [rewardType]: rewardNum }), publicRewards: publicRewards(island, visit.now) };
  },
} satisfies Handlers;
