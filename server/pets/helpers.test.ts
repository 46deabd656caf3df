/*
 * Tests follow the pets that help others: gold pets, which raise the income of shops, and little
 * pets, which support the adults. The helper sets up two adults of different quality and three
 * shops, and its `place` sends the request that puts a pet to work. Most checks compare the
 * replies of two requests, or a reply with the stored state, so they don't depend on exact
 * incomes.
 */
import { expect, it } from "vitest";
import { teamOf } from "../battle/fight/teams.ts";
import { minute } from "../core/clock.ts";
import { sumOf } from "../core/numbers.ts";
import { grant } from "../core/wallet.ts";
import { testGame } from "../testGame.ts";
import { newShop } from "../town/state.ts";
import { totalScore } from "./attributes.ts";
import { genesOfQuality, newPet } from "./breeding.ts";
import { shopLevels } from "./little/tables.ts";

/** A player with an S and an N pet, two open shops and a closed one. */
function owner() {
  const game = testGame();
  const [good, plain] = game.visit(({ player: { pets, town, bag }, random }) => {
    pets.adults = (["S", "N"] as const).map((quality) =>
      newPet(pets, genesOfQuality(random, quality, { species: 10010 })),
    );
    // Shops 1 and 2 are open and shop 3 is closed, so a test can cover both a move between shops
    // and a refusal.
    town.islands[0]!.shops = [1, 2, 3].map((id) => ({ ...newShop(id), isOpen: id < 3 }));
    Object.assign(bag, { heart: 100, petToy: 500, petMedicine: 50, petTag10010: 50 });
    return pets.adults.map(({ id }) => id);
  });
  const place = (petId: number, buildId: number) =>
    game.ask("/island/set-gold-pet", { islandId: "1", buildId: `${buildId}`, petId: `${petId}` });
  return { ...game, good: good!, plain: plain!, place };
}

it("lets a pet serve one shop, and a shop have one pet", () => {
  const { good, plain, place } = owner();
  place(good, 1);
  // All open shops now have a pet, which is enough for the flag although the closed third shop has
  // none.
  expect(place(plain, 2).islandBuilds[0]!.hasSetAllGoldPet).toBe(1);
  const { islandBuilds, adultList } = place(good, 2);
  // Moving the good pet to shop 2 empties shop 1 and drives out the plain pet, whose own speed
  // field drops to 0 in the next check.
  expect(islandBuilds.map(({ petVals }) => petVals[2])).toEqual([0, good, 0]);
  expect(adultList!.map(({ bindBuildSpeed }) => bindBuildSpeed)).toEqual([islandBuilds[1]!.buildSpeed, 0]);
  // Placing a pet where it already works changes no rate, so the gain is 0.
  expect(place(good, 2).addSpeed).toBe(0);
  expect(() => place(good, 3)).toThrow();
});

it("tells what a pet brings to each shop, so that a move changes the income as promised", () => {
  const { good, plain, place, visit } = owner();
  visit(({ player, now }) => {
    const [island] = player.town.islands;
    // Output and stock are set by hand so that the shops have an income for the pets to raise.
    for (const shop of island!.shops) Object.assign(shop, { output: 40, capacity: 4, goodsUntil: now + minute });
  });
  place(plain, 2);
  const { islandBuilds, adultList } = place(good, 1);
  const { goldAdd, bindGain } = adultList!.find(({ id }) => id === good)!;
  const { petWorth, petVals } = islandBuilds[1]!;
  const moved = place(good, 2).islandBuilds;
  const changes = moved.map(({ buildSpeed }, index) => buildSpeed - islandBuilds[index]!.buildSpeed);
  // Shop 1 must lose what the pet said it brought there. A difference below 1 is allowed for
  // rounding.
  expect(Math.abs(changes[0]! + bindGain)).toBeLessThan(1);
  // Shop 2 had the plain pet, so it gains its `petWorth` times the difference of the two bonuses,
  // not the full bonus of the newcomer.
  expect(Math.abs(changes[1]! - petWorth * (goldAdd - petVals[1]!))).toBeLessThan(1);
});

it("follows a gold pet's training and sale, without changing what was earned before", () => {
  const { good, place, ask, visit, game } = owner();
  const placed = place(good, 1);
  const trained = ask("/pet/train/train", { id: `${good}` }).islandBuilds![0]!;
  expect(trained.petVals[1]).toBe(0.25);
  game.clock.step(minute);
  const [sold] = ask("/pet/sell", { petId: `${good}` }).islandBuilds!;
  expect(sold!.buildSpeed).toBeLessThan(placed.islandBuilds[0]!.buildSpeed);
  // One minute passed between training and sale. The till must hold a minute's income at the
  // trained rate, which shows that the sale settled the past before lowering the rate.
  expect(visit(({ player }) => player.town.islands[0]!.shops[0]!.till)).toBeCloseTo(trained.buildSpeed);
});

it("raises the total score by owning little pets, and only the lineup by their team", () => {
  const { ask, visit } = owner();
  const measure = () => visit(({ player: { pets } }) => ({ score: totalScore(pets), team: teamOf(pets, pets.adults) }));
  const bare = measure();
  visit((one) => grant(one, { littlePet601: 1, randomLittlePet1: 1 }));
  const owning = measure();
  const { adultList } = ask("/little-pet/set-on-team", { up: "1", id: "601" });
  const helped = measure();
  expect(owning.score).toBeGreaterThan(bare.score);
  // Joining the team leaves the total score as it was, since owning the little pet had already
  // raised it.
  expect([helped.score, helped.team.littlePets]).toEqual([owning.score, [601]]);
  // The lineup's score grows by 1.1 squared, which is a factor of 1.21.
  expect(helped.team.score / owning.team.score).toBeCloseTo(1.1 ** 2);
  expect(helped.team.list.map(({ prop }) => prop)).toEqual(adultList?.map(({ fightProp }) => fightProp));
});

it("takes no fourth little pet into the team, and none twice", () => {
  const { ask, visit } = owner();
  visit((one) => grant(one, { littlePet101: 1, littlePet102: 1, littlePet103: 1, littlePet104: 1 }));
  const add = (id: number) => ask("/little-pet/set-on-team", { up: "1", id: `${id}` }).onBattleList;
  // The second 101 changes nothing, so four requests end with three members and the next newcomer
  // finds the team full.
  expect([101, 101, 102, 103].map(add).at(-1)).toEqual([101, 102, 103]);
  expect(() => add(104)).toThrow();
});

it("exchanges for the price of the option, up to the shop's top level", () => {
  const { ask, visit } = owner();
  const exchange = (gotCnt: string) => ask("/little-pet/exchange", { costType: "heart", gotCnt });
  expect(() => exchange("7")).toThrow();
  // So many draws put the shop at its last level, where the reply has one set of weights because
  // no next level follows.
  visit(({ player }) => (player.pets.followers.draws = 9999));
  const { heart, rewards, lvl, weights } = exchange("2");
  // Option 2 gives ten little pets. Some may be alike, so the counts are added up rather than the
  // keys counted.
  expect([heart, sumOf(Object.values(rewards)), lvl, weights.length]).toEqual([10, 10, shopLevels.length, 1]);
  expect(() => exchange("1")).toThrow();
  for (const level of shopLevels) expect(sumOf(level.weights)).toBeCloseTo(1);
});
