/*
 * Tests what runs on time in the town: ship, quests, visitors' satisfaction, advert service, video
 * offers and daylight. The rules are driven through requests as a client would send them, and
 * state is set directly where playing up to it would take long. The clock starts at noon and moves
 * when a test steps it, so remaining times can be compared exactly.
 */
import { beforeEach, expect, it } from "vitest";
import { type TestGame, testGame } from "../testGame.ts";
import { service } from "./adService/tables.ts";
import { dailyPurchases, voyage } from "./cargoShip/tables.ts";
import { town as townFeature } from "./feature.ts";
import { quest } from "./lostItem/tables.ts";
import { mischief } from "./tables/trouble.ts";

/**
 * Replaced before each test; the helpers read it when they are called, and so work on the current
 * game.
 */
let world: TestGame;
const ship = () => world.ask("/cargo-ship/show").cargoShip;
const buy = (id: number) => world.ask("/cargo-ship/got", { id: String(id) });

beforeEach(() => {
  world = testGame();
  world.visit((visit) => {
    townFeature.veteran(visit);
    visit.player.unlocks.opened.push("cargoShip", "lostItem", "satisfaction");
    // Prestige 1,000 lies above the 900 of the dearest slot, and the gold covers all prices, so
    // tests that want a refusal must lower these themselves.
    Object.assign(visit.player.bag, { gold: 1e12, prestige: 1000 });
  });
});

it("keeps the ship's timetable across an absence, and sells nothing while it is at sea", () => {
  expect(ship()).toMatchObject({ status: 2, hideRemain: voyage.dockedMinutes * 60 });
  buy(1);
  expect(() => buy(1)).toThrow("ui_ship7");
  // Three cycles of 90 minutes less 10 leave the ship 600 seconds away. The ten minutes stepped
  // further down bring it in with a fresh hold, in which slot 1 is on sale again.
  world.passMinutes(3 * (voyage.dockedMinutes + voyage.awayMinutes) - 10);
  expect(ship()).toMatchObject({ status: 1, showRemain: 600, list: [] });
  expect(() => buy(1)).toThrow("tips9");
  world.passMinutes(10);
  expect(ship().list[0]).toMatchObject({ rewardType: "wood", status: 2 });
});

it("refuses locked wares, and sends the ship away until midnight after the day's last purchase", () => {
  world.visit(({ player }) => {
    player.bag.prestige = 0;
    // One purchase is left, and wood needs no prestige, so buying it ends the day's trade. From
    // noon to midnight the ship is away for 12 × 3,600 seconds.
    player.today.cargoShip = dailyPurchases - 1;
  });
  expect(ship().list[3]!.status).toBe(3);
  expect(() => buy(4)).toThrow("tips16");
  expect(buy(1).cargoShip).toMatchObject({ status: 1, showRemain: 12 * 3600, cnt: dailyPurchases });
});

it("doubles a shop's income exactly as long as its goods last", () => {
  // The reward type reads like "goods2_5", and the part after the underscore is the shop's id.
  const id = Number(ship().list[1]!.rewardType.split("_")[1]);
  const { speed, islandBuilds } = world.ask("/island/show-speed");
  const usual = islandBuilds[id - 1]!.buildSpeed;
  const { goods, islandBuilds: boosted } = buy(2);
  const doubled = boosted[id - 1]!.buildSpeed;
  expect(doubled / usual).toBeCloseTo(2, 2);
  // Six crates of five minutes have just been started, so the current one has its full 300 seconds
  // left.
  expect(goods.list).toMatchObject([{ id, cnt: 6, remain: 300 }]);
  // Raids would lower the income.
  world.visit(({ player }) => {
    player.today.mischief = mischief.perDay;
  });
  world.passMinutes(60);
  expect(world.ask("/island/show-speed")).toMatchObject({ speed, goods: { list: [] } });
  // The hour earns the usual speed throughout, and the shop's surplus for the 30 minutes that the
  // goods last. At speed 100 with a shop going from 10 to 20, that is 6,000 + 300.
  expect(world.visit(({ player }) => player.town.away.gold)).toBeCloseTo(60 * speed + 30 * (doubled - usual));
});

