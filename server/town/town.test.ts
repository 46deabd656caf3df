/*
 * Plays the town through its requests and checks that the replies, the player's bag and the stored
 * state agree. The tests share `test`, a game that is made anew before each of them. `ask` sends a
 * request as a client would, `visit` works directly on the player's state to stage or read what a
 * test needs, and `test.passMinutes` moves the clock. A typical test opens shops, notes the speed
 * or the bag, then acts or lets time pass, and compares. Many expected figures come from the
 * tables or an earlier reply instead of being written out.
 */
import { beforeEach, expect, it } from "vitest";
import type { IslandBuild } from "#core/data/wire.ts";
import type { Path, Reply } from "#core/net/wire.ts";
import texts from "#core/texts/islands.json";
import { damage, paste } from "../board/raids/harm.ts";
import { hour, minute } from "../core/clock.ts";
import { allTownspeople } from "../core/directory.ts";
import type { Received } from "../core/feature.ts";
import { wholeState } from "../core/join.ts";
import { sumBy } from "../core/numbers.ts";
import { placeOf } from "../core/places.ts";
import { Refusal } from "../core/refusal.ts";
import type { Visit } from "../core/visit.ts";
import { grant } from "../core/wallet.ts";
import { growPets } from "../pets/career.ts";
import { type TestGame, testGame } from "../testGame.ts";
import { finishedIsland } from "./heyday.ts";
import { lastingSpeed } from "./income.ts";
import { newTown } from "./state.ts";
import { facilityPlans } from "./tables/services.ts";
import { islandPlans } from "./tables/shops.ts";
import { mischief } from "./tables/trouble.ts";
import { putInOrder, spoil, troublesOf } from "./trouble.ts";

const uid = 1001;

let test: TestGame;
beforeEach(() => {
  test = testGame();
});

const visit = <T>(act: (visit: Visit) => T): T => test.visit(act);
const bag = () => visit(({ player }) => player.bag);
const give = (rewards: Record<string, number>) => visit((one) => void grant(one, rewards));

/**
 * Handlers receive their parameters as text, so an `islandId` of 1 is sent as "1". The local
 * `texts` hides the imported one here.
 */
function ask<P extends Path>(path: P, params: Record<string, string | number> = {}): Reply<P> {
  const texts = Object.fromEntries(Object.entries(params).map(([key, value]) => [key, String(value)]));
  return test.ask(path, texts as Received<P>);
}

/** The first island with its first shops open, each at the given output level. */
const openShops = (count: number, output = 1) =>
  visit(({ player }) => {
    // Taking the shops from a finished island saves building them step by step. Their levels are
    // put back down, while the harbour and facilities of the player's island stay as they were.
    const shops = finishedIsland(1).shops.slice(0, count);
    player.town.islands[0]!.shops = shops.map((shop) => ({ ...shop, output, capacity: 1, renovations: 0 }));
  });

const shopOf = (builds: IslandBuild[], id = 1) => builds.find((build) => build.id === id)!;

/** Does all steps of the shop that is being built, the first of those offered each time. */
function build(islandId: number) {
  // The plan is asked for again after each step, because a finished step changes what is offered.
  // The loop ends when the unfinished shop offers no more steps, or when a request is refused,
  // which throws.
  for (;;) {
    const { islandBuilds } = ask("/island/show", { islandId });
    const step = islandBuilds.find(({ finish }) => !finish)!.nextDecorate[0];
    if (!step) return ask("/island/got-finish-reward");
    ask("/island/choose-decorate", { islandId, decorateId: step.id });
  }
}

