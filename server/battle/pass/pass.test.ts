/*
 * Plays the pass through its endpoints in a test game. The cases start from inSeason, which looks
 * for a month with the wanted way of paying, unlocks the league and adds the points. They cover
 * level claims, both kinds of purchase, final boxes, daily tasks and the mail after a season.
 */
import { expect, it } from "vitest";
import { buyForTest } from "../../shop/orders.ts";
import { testGame } from "../../testGame.ts";
import { deluxeTicket } from "./feature.ts";
import { pass, unlockTypeOf } from "./pass.ts";
import { passDiamonds, passPoints, passProduct } from "./tables.ts";

const claimLevels = "/pet-fight/got-battle-pass-rewards-new";
const openBox = "/pet-fight/got-battle-pass-final-rewards-new";
const orderId = passProduct.id;

function inSeason(unlockType: string, points = 0) {
  const game = testGame();
  if (game.visit(unlockTypeOf) !== unlockType) game.passHours(31 * 24);
  game.visit((visit) => {
    visit.player.league.isUnlocked = true;
    // Twice the price leaves 600 after one purchase, so the second is refused because the pass is
    // paid, not for lack of diamonds.
    visit.player.bag.diamond = 2 * passDiamonds;
    pass.add(visit, points);
  });
  return game;
}

it("pays each level once, and the deluxe track after a purchase with diamonds", () => {
  const { ask } = inSeason("diamond", 150);
  // With 150 points only level 1 is reached, whose free reward is 100 + 10 * 1 food.
  expect([ask(claimLevels).rewards, ask(claimLevels).rewards]).toEqual([{ petFood: 110 }, {}]);
  expect(() => ask("/paid/pay/pay-by-diamond", { orderId: "purchase1001" })).toThrow();
  expect(ask("/paid/pay/pay-by-diamond", { orderId })).toMatchObject({
    diamond: passDiamonds,
    battlePassNew: { hasBuy: 1, totalScore: 150 + passPoints.unlock },
  });
  expect(() => ask("/paid/pay/pay-by-diamond", { orderId })).toThrow();
  // The purchase lifted the score to 450, which reaches level 4: on the paid track the 40 diamonds
  // come from level 1 and the medicine from level 4.
  expect(ask(claimLevels).rewards).toMatchObject({ diamond: 40, petMedicine: 3 });
});

it("takes no diamonds in a money season, and makes up for a second paid order", () => {
  const { ask, visit } = inSeason("rmb");
  expect(() => ask("/paid/pay/pay-by-diamond", { orderId })).toThrow();
  visit((one) => buyForTest(one, orderId));
  expect(visit((one) => deluxeTicket.deliver(one, undefined))).toMatchObject({
    rewards: { diamond: passDiamonds },
    battlePassNew: { totalScore: passPoints.unlock },
  });
});

// Boxes begin after the last level at 3000 points and take 200 each: 3199 is one point short, 3450
// fills two, and 9000 would fill thirty but meets the cap of five.
it.each([
  [false, 9000, 0],
  [true, 3199, 0],
  [true, 3450, 2],
  [true, 9000, 5],
])("with the deluxe ticket %s and %i points opens %i boxes", (isPaid, points, boxes) => {
  const { ask, visit } = inSeason("rmb", points);
  if (isPaid) visit((one) => pass.unlockPaid(one));
  for (let box = 0; box < boxes; box++) expect(ask(openBox).rollPets).toHaveLength(1);
  expect(() => ask(openBox)).toThrow();
});

it("pays a task once a day", () => {
  const { ask, visit, passHours } = inSeason("rmb");
  const claim = () => ask("/pet-fight/got-battle-pass-task", { id: "1" }).battlePassNew.totalScore;
  for (const total of [20, 40]) {
    expect(claim).toThrow();
    visit((one) => one.did("petFight"));
    expect(claim()).toBe(total);
    expect(claim).toThrow();
    passHours(24);
  }
});

it("mails the levels and the final boxes that a season left unclaimed", () => {
  const { ask, visit, passHours } = inSeason("rmb", 3650);
  visit((one) => pass.unlockPaid(one));
  ask(openBox);
  ask(claimLevels);
  passHours(31 * 24);
  expect(ask("/pet-fight/battle-pass-show").battlePassNew.totalScore).toBe(0);
  const mails = visit(({ player }) => player.mail.box.filter(({ title }) => title === "mail11"));
  // Of 3650 points, 650 lie beyond the last level, enough for three boxes. One was opened and the
  // levels were claimed, so the mail holds just what replaces two boxes.
  expect(mails.map(({ rewards }) => rewards)).toEqual([{ petBoxKey3: 2, petFood: 1000, diamond: 40 }]);
});