it("pays a quest once, only after it was accepted, and offers the next after a pause", () => {
  const end = () => world.ask("/lost-item/end", { success: "true" });
  const { rewards } = world.ask("/lost-item/show").lostItem;
  expect(end).toThrow("tips16");
  world.ask("/lost-item/begin");
  // The first call pays what the quest had shown before it was accepted; the second gets an empty
  // reward, not an error.
  expect([end().rewards, end().rewards]).toEqual([rewards, {}]);
  world.passMinutes(quest.restMinutes);
  world.game.runDuty(1001, "lostItem");
  expect(world.pushes.at(-1)?.type).toBe("lostItem");
  expect(world.ask("/lost-item/show").lostItem).toMatchObject({ status: 2, serial: 2 });
});

it("satisfies everybody on a finished island, and fewer where the shops lag behind the harbour", () => {
  // Overwrites the same fields on each call, so the three cases do not influence one another.
  // Goodwill 5 moves five points from the second number to the first.
  const satisfaction = (capacity: number, goodwill = 0) => {
    world.visit(({ player: { town } }) => {
      Object.assign(town.islands[0]!, { dispatch: 30, berths: 30, goodwill });
      for (const shop of town.islands[0]!.shops) Object.assign(shop, { capacity, renovations: 2 });
    });
    return world.ask("/island-visitor/got-reward", { islandId: "1" }).satisfaction;
  };
  expect([satisfaction(7), satisfaction(3), satisfaction(3, 5)]).toEqual([
    [100, 0],
    [50, 50],
    [55, 45],
  ]);
});

it("opens the advert service and gives its gift once a day, after enough videos", () => {
  const open = () => world.ask("/video/ultimate-service/open", { islandId: "2" });
  const gift = () => world.ask("/video/ultimate-service/got-rewards");
  // One video short of the goal, where both claims must still be refused; the single deed after
  // that completes it.
  world.visit((visit) => visit.did("video", service.videos - 1));
  for (const request of [open, gift]) expect(request).toThrow("ui_video33");
  world.visit((visit) => visit.did("video"));
  // The elements are evaluated in order: after opening, the dot stays lit for the gift, and taking
  // the gift puts it out.
  expect([open().ultimateServiceDot, gift().ultimateServiceDot]).toEqual([1, 0]);
  for (const request of [open, gift]) expect(request).toThrow("tips25");
  world.passHours(24);
  expect(world.ask("/video/ultimate-service/show")).toMatchObject({ cnt: 0, open: false, gotRewardId: 0 });
});

it("never makes the same offer twice in a row, so that a player who missed the second sees it as new", () => {
  const nextOffer = () => {
    world.game.runDuty(1001, "offer");
    return world.ask("/video/get").video.type;
  };
  const types = Array.from({ length: 30 }, nextOffer);
  // The first type is compared with `types[-1]`, which is undefined, and so never counts as a
  // repeat.
  expect(types.filter((type, i) => type === types[i - 1])).toEqual([]);
});

it("still grants an offer that was replaced during its video, but only one of the two", () => {
  // Plants a known offer, which the duty then replaces. Watching the old type still pays its 77
  // gold, and that uses up the claim to the new one.
  world.visit(({ player }) => (player.town.offer = { type: "gold2", gold: 77 }));
  world.game.runDuty(1001, "offer");
  const { type } = world.ask("/video/get").video;
  const watch = (type: string) => world.ask("/video/watch", { islandId: "2", type, rewardType: "1" });
  expect(watch("gold2").rewards).toEqual({ gold: 77 });
  expect(() => watch(type)).toThrow("tips20");
});

it("shows the town by day at the first visit of a day, and goes on from there", () => {
  const isNight = () => {
    const { begin, end, now } = world.ask("/player/re-enter").dayNight;
    return now < begin || now > end;
  };
  const offersToSkipIt = () =>
    Array.from({ length: 30 }, () => {
      world.game.runDuty(1001, "offer");
      return world.visit(({ player }) => player.town.offer?.type);
    }).includes("passNight");
  // The result is dropped, but the request matters: it is the day's first visit, from which the
  // sun goes on.
  isNight();
  world.passMinutes(40);
  expect([isNight(), offersToSkipIt()]).toEqual([true, true]);
  world.passHours(24);
  // Here the offers are drawn before the request, so the duty too must treat the new day as
  // bright, though nobody has looked at the town yet.
  expect([offersToSkipIt(), isNight()]).toEqual([false, false]);
  world.passMinutes(40);
  expect(isNight()).toBe(true);
});