it("takes a shop from rubble to its renovation, with every figure as previewed to the client", () => {
  const gold = bag().gold!;
  const opened = build(1);
  const { steps, opening } = islandPlans[0]!.shops[0]!;
  const cost = sumBy(steps, ({ costNum }) => costNum);
  // The cost of the steps and the opening's gold must be the whole change of the bag.
  expect(opened).toMatchObject({ rewards: opening, gold: gold - cost + opening.gold!, builds: { status: 1 } });
  expect(opened.builds.nextBuilds).toMatchObject([{ id: 2, isBuilding: 1 }]);

  give({ gold: 1_000_000, wood: 1000 });
  const shop = { islandId: 1, buildId: 1 };
  const record = ask("/island/show-build", shop);
  // The last preview is the one for the highest level that can be reached now. What it says about
  // speed, price and remaining gold is compared with the real upgrade below.
  const [, , base, , endsStage, speed, price, rise, left] = record.next.at(-1)!;
  // From level 1 to the end of the first stage at level 20 there are 19 upgrades.
  expect([record.next.length, endsStage]).toEqual([19, 1]);
  const raised = ask("/island/upgrade-build", { ...shop, type: "output", fromLvl: 1, upgradeLvl: 19 });
  expect(raised).toMatchObject({ gold: left, speed, build: { canExtend: 1, lvls: [20, 1, 0], next: [] } });
  // `addSpeeds` previews the gain from an output level, a capacity level and a renovation, in this
  // order; the other two are checked further down.
  expect(record.addSpeeds[0]).toBe(record.next[0]!.at(-1));
  expect([raised.build.speedVals[0], raised.build.vals[0], raised.build.nextVals[0]]).toEqual([
    base,
    price,
    price + rise,
  ]);

  // These are differences, not new values, so they are added to the old figures below.
  const [addPrice, addSeconds] = raised.build.extendVals;
  const { build: renovated } = ask("/island/extend", { ...shop, fromLvl: 0 });
  expect(renovated).toMatchObject({
    canExtend: 0,
    lvls: [20, 1, 1],
    stages: [
      [20, 50, 100],
      [1, 7, 7],
    ],
  });
  // A visitor is served for 20 seconds at first and the first renovation's `seconds` is -4, which
  // makes 16. Capacity level 1 has 2 places.
  expect(renovated.vals).toEqual([price + addPrice!, 20 + addSeconds!, 2]);
  expect(renovated.buildSpeed).toBe(raised.build.buildSpeed + raised.build.addSpeeds[2]!);
  const staffed = ask("/island/upgrade-build", { ...shop, type: "capacity", fromLvl: 1 });
  expect(staffed.build.vals[2]).toBe(renovated.nextVals[2]);
  expect(staffed.addSpeed).toBe(renovated.addSpeeds[1]);

  // Each preview is read just before its purchase, since earlier purchases have changed the income
  // on which it is based.
  const island = ask("/island/show", { islandId: 1 });
  const bench = ask("/island-public/unlock", { islandId: 1, publicId: 101 });
  expect(bench.addSpeed).toBe(island.publics[0]!.addSpeed);
  const { addSpeed } = ask("/island-public/upgrade", { islandId: 1, publicId: 101, fromLvl: 0 });
  expect(addSpeed).toBe(bench.public.addSpeed);
  const { visitorInfo } = ask("/island-visitor/show", { islandId: 1 });
  const sent = ask("/island-visitor/upgrade", { islandId: 1, type: "stream", fromLvl: 1 });
  expect(sent.addSpeed).toBe(visitorInfo.addSpeeds[0]);
});

it("charges nothing twice after a lost reply", () => {
  // With three shops open, the fourth is next. Its site is occupied, because 1 + 4 is odd and 4 is
  // above 3, so it must be freed before it can be chosen.
  openShops(3, 30);
  give({ gold: 10_000_000, wood: 10_000 });
  const shop = { islandId: 1, buildId: 1 };
  // The order matters: the wood frees the site of shop 4, then the shop is chosen, and then its
  // first step can be built. Each request names the level it starts from, by which a repetition
  // can be told from a new purchase.
  const cases: [Path, Record<string, string | number>][] = [
    ["/island/upgrade-build", { ...shop, type: "output", fromLvl: 30, upgradeLvl: 3 }],
    ["/island/upgrade-build", { ...shop, type: "capacity", fromLvl: 1 }],
    ["/island-public/unlock", { islandId: 1, publicId: 101 }],
    ["/island-public/upgrade", { islandId: 1, publicId: 101, fromLvl: 0 }],
    ["/island-visitor/upgrade", { islandId: 1, type: "stream", fromLvl: 1 }],
    ["/island/choose-build-by-wood", { islandId: 1, buildId: 4 }],
    ["/island/choose-build", { islandId: 1, buildId: 4 }],
    ["/island/choose-decorate", { islandId: 1, decorateId: 1 }],
  ];
  // Level 30 lies beyond the first stage, which ends at 20. With one renovation the output may
  // rise to 50.
  visit(({ player }) => Object.assign(player.town.islands[0]!.shops[0]!, { renovations: 1 }));
  for (const [path, params] of cases) {
    ask(path, params);
    const paid = bag();
    ask(path, params);
    // The path stands on both sides so that a failure shows which request was charged twice.
    expect([path, bag()]).toEqual([path, paid]);
  }
  // What the client has added since is still applied.
  const { build } = ask("/island/upgrade-build", { ...shop, type: "output", fromLvl: 30, upgradeLvl: 5 });
  // The first case has brought the shop to 33. The request aims at 30 + 5 = 35, so two levels are
  // still added.
  expect(build.lvls[0]).toBe(35);
});

