import type { IslandBuild } from "#core/data/wire.ts";
import type { SpeedWay } from "#town/wire.ts";
import { placeAmong, zonePeople } from "../contests/ranks/lists.ts";
import type { Handlers } from "../core/feature.ts";
import { sumOf } from "../core/numbers.ts";
import { flagOf } from "../core/replies.ts";
import { type TextKey, textOf } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { facilityRecords } from "./facilities.ts";
import { visitorInfo } from "./harbour.ts";
import { rollWorth, speedOf } from "./income.ts";
import { shopRecords } from "./shopRecord.ts";
import type { Island, Shop, Town } from "./state.ts";
import { facilities, facilityPlans, harbour } from "./tables/services.ts";
import { capacity, output } from "./tables/shops.ts";
import { openIn, planOf } from "./values.ts";
import { enterTown, workingIsland } from "./visit.ts";

/** The next purchase of one kind. */
interface Step {
  goto: string;
  /** What it adds to the income per minute. */
  gain: number;
  costType: string;
  cost: number;
}

interface Way {
  title: TextKey;
  des: TextKey;
  icon: string;
  levels: number[];
  max: number;
}

/** How much a step brings for its price. What the player cannot pay comes after all others, the cheapest first. */
function appealTo({ player }: Visit) {
  const roll = rollWorth(player.town);
  return ({ gain, costType, cost }: Step) => {
    const gold = costType === "wood" ? (cost * roll.gold) / roll.wood : cost;
    return cost <= (player.bag[costType] ?? 0) ? gain / gold : -gold;
  };
}

/** One of the purchases that the record of a shop or the harbour lists. */
const stepIn = (
  { addSpeeds, costType, costNum }: Pick<IslandBuild, "addSpeeds" | "costType" | "costNum">,
  index: number,
  goto: string,
): Step => ({ goto, gain: addSpeeds[index]!, costType: costType[index]!, cost: costNum[index]! });

/** A shop whose stage has ended offers its renovation in place of a level. */
const levelSteps = (shops: IslandBuild[]): Step[] =>
  shops.map((shop) => stepIn(shop, shop.canExtend ? 2 : 0, `bLvl${shop.islandId}_${shop.id}_hand`));

const staffSteps = (shops: IslandBuild[]): Step[] =>
  shops
    .filter(({ lvls: [level = 0, staff = 0] }) => level >= capacity.needs(staff + 1))
    .map((shop) => stepIn(shop, 1, `bPerson${shop.islandId}_${shop.id}_hand`));

const facilitySteps = (island: Island, now: number): Step[] =>
  facilityRecords(island, now)
    .filter(({ unlock }) => unlock.unlock)
    .map(({ id, addSpeed, unlock, upgrade }) => {
      const { costType, costNum } = unlock.unlock === 1 ? unlock : upgrade;
      return { goto: `buildPublic${island.id}_${id}_hand`, gain: addSpeed, costType, cost: costNum };
    });

function harbourSteps(visit: Visit, island: Island): Step[] {
  const record = visitorInfo(visit, island);
  return [0, 1].map((index) => stepIn(record, index, `visitor${island.id}_hand`));
}

/** The ways in which something can be bought now, each with what it offers. */
function purchases(visit: Visit, island: Island): (Way & { steps: Step[] })[] {
  const { dispatch, berths, facilities: built } = island;
  const open = openIn(island);
  const planned = planOf(island).shops.length;
  const records = shopRecords(visit, island).filter(({ finish }) => finish);
  return [
    {
      title: "ui_build10",
      des: "speed19",
      icon: "comIcon/comIcon_gold",
      levels: open.map((shop) => shop.output),
      max: output.stages.at(-1)! * planned,
      steps: levelSteps(records),
    },
    {
      title: "ui_build43",
      des: "speed22",
      icon: "build/image/staff",
      levels: open.map((shop) => shop.capacity),
      max: capacity.max * planned,
      steps: staffSteps(records),
    },
    {
      title: "ui_build46",
      des: "island_public_des1",
      icon: "ways/build",
      levels: built.map(({ level }) => level + 1),
      max: (facilities.maxLevel + 1) * facilityPlans.length,
      steps: facilitySteps(island, visit.now),
    },
    {
      title: "ui_visitor1",
      des: "speed23",
      icon: "ways/harbour",
      levels: [dispatch, berths],
      max: harbour.stages.at(-1)! * 2,
      steps: harbourSteps(visit, island),
    },
  ];
}

/** A place for a gold pet, in the shop that gains least from its own. */
function goldPets(island: Island): Way & { goto: string } {
  const open = openIn(island);
  const percentOf = (shop: Shop) => shop.goldPet?.percent ?? 0;
  const weakest = [...open].sort((a, b) => percentOf(a) - percentOf(b))[0]?.id ?? 1;
  return {
    title: "petrate002",
    des: "petrate0016",
    icon: "main/pet_Icon",
    goto: `bPet${island.id}_${weakest}_hand`,
    levels: open.map((shop) => flagOf(shop.goldPet)),
    max: planOf(island).shops.length,
  };
}

/**
 * What pays for itself soonest comes first. Each way leads to its best purchase on the latest island that has one, since
 * the shops there earn the most.
 */
function waysOf(visit: Visit, town: Town): (Way & { goto: string })[] {
  const appeal = appealTo(visit);
  const ways = new Map<string, Way & { goto: string; appeal: number }>();
  for (const island of [...town.islands].reverse()) {
    for (const { steps, ...way } of purchases(visit, island)) {
      const [best] = steps.filter(({ gain }) => gain > 0).sort((a, b) => appeal(b) - appeal(a));
      if (best && !ways.has(way.title)) ways.set(way.title, { ...way, goto: best.goto, appeal: appeal(best) });
    }
  }
  const list = [...ways.values()].sort((a, b) => b.appeal - a.appeal);
  return visit.player.pets.adults.length ? [...list, goldPets(workingIsland(town))] : list;
}

/** The ways to raise the town's income, with the progress of each. */
export const speedMap = {
  "/island/show-speed-map": (visit) => {
    const { player, now } = visit;
    const { language } = player;
    const town = enterTown(visit);
    const speed = speedOf(town, now);
    const list = waysOf(visit, town).map(
      ({ title, des, icon, goto, levels, max }): SpeedWay => ({
        goto,
        title: textOf(title, language),
        des: textOf(des, language),
        vals: [sumOf(levels), max],
        unitName: "",
        btnName: textOf("speed04", language),
        icon,
      }),
    );
    return { speed, rank: placeAmong(zonePeople(visit), "speed", visit) || textOf("ui_rank2", language), list };
  },
} satisfies Handlers;
