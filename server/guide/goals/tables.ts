import type { Rewards } from "#core/data/wire.ts";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import type { Deed } from "../../core/deeds.ts";
import { sumBy } from "../../core/numbers.ts";
import type { TextKey } from "../../core/texts.ts";
import { prestigeFor } from "../../hud/unlock/tables.ts";
import { islandPlans } from "../../town/tables/shops.ts";
import { petScoreToLeave } from "../../town/tables/town.ts";

/**
 * What a goal counts. A named shop, the facilities and the harbour are those of the first island, `openShops` those of the
 * whole town; deeds count from the first day.
 */
export type Measure =
  | { type: "buildShop" | "shopOutput" | "shopCapacity" | "shopExtend"; shop: number }
  | { type: "buildPublic"; facility: number }
  | { type: "facilities" | "visitorStream" | "visitorCapacity" | "gotPrestige" }
  | { type: "townSpeed" | "openShops" | "petScore" | "passIsland" }
  | { type: "deed"; deed: Deed };

export interface Goal {
  measure: Measure;
  need: number;
  text: TextKey;
  /** A navigation code. */
  goto: string;
  rewards: Rewards;
  guide?: GuideEventType;
}

type Task = Omit<Goal, "rewards" | "guide">;

const build = (shop: number, text: TextKey): Task => ({
  measure: { type: "buildShop", shop },
  need: 1,
  text,
  goto: `build1_${shop}`,
});
const upgrade =
  (type: "shopOutput" | "shopCapacity" | "shopExtend") =>
  (shop: number, need: number, text: TextKey): Task => ({
    measure: { type, shop },
    need,
    text,
    goto: `upgrade1_${shop}`,
  });
const level = upgrade("shopOutput");
const staff = upgrade("shopCapacity");
const renovate = upgrade("shopExtend");
const facility = (facility: number, text: TextKey): Task => ({
  measure: { type: "buildPublic", facility },
  need: 1,
  text,
  goto: `buildPublic1_${facility}`,
});
const facilities = (need: number): Task => ({
  measure: { type: "facilities" },
  need,
  text: "novice24",
  goto: "buildPublic1",
});
const harbour = (type: "visitorStream" | "visitorCapacity", need: number, text: TextKey): Task => ({
  measure: { type },
  need,
  text,
  goto: "visitor1",
});
const deed = (deed: Deed, need: number, text: TextKey, goto: string): Task => ({
  measure: { type: "deed", deed },
  need,
  text,
  goto,
});

const spendEnergy = (need: number) => deed("spend:energy", need, "novice5", "dice");
const prestige = (need: number): Task => ({ measure: { type: "gotPrestige" }, need, text: "novice16", goto: "build" });

const lastShop = islandPlans[0]!.shops.at(-1)!;

/** The prestige that unlocks a feature, so that the goal after it can be worked on. */
const unlock = (system: string) => prestige(prestigeFor(system));

const openShops = (need: number, goto: string): Task => ({
  measure: { type: "openShops" },
  need,
  text: "novice23",
  goto,
});
const passage = (islandId: number): Task => ({
  measure: { type: "passIsland" },
  need: islandId,
  text: "novice33",
  goto: "passIsland",
});

const goal = (task: Task, rewards: Rewards, guide?: GuideEventType): Goal => ({ ...task, rewards, guide });