it("refuses invalid requests", () => {
  openShops(3, 20);
  const shop = { islandId: 1, buildId: 1 };
  // The third entry is the key of the expected refusal. Facility 108, for example, needs 5 open
  // shops and there are 3, and the harbour's second capacity level needs dispatch level 2 while
  // the island has 1.
  const cases: [Path, Record<string, string | number>, string][] = [
    ["/island/show", { islandId: 2 }, "tips11"],
    ["/island/unlock-island", { islandId: 2 }, "tips1"],
    ["/island/choose-build", { islandId: 1, buildId: 5 }, "tips11"],
    ["/island/choose-build", { islandId: 1, buildId: 4 }, "ui_pets435"],
    ["/island/choose-build-by-wood", { islandId: 1, buildId: 4 }, "ui_build29"],
    ["/island/choose-build-by-fight", { islandId: 1, buildId: 4 }, "ui_petTeamShort"],
    ["/island/choose-decorate", { islandId: 1, decorateId: 1 }, "tips11"],
    ["/island/upgrade-build", { ...shop, type: "output", fromLvl: 21, upgradeLvl: 1 }, "tips16"],
    ["/island/upgrade-build", { ...shop, type: "output", fromLvl: 20, upgradeLvl: 1e9 }, "tips16"],
    ["/island/upgrade-build", { ...shop, type: "capacity", fromLvl: 1 }, "ui_build28"],
    ["/island/upgrade-build", { ...shop, type: "price", fromLvl: 1 }, "tips16"],
    ["/island/extend", { ...shop, fromLvl: 0 }, "ui_build29"],
    ["/island-public/unlock", { islandId: 1, publicId: 108 }, "ui_build41"],
    ["/island-public/upgrade", { islandId: 1, publicId: 101, fromLvl: 0 }, "tips11"],
    ["/island-public/got-reward", { islandId: 1, publicId: 105 }, "tips11"],
    ["/island-visitor/upgrade", { islandId: 1, type: "capacity", fromLvl: 1 }, "ui_build60"],
    ["/video/watch", { islandId: 1, type: "gold1", rewardType: 1 }, "tips20"],
  ];
  // Too little on purpose: the next capacity level costs at least 12 times the worth of 900, which
  // is 10,800 gold, the site costs 200 wood and the renovation 250.
  visit(({ player }) => Object.assign(player.bag, { gold: 5000, wood: 10 }));
  const before = bag();
  for (const [path, params, key] of cases) {
    let refusal: unknown;
    try {
      ask(path, params);
    } catch (error) {
      refusal = error;
    }
    // A request that goes through, or fails with another kind of error, gives false here, so the
    // comparison names its path.
    expect([path, refusal instanceof Refusal && refusal.key]).toEqual([path, key]);
  }
  // A refusal must come before anything is charged, even in part.
  expect(bag()).toEqual(before);
});

it("does not count time away in which nothing was earned", () => {
  // This is longer than the 120 minutes that can count, so if the time were kept, it would use up
  // the limit before the shop has earned anything.
  test.passMinutes(130);
  expect(visit(wholeState).island.offlineInfo).toMatchObject({ gold: 0, time: 0 });
  openShops(1);
  test.passMinutes(60);
  const { island, speed } = visit(wholeState);
  expect(island.offlineInfo).toMatchObject({ gold: 60 * speed, time: 3600 });
});

