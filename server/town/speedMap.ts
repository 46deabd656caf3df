import type { SpeedWay } from "#town/wire.ts";
import { placeAmong, zonePeople } from "../contests/ranks/lists.ts";
import type { Handlers } from "../core/feature.ts";
import { sumOf } from "../core/numbers.ts";
import { flagOf } from "../core/replies.ts";
import { type TextKey, textOf } from "../core/texts.ts";
import { speedOf } from "./income.ts";
import type { Island, Shop } from "./state.ts";
import { facilities, facilityPlans, harbour } from "./tables/services.ts";
import { capacity, output } from "./tables/shops.ts";
import { planOf } from "./values.ts";
import { currentIsland, enterTown } from "./visit.ts";

interface Way {
  title: TextKey;
  des: TextKey;
  icon: string;
  goto: string;
  levels: number[];
  max: number;
}

/** The open shop whose level is lowest; the very first one until any is open. */
const weakest = ({ shops }: Island, levelOf: (shop: Shop) => number) =>
  shops.filter(({ isOpen }) => isOpen).sort((a, b) => levelOf(a) - levelOf(b))[0]?.id ?? 1;

/** The first facility that can be built now, or else the one whose level is lowest. */
function nextFacility({ shops, facilities: built }: Island): number {
  const openShops = shops.filter(({ isOpen }) => isOpen).length;
  const missing = facilityPlans.find(
    ({ id, needBuild }) => needBuild <= openShops && !built.some((facility) => facility.id === id),
  );
  return (missing ?? built.toSorted((a, b) => a.level - b.level)[0] ?? facilityPlans[0]!).id;
}

function waysOf(island: Island, hasPets: boolean): Way[] {
  const { id, shops, dispatch, berths } = island;
  const open = shops.filter(({ isOpen }) => isOpen);
  const planned = planOf(island).shops.length;
  const goldPets: Way = {
    title: "petrate002",
    des: "petrate0016",
    icon: "main/pet_Icon",
    goto: `bPet${id}_${weakest(island, (shop) => shop.goldPet?.percent ?? 0)}_hand`,
    levels: open.map((shop) => flagOf(shop.goldPet)),
    max: planned,
  };
  return [
    {
      title: "ui_build10",
      des: "speed19",
      icon: "comIcon/comIcon_gold",
      goto: `bLvl${id}_${weakest(island, (shop) => shop.output)}_hand`,
      levels: open.map((shop) => shop.output),
      max: output.stages.at(-1)! * planned,
    },
    {
      title: "ui_build43",
      des: "speed22",
      icon: "build/image/staff",
      goto: `bPerson${id}_${weakest(island, (shop) => shop.capacity)}_hand`,
      levels: open.map((shop) => shop.capacity),
      max: capacity.max * planned,
    },
    {
      title: "ui_build46",
      des: "island_public_des1",
      icon: "ways/build",
      goto: `buildPublic${id}_${nextFacility(island)}_hand`,
      levels: island.facilities.map(({ level }) => level + 1),
      max: (facilities.maxLevel + 1) * facilityPlans.length,
    },
    {
      title: "ui_visitor1",
      des: "speed23",
      icon: "ways/harbour",
      goto: `visitor${id}_hand`,
      levels: [dispatch, berths],
      max: harbour.stages.at(-1)! * 2,
    },
    ...(hasPets ? [goldPets] : []),
  ];
}

/** The ways to raise the current island's income, with the progress of each. */
export const speedMap = {
  "/island/show-speed-map": (visit) => {
    const { player, now } = visit;
    const { language } = player;
    const town = enterTown(visit);
    const speed = speedOf(town, now);
    const list = waysOf(currentIsland(town), player.pets.adults.length > 0).map(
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
