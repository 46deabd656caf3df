/*
 * Tests the staff cards through whole visits to a test game: how strongly each effect changes the
 * figure it is meant for, what the pack shop offers and refuses, and when an upgrade is possible.
 * Each test builds its own game with two settled players, the second serving as thief or arsonist
 * where an effect needs one.
 */
import { expect, it } from "vitest";
import { land } from "../../board/landings.ts";
import { nextStealInfo, robSafes } from "../../board/safes/feature.ts";
import { enterWoodFactory } from "../../board/woodFactory/feature.ts";
import { personOf } from "../../core/directory.ts";
import { placeOf } from "../../core/places.ts";
import { createPlayer } from "../../core/playerKinds.ts";
import type { Visit } from "../../core/visit.ts";
import { testGame } from "../../testGame.ts";
import { longestAwaySeconds, speedOf } from "../../town/income.ts";
import { buildings, spoil } from "../../town/trouble.ts";
import { currentIsland, enterTown } from "../../town/visit.ts";
import { chanceToStop } from "./effects.ts";
import { type Effect, maxLevel, staffCards, videosPerDay } from "./tables.ts";

function withHall() {
  const game = testGame();
  for (const uid of [1001, 1002]) {
    createPlayer(game.game, uid, "settled");
    game.visit(({ player }) => player.unlocks.opened.push("card"), uid);
  }
  return game;
}

const speed = (visit: Visit) => speedOf(enterTown(visit), visit.now);

/**
 * Gives how much gold one raid takes from a till of 100. The victim has to be player 1001, whom
 * the thief is sent to.
 */
function lossToThief(victim: Visit) {
  const thief = victim.of(1002)!;
  const shop = currentIsland(enterTown(victim)).shops[0]!;
  shop.till = 100;
  // The raid is repeated until it touches this till, with the victim named anew each time. If no
  // raid ever reached the shop, the loop would not end.
  while (shop.till === 100) {
    thief.player.raids.nextVictim = { uid: 1001, headImg: "" };
    robSafes(thief);
  }
  return 100 - shop.till;
}

// Each row holds an effect, the expected factor and a way to measure it; factors below 1 are for
// costs and losses that shrink.
it.each<[Effect, number, (visit: Visit) => number | undefined]>([
  ["shopIncome", 1.6, speed],
  ["serviceSpeed", 1.4, speed],
  ["awayTime", 2, (visit) => longestAwaySeconds(enterTown(visit))],
  ["lessStolen", 0.5, lossToThief],
  ["stopAttacks", 1.3, ({ player }) => chanceToStop(player, "attack", 0.5)],
  ["safeGold", 1.5, (visit) => nextStealInfo(visit).gold],
  ["boardGold", 1.3, (visit) => land(visit, "bagGold").rewards.gold],
  ["petFoodFinds", 3, (visit) => land(visit, "petFood").rewards.petFood],
  ["factoryWood", 1.5, (visit) => enterWoodFactory(visit).event?.woodCapacity?.wood],
  ["cheaperRepairs", 0.5, (visit) => spoil(visit, personOf(visit.of(1002)!), "fire")?.fixGold],
  ["cheaperRenovation", 0.7, (visit) => buildings(visit, currentIsland(enterTown(visit))).islandBuilds[0]?.costNum[2]],
])("%s at its highest level multiplies by %d", (effect, factor, measure) => {
  // Each level gets a game of its own, so the first measurement cannot change the second.
  const [without, withCard] = [0, maxLevel].map((level) =>
    withHall().visit((visit) => {
      visit.player.cards.levels[staffCards[effect].id] = level;
      return measure(visit)!;
    }),
  );
  // One digit of precision allows a difference below 0.05, which leaves room for rounded amounts:
  // 1.6 accepts 1.56 but not 1.7.
  expect(withCard! / without!).toBeCloseTo(factor, 1);
});

it("names the odds that hold, and sells no pack to whom only gold is left", () => {
  const { ask, visit } = withHall();
  const levelsTo = (level: number) =>
    visit(({ player }) => {
      player.bag.diamond = 1000;
      for (const { id } of Object.values(staffCards)) player.cards.levels[id] = level;
    });
  // The three odds add up to 100. The 90 moves from the third to the second once all cards are
  // owned, and at the highest level the first takes everything.
  const odds = () => ask("/card/shop-show").odds;
  expect(odds()).toEqual([10, 0, 90]);
  levelsTo(1);
  expect(odds()).toEqual([10, 90, 0]);
  const places = () =>
    visit((one) => (["drawCard", "upgradeStaff", "spend:diamond"] as const).map((deed) => placeOf(one, deed)));
  expect(places()).toEqual(["cardShop", "card", "cardShop"]);
  levelsTo(maxLevel);
  expect(places()).toEqual([null, null, "gotGold"]);
  expect(odds()).toEqual([100, 0, 0]);
  // The player still has the 1000 diamonds from `levelsTo`, so the refusal is not for want of
  // them.
  expect(() => ask("/card/shop-buy", { id: "1", rewardType: "0" })).toThrow("card35");
});

it("upgrades only with enough pieces, and not past the highest level", () => {
  const { ask, visit } = withHall();
  const upgrade = () => ask("/card/upgrade", { id: "201" });
  ask("/card/show");
  expect(upgrade()).toMatchObject({ card: { lvl: 1, piece: 0 }, cardDot: 0 });
  // The first upgrade left no pieces, and showing the cards again does not bring new ones.
  ask("/card/show");
  expect(upgrade).toThrow("card27");
  visit(({ player }) => {
    player.cards.levels[201] = maxLevel;
    // With 99 pieces at hand, only the level can be the reason for the refusal.
    player.bag.card201 = 99;
  });
  expect(upgrade).toThrow("card35");
});

it("opens a held pack before it takes diamonds, and the free one only for a few videos", () => {
  const { ask, visit, pushes } = withHall();
  const open = (id: string, rewardType: string) => ask("/card/shop-buy", { id, rewardType });
  visit(({ player }) => Object.assign(player.bag, { redBag1: 1, diamond: 50 }));
  // The first opening uses the held pack, so its reply names no diamonds; the second takes all 50.
  expect([open("1", "0").diamond, open("1", "0").diamond]).toEqual([undefined, 0]);
  expect(() => open("1", "0")).toThrow("ui_shop27");
  // Neither pack can be had the other's way: 1 not for a video, 5 not for diamonds.
  expect(() => open("1", "1")).toThrow();
  expect(() => open("5", "0")).toThrow();
  for (let count = 0; count < videosPerDay; count++) open("5", "1");
  expect(() => open("5", "1")).toThrow("tips25");
  expect(pushes.some(({ type }) => type === "card:dot")).toBe(true);
});