it("takes what raids cost during an absence off the offline income", () => {
  openShops(2);
  const { speed = 0 } = ask("/island/show-speed");
  test.passMinutes(60);
  visit((one) => paste({ victim: one, culprit: allTownspeople(one)[0]! }, 3));
  const { gold, ad } = visit(wholeState).island.offlineInfo;
  // How much the adverts take is left open. It must be more than nothing, and together with what
  // remains it must make up the income of the whole hour.
  expect([ad > 0, gold + ad]).toEqual([true, 60 * speed]);
});

it("counts what a raid has taken of the offline income towards its repair", () => {
  openShops(2);
  test.passMinutes(60);
  const raid = () => visit((one) => spoil(one, allTownspeople(one)[0]!, "rubbish"))!;
  const { lost, fixGold } = raid();
  // The offline income of an hour covers the whole damage, so nothing is left to pay for the
  // repair.
  expect([lost > 0, fixGold]).toEqual([true, 0]);
  // With 10 gold left, the second raid can take no more than that, and the rest of the same damage
  // becomes the price of the repair. If the damage were 100, that price would be 90.
  visit(({ player }) => (player.town.away.gold = 10));
  expect(raid()).toMatchObject({ lost: 10, fixGold: lost - 10 });
  const gold = bag().gold!;
  // The raid chooses the shop, so the heaps are gathered from whichever shops have them.
  const heaps = ask("/island/show", { islandId: 1 }).islandBuilds.flatMap(({ id, rubbishes }) =>
    rubbishes.map((heap) => ({ attackBuildId: id, rubbishId: heap.id, price: heap.fixGold })),
  );
  for (const heap of heaps) ask("/island/fix-island", { islandId: 1, attackType: 3, ...heap });
  // The first heap is free and the second costs `lost - 10`.
  expect([heaps.length, bag().gold]).toEqual([2, gold - lost + 10]);
});

it("shows what a burning shop has missed during an absence, and which fire it was", () => {
  openShops(2);
  const { speed = 0 } = ask("/island/show-speed");
  visit((one) => damage({ victim: one, culprit: allTownspeople(one)[0]! }, "fire"));
  test.passMinutes(600);
  const { gold, attack, ad, burnt } = visit(wholeState).island.offlineInfo;
  // The fire burns for 30 of the 120 minutes that count. The starting prices of the two shops are
  // 6 and 7.8, so even the smaller one brings over a third of the income, and the loss is well
  // above 5 minutes of the total.
  expect([attack > 5 * speed, gold + attack + ad]).toEqual([true, 120 * speed]);
  // Either shop may be the one that burns, so the name is matched by a pattern.
  expect(burnt).toEqual([{ name: expect.stringMatching(/^island1_shop/), gold: attack }]);
  expect(ask("/msg/show", { offline: 1 }).list.at(-1)).toMatchObject({ content: "ui_msg3" });
  ask("/player/got-offline-reward", { rewardType: 0 });
  expect(ask("/island/show", { islandId: 1 }).offlineInfo).toMatchObject({ gold: 0, attack: 0 });
});

it("fills the tills while the player is online, and the offline income while they are away", () => {
  openShops(2);
  const { speed } = ask("/island/show-speed");
  const tills = () => sumBy(ask("/island/show", { islandId: 1 }).islandBuilds, ({ petVals }) => petVals[3]!);
  // Steps of 2 minutes stay below the 3 minutes from which an absence counts, so the income goes
  // into the tills. One step of 10 minutes would be offline income instead.
  for (let passed = 0; passed < 10; passed += 2) {
    test.passMinutes(2);
    tills();
  }
  // The precision of -1 allows a difference of less than 5 gold.
  expect(tills()).toBeCloseTo(10 * speed!, -1);
  const before = tills();
  test.passHours(5);
  const { island } = visit(wholeState);
  // `time` is the real absence of 5 hours, while the gold stops at the limit of 120 minutes.
  expect(island.offlineInfo).toMatchObject({ gold: 120 * speed!, time: 5 * 3600, maxTime: 7200 });
  expect(tills()).toBe(before);

  give({ videoCard: 2 });
  const gold = bag().gold!;
  // The reward for a video doubles the 120 minutes to 240.
  expect(ask("/player/got-offline-reward", { rewardType: 1 }).gold).toBe(gold + 240 * speed!);
  // The second claim finds nothing to pay out, so it grants nothing and leaves the other card in
  // the bag.
  expect(ask("/player/got-offline-reward", { rewardType: 1 })).toMatchObject({
    rewards: {},
    gold: gold + 240 * speed!,
  });
  expect(bag().videoCard).toBe(1);
  const all = ask("/island/got-all-build-gold");
  expect([all.rewards.gold, all.goldMap[0]?.gold, all.gotAllBuildCool]).toEqual([before, before, 600]);
  expect(tills()).toBe(0);
  expect(() => ask("/island/got-all-build-gold")).toThrow("tips47");
});