/** A goal before a guided one pays for that, since a guide leaves no room to earn. */
const firstIsland: Goal[] = [
  goal(build(1, "novice23"), { gold: 12_000, wood: 50 }),
  goal(build(2, "novice1"), { gold: 2500 }, GuideEventType.GuideTask_FruitShopBuild),
  goal(level(2, 5, "novice3"), { gold: 16_000 }, GuideEventType.GuideTask_FruitShopUpgrade),
  goal(staff(2, 2, "novice4"), { gold: 4000 }, GuideEventType.GuideTask_FruitShopUpgradeCapacity),
  goal(facility(101, "novice6"), { energy: 10 }, GuideEventType.GuideTask_ChairBuild),
  goal(spendEnergy(5), { gold: 2000 }),
  goal(harbour("visitorStream", 2, "novice7"), { gold: 2000 }, GuideEventType.GuideTask_VisitorUpgrade),
  goal(harbour("visitorCapacity", 2, "novice8"), { gold: 5000 }, GuideEventType.GuideTask_VisitorUpgradeCapacity),
  goal(level(1, 10, "novice2"), { gold: 6000 }, GuideEventType.GuideTask_BBQUpgrade2),
  goal(level(2, 10, "novice3"), { gold: 16_000, wood: 50 }, GuideEventType.GuideTask_FruitShopUpgrade2),
  goal(build(3, "novice9"), { gold: 3500 }, GuideEventType.GuideTask_ClothingShopBuild),
  goal(level(3, 5, "novice10"), { gold: 22_000 }, GuideEventType.GuideTask_ClothingShopUpgrade),
  goal(staff(3, 2, "novice11"), { diamond: 10 }, GuideEventType.GuideTask_ClothingShopUpgradeCapacity),
  goal(deed("attack", 1, "novice17", "dice"), { energy: 10 }),
  goal(facility(102, "novice108"), { gold: 6000 }),
  goal(unlock("dailyTask"), { diamond: 10 }),
  goal(deed("sign", 1, "novice38", "sign"), { energy: 10 }),
  goal(deed("dailyTask", 1, "novice37", "dailyTask"), { gold: 8000 }),
  goal(deed("feed", 1, "novice74", "pet"), { petFood: 50 }),
  goal(deed("ad", 1, "novice18", "dice"), { energy: 10 }),
  goal(level(1, 20, "novice2"), { wood: 250 }),
  goal(renovate(1, 1, "novice13"), { diamond: 10 }),
  goal(build(4, "novice83"), { gold: 15_000 }),
  goal(facilities(5), { diamond: 5 }),
  goal(spendEnergy(80), { energy: 15 }),
  goal(deed("steal", 1, "novice19", "dice"), { gold: 15_000 }),
  goal(level(4, 15, "novice91"), { wood: 200 }),
  // The last three shops take days of rising income; the goals between them are the steps there.
  goal(staff(1, 3, "novice12"), { gold: 15_000 }),
  goal(level(2, 20, "novice3"), { energy: 10 }),
  goal(renovate(2, 1, "novice14"), { gold: 20_000 }),
  goal(harbour("visitorStream", 6, "novice7"), { energy: 10 }),
  goal(level(3, 20, "novice10"), { wood: 200 }),
  goal(renovate(3, 1, "novice15"), { gold: 25_000 }),
  goal(staff(3, 3, "novice11"), { energy: 10 }),
  goal(unlock("card"), { diamond: 10 }),
  goal(level(4, 20, "novice91"), { energy: 15 }),
  goal(build(5, "novice92"), { gold: 30_000 }),
  goal(level(5, 20, "novice97"), { gold: 40_000 }),
  goal(harbour("visitorCapacity", 6, "novice8"), { energy: 20 }),
  goal(facilities(9), { wood: 300 }),
  goal(spendEnergy(200), { gold: 25_000 }),
  goal(harbour("visitorStream", 12, "novice7"), { diamond: 10 }),
  goal(level(1, 30, "novice2"), { energy: 10 }),
  goal(staff(1, 4, "novice12"), { gold: 40_000 }),
  goal(harbour("visitorCapacity", 12, "novice8"), { wood: 200 }),
  goal(level(2, 30, "novice3"), { energy: 10 }),
  goal(staff(2, 4, "novice4"), { gold: 50_000 }),
  goal(level(3, 30, "novice10"), { wood: 200 }),
  goal(unlock("map"), { energy: 20 }),
  goal(level(4, 30, "novice91"), { diamond: 10 }),
  goal(build(6, "novice98"), { gold: 60_000 }),
  goal(level(6, 20, "novice99"), { diamond: 15 }),
  goal(facility(111, "novice105"), { wood: 200 }),
  goal(level(1, 45, "novice2"), { energy: 10 }),
  goal(staff(1, 5, "novice12"), { gold: 100_000 }),
  goal(level(2, 45, "novice3"), { energy: 10 }),
  goal(staff(2, 5, "novice4"), { gold: 120_000 }),
  goal(harbour("visitorStream", 20, "novice7"), { energy: 10 }),
  goal(level(3, 45, "novice10"), { gold: 150_000 }),
  goal(level(4, 45, "novice91"), { energy: 10 }),
  goal(level(5, 45, "novice97"), { gold: 200_000 }),
  goal(level(6, 45, "novice99"), { diamond: 10 }),
  goal(facilities(11), { energy: 20 }),
  goal(
    { measure: { type: "townSpeed" }, need: lastShop.needSpeed, text: "novice28", goto: "upSpeed" },
    { gold: 500_000 },
  ),
  goal(build(7, "novice101"), { diamond: 20 }),
  goal(passage(2), { diamond: 50 }),
];

/** Seconds without a touch until the finger shows: soon at first, and seldom once the first island is left. */
export const patienceAt = (index: number) => (index < 13 ? 5 : index < firstIsland.length ? 10 : 60);

/** On each later island: some shops, the pets that the passage asks for, all shops, and the passage. */
const laterIslands = islandPlans.slice(1).flatMap(({ id, shops }): Goal[] => {
  const before = sumBy(islandPlans.slice(0, id - 1), (island) => island.shops.length);
  const goto = `build${id}`;
  const petScore = petScoreToLeave[id - 1];
  return [
    goal(openShops(before + Math.floor(shops.length / 2), goto), { energy: 20 }),
    ...(petScore
      ? [goal({ measure: { type: "petScore" }, need: petScore, text: "novice80", goto: "upPetScore" }, { energy: 20 })]
      : []),
    goal(openShops(before + shops.length, goto), { diamond: 20 }),
    ...(id < islandPlans.length ? [goal(passage(id + 1), { diamond: 50 })] : []),
  ];
});

/**
 * The way through all islands. It asks for nothing that needs other people, since there is no other way on. A player's
 * place in it is stored by index: replace a goal where it stands, add new ones at the end, and never remove one.
 */
export const goals: Goal[] = [...firstIsland, ...laterIslands];