it.each([0, -1])("names what the better claim of the offline income brings, with a VIP card until %i", (vipUntil) => {
  openShops(2);
  visit(({ player }) => (player.vipUntil = vipUntil));
  test.passMinutes(60);
  // Read before the claim, which sets the offline income back to zero.
  const { gold, extraGold } = visit(wholeState).island.offlineInfo;
  const before = bag().gold!;
  expect(ask("/player/got-offline-reward", { rewardType: 1 }).gold).toBe(before + gold + extraGold);
});

it("doubles the whole income as long as the advert buff lasts, and explains it", () => {
  openShops(1);
  visit(({ player: { town }, now }) => {
    const [island] = town.islands;
    // Several bonuses are active, to show that the buff doubles the result and is not just one
    // more percentage among them. They last 2 hours, so that none of them ends during the hour
    // that passes below.
    Object.assign(island!, { dispatch: 30, managedUntil: now + 2 * hour });
    island!.shops[0]!.goodsUntil = now + 2 * hour;
  });
  const { speed = 0 } = ask("/island/show-speed");
  // Watching a video is refused when there is no offer, so one is placed by hand.
  visit(({ player }) => (player.town.offer = { type: "output", gold: 0 }));
  const { speed: doubled = 0, video } = ask("/video/watch", { islandId: 1, type: "output", rewardType: 0 });
  // Speeds are rounded to whole gold, so the ratio may miss 2 by a little, but by less than 0.05.
  expect([doubled / speed, video.type]).toEqual([expect.closeTo(2, 1), ""]);
  const { vals, speedVals, buildSpeed } = ask("/island/show-build", { islandId: 1, buildId: 1 });
  const [base = 0, , pet = 0, manager = 0, other = 0] = speedVals;
  // The shares are added up first and then raise the base together, instead of multiplying one
  // another.
  expect([Math.round(base * (1 + pet + manager + other)), manager]).toEqual([buildSpeed, 0.2]);
  const [price = 0, seconds = 1, places = 0] = vals;
  // With a price of 6, 2 places and 20 seconds for each visitor, this gives 36 gold a minute.
  expect(Math.round((price * places * 60) / seconds)).toBe(base);
  // The ranking leaves the buff out.
  expect(ask("/island/show-speed-map").rank).toBe(ask("/rank/zone-show", { type: "speed" }).myRank);
  test.passMinutes(60);
  // The buff covers the first 15 minutes of the absence, and the other 45 are counted at the plain
  // speed.
  expect(visit(({ player }) => player.town.away.gold)).toBe(45 * speed + 15 * doubled);
  expect(ask("/island/show-speed").speed).toBe(speed);
});

it("names first the way to more income that pays for itself soonest, and last what the player cannot pay", () => {
  openShops(2, 20);
  const ways = () => ask("/island/show-speed-map").list.map(({ goto }) => goto);
  give({ gold: 20_000 });
  expect(ways()).toEqual(["visitor1_hand", "bPerson1_2_hand", "buildPublic1_101_hand", "bLvl1_1_hand"]);
  // This is exactly the wood for a first renovation, which is what a shop at output level 20 needs
  // before it can rise further.
  give({ wood: 250 });
  expect(ways().at(-1)).toBe("bLvl1_2_hand");
});

it("keeps a burning shop closed until it is repaired", () => {
  openShops(1);
  const shop = { islandId: 1, buildId: 1 };
  const { speed = 0 } = ask("/island/show-speed");
  const harm = (kind: "fire" | "rubbish" | "ad") => visit((one) => spoil(one, allTownspeople(one)[0]!, kind));
  const till = () => visit(({ player }) => player.town.islands[0]!.shops[0]!.till);
  harm("fire");
  const { status, fixGold } = ask("/island/show-build", shop);
  expect(test.pushes).toMatchObject([{ type: "attack:success", content: { buildId: 1, status: 1, fixGold } }]);
  // A shop that already burns cannot be set on fire again.
  expect([status, harm("fire")]).toEqual([1, null]);

  test.passMinutes(2);
  const fix = { islandId: 1, attackType: 1, attackBuildId: 1 };
  const gold = bag().gold!;
  ask("/island/fix-island", fix);
  test.passMinutes(2);
  // The repair takes 5 minutes and 2 have passed, so 180 seconds remain. Asking again neither
  // starts it anew nor charges for it twice.
  expect(shopOf(ask("/island/fix-island", fix).islandBuilds)).toMatchObject({ status: 1, repairTime: 180 });
  expect([bag().gold, till()]).toEqual([gold - fixGold, 0]);
  test.passMinutes(2);
  // Splits the 4 minutes into two visits, so that neither gap is long enough to count as an
  // absence and the income reaches the till.
  ask("/island/show-speed");
  test.passMinutes(2);
  expect(ask("/island/show-build", shop)).toMatchObject({ status: 0, repairTime: 0, attackPlayer: null });
  // The repair ended 5 minutes after it began and 6 have passed, so the shop has earned for one
  // minute.
  expect(till()).toBeCloseTo(speed, -1);

  harm("fire");
  ask("/island/fix-island", fix);
  const diamond = bag().diamond!;
  const { islandBuilds } = ask("/island/fix-island-speed-up", shop);
  // No time has passed since the repair began, so these 5 diamonds replace the full 5 minutes.
  expect([shopOf(islandBuilds).status, bag().diamond]).toEqual([0, diamond - 5]);

  for (const kind of ["rubbish", "rubbish", "ad"] as const) harm(kind);
  // A shop has room for two heaps, and the one advert has taken the only place for it.
  expect([harm("rubbish"), harm("ad")]).toEqual([null, null]);
  const swept = ask("/island/fix-island", { islandId: 1, attackType: 3, attackBuildId: 1, rubbishId: 1 });
  // The remaining heap keeps its id, so a client can go on using the ids it knows.
  expect(shopOf(swept.islandBuilds).rubbishes.map(({ id }) => id)).toEqual([2]);
  expect(ask("/island/clean-ad", { id: 1 }).beAd).toEqual([]);
});

it.each([
  ["fire", 10, 1, "ui_msg3"],
  ["fire", 40, 0, "raid_burnt"],
  ["leak", 40, 0, "raid_leaked"],
] as const)("shows no damage that is over: a %s of %i minutes ago", (kind, minutes, left, content) => {
  openShops(1);
  const troubles = visit((one) => {
    const island = one.player.town.islands[0]!;
    // A leak needs a facility to happen in, which an island with nothing but a shop does not have.
    island.facilities = [{ id: 102, level: 0, harm: null }];
    // The damage is dated back. Fires end by themselves after 30 minutes, so one of 10 minutes ago
    // still counts and one of 40 minutes ago is over.
    damage({ victim: one, culprit: allTownspeople(one)[0]!, at: one.now - minutes * minute }, kind);
    return troublesOf(island);
  });
  expect(troubles).toBe(left);
  expect(ask("/msg/show").list.at(-1)).toMatchObject({ content });
});

it("sends raiders, who spare beginners and badly damaged towns, and come no more often to a town that is tidied up", () => {
  const types = () => new Set(test.pushes.map(({ type }) => type));
  const raid = () => {
    // Far more runs than the 2 raids a day that may do damage, so that the limits decide the
    // result and not the number of runs.
    for (let time = 0; time < 20; time++) test.game.runDuty(uid, "attack");
    return visit(({ player }) => troublesOf(player.town.islands[0]!));
  };
  raid();
  expect(types()).toEqual(new Set());
  openShops(1);
  raid();
  // One open shop is still below `fromShops`, so raiders come but fail.
  expect(types()).toEqual(new Set(["msg:dot", "attack:fail"]));
  openShops(3);
  expect(raid()).toBe(mischief.perDay);
  visit(({ player }) => putInOrder(player.town));
  // The raids of this day are used up, so tidying up does not make room for new ones.
  expect(raid()).toBe(0);
  // Without the cap of 4, up to 2 raids a day could pile up as many as 20 troubles, as nobody
  // tidies up in these ten days.
  for (let day = 0; day < 10; day++) {
    test.passHours(24);
    raid();
  }
  expect(raid()).toBeLessThanOrEqual(mischief.atMost);
});

it("returns the full record of every island, before and after building", () => {
  const gaps: string[] = [];
  // Walks through a reply and notes the path of each value that is undefined or not a number. Null
  // and zero are valid and pass.
  const look = (value: unknown, path: string) => {
    if (value === undefined || Number.isNaN(value)) gaps.push(path);
    else if (value && typeof value === "object") {
      for (const [key, one] of Object.entries(value)) look(one, `${path}.${key}`);
    }
  };
  // Leaving the later islands takes a pet score, so the pets are grown before the loop.
  visit(({ player }) => growPets(player.pets, uid, 1));
  for (const { id, shops } of islandPlans) {
    const fresh = ask("/island/show", { islandId: id });
    look(fresh, `new ${id}`);
    expect(fresh.confBuildCnt).toBe(shops.length);
    for (const { name } of [...fresh.islandBuilds, ...fresh.publics]) expect(texts).toHaveProperty(name);
    // Replaces the island with a finished one, without which the next could not be unlocked at the
    // end of this round. The following round depends on that.
    visit(({ player }) => (player.town.islands[id - 1] = finishedIsland(id)));
    const finished = ask("/island/show", { islandId: id });
    look(finished, `finished ${id}`);
    // The last island has no successor to unlock, hence its different status.
    expect([finished.status, finished.nextBuilds]).toEqual([id === 6 ? 5 : 3, []]);
    if (id < 6)
      expect(ask("/island/unlock-island", { islandId: id + 1 })).toMatchObject({ unlockIsland: id + 1, status: 4 });
  }
  expect(gaps).toEqual([]);
  const { list } = ask("/island/show-map");
  expect(list.every(({ status, prestige, maxPrestige }) => status === 2 && prestige === maxPrestige)).toBe(true);
  look(ask("/island/show-speed-map"), "ways");
  // Checked again, because the map of ways was looked through after the first check.
  expect(gaps).toEqual([]);
});

it("unlocks the second island without pets, and the third only with the needed pet score", () => {
  const thirdOnMap = () => ask("/island/show-map").list[2]!.status;
  const placeToBuild = () => visit((one) => placeOf(one, "decorate"));
  // The score needed to leave the first island is 0, and for the second it is 1000.
  visit(({ player }) => (player.town.islands = [finishedIsland(1)]));
  expect(ask("/island/unlock-island", { islandId: 2 }).unlockIsland).toBe(2);
  visit(({ player }) => (player.town.islands[1] = finishedIsland(2)));
  expect(() => ask("/island/unlock-island", { islandId: 3 })).toThrow("ui_pets528");
  // The map and the hint where to build must not point to an island that would be refused.
  expect([thirdOnMap(), placeToBuild()]).toEqual([0, null]);
  visit(({ player }) => growPets(player.pets, uid, 0.2));
  expect([thirdOnMap(), placeToBuild()]).toEqual([1, "map"]);
  expect(ask("/island/unlock-island", { islandId: 3 }).unlockIsland).toBe(3);
});

it("asks of each shop an income that the town can reach before it without pets", () => {
  const town = newTown({ now: 0 });
  for (const { id, shops } of islandPlans) {
    // The first shop of an island asks for no income, so the check starts with the second.
    for (const shop of shops.slice(1)) {
      const island = finishedIsland(id);
      // What can stand before this shop is begun: for shop 4, three shops are open, which allows
      // the facilities that need up to 3.
      const facilities = facilityPlans.filter(({ needBuild }) => needBuild < shop.id).map((facility) => facility.id);
      town.islands[id - 1] = {
        ...island,
        shops: island.shops.slice(0, shop.id - 1),
        facilities: island.facilities.filter((facility) => facilities.includes(facility.id)),
      };
      // The margin of a fifth keeps a shop from being reachable just barely, with everything
      // before it at its best.
      expect(shop.needSpeed).toBeLessThan(0.8 * lastingSpeed(town));
    }
    // The whole island counts again from here on, as its income helps to pay for the next one.
    town.islands[id - 1] = finishedIsland(id);
  }
});
