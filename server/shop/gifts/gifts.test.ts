/*
 * Tests the purchase, claiming and late delivery of gifts in a test game whose clock `passHours`
 * moves. `ask` makes the calls of a client, while `visit` works on the state directly to start
 * gifts and to place, pay or deliver orders. The tests of late delivery pay for an order during a
 * run, let 200 hours pass and then find the order again by its receipt.
 */
import { expect, it } from "vitest";
import type { Visit } from "../../core/visit.ts";
import { testGame } from "../../testGame.ts";
import { buyForTest, deliverOrder, findOrder, markPaid, placeOrder } from "../orders.ts";
import { secondsLeft, startGift } from "./runs.ts";
import { coolGift, coolSteps, dicePack, gifts, marketBoxes, newGift, sevenGift } from "./tables.ts";

it("pays each day of the new-player gift once, after the purchase and not before its day", () => {
  const { ask, visit, passHours } = testGame();
  const claim = (id: string) => () => ask("/new-gift/got-rewards", { id });
  // Nothing is bought yet, so even the first day is refused.
  expect(claim("1")).toThrow("gift_notDue");
  visit((one) => buyForTest(one, newGift.id));
  expect(() => visit((one) => buyForTest(one, newGift.id))).toThrow("pay_soldOut");
  expect(claim("1")().rewards).toEqual(newGift.days[0]);
  // Day 1 is already collected and day 2 is not yet due; both get the same refusal.
  for (const id of ["1", "2"]) expect(claim(id)).toThrow("gift_notDue");
  passHours(24);
  expect(claim("2")().rewards).toEqual(newGift.days[1]);
});

it("keeps a bought seven-day gift within reach until all of it is collected", () => {
  const { ask, visit, passHours } = testGame();
  ask("/new-gift/show", {}, 1002);
  expect(() => ask("/paid/seven/got-all", {}, 1002)).toThrow("gift_buyFirst");
  for (const id of [newGift.id, sevenGift.orderId]) visit((one) => buyForTest(one, id), 1002);
  // Twenty days are more than either gift needs, so every day is due by now.
  passHours(24 * 20);
  for (const id of ["1", "2", "3"]) ask("/new-gift/got-rewards", { id }, 1002);
  // The new-player gift is fully collected here, but `finish` stays 0 while the seven-day gift
  // still holds rewards.
  expect(ask("/paid/seven/got", { id: "7" }, 1002).newGift.finish).toBe(0);
  expect(ask("/paid/seven/got-all", {}, 1002)).toMatchObject({
    rewards: { diamond: sevenGift.days[0]!.diamond },
    newGift: { finish: 1 },
    sevenGift: undefined,
  });
});

it("gives no paid cool step for free, and keeps the last three steps on the ladder", () => {
  const { ask, visit } = testGame();
  visit((one) => {
    // Below this prestige no step is offered, even in a started run.
    one.player.bag.prestige = coolGift.prestigeLimit;
    startGift(one, "coolGift");
  });
  const lengths = coolSteps.map(({ orderId }) => {
    // A paid step must refuse the free call first; the purchase below then takes it, so the walk
    // goes on in order.
    if (orderId) expect(() => ask("/paid/cool-gift/got")).toThrow("ui_shop104");
    return (orderId ? visit((one) => buyForTest(one, orderId)) : ask("/paid/cool-gift/got")).coolGift?.list.length;
  });
  // The length after each step: 8 steps less 1 taken give 7, and from the fifth on the ladder
  // stays at 3.
  expect(lengths).toEqual([7, 6, 5, 4, 3, 3, 3, 3]);
  expect(() => ask("/paid/cool-gift/got")).toThrow("pay_ended");
});

it.each([
  ["comeOnGift", "purchase5312", { diamond: 300, energy: 100, petBoxKey3: 1 }],
  ["coolGift", "purchase5352", { diamond: 180, energy: 340, petBoxKey2: 1, videoCard: 2 }],
] as const)("brings the free steps behind a step of %s that is delivered after the end", (gift, orderId, rewards) => {
  const { visit, passHours } = testGame();
  const receipt = visit((one) => {
    one.player.bag.prestige = coolGift.prestigeLimit;
    startGift(one, gift);
    // A step is on sale only when it is the next one, so those before it are marked as taken.
    one.player.giftRuns[gift]!.taken = gift === "coolGift" ? [1, 2, 3, 4] : [1, 2, 3];
    return markPaid(placeOrder(one, "test", orderId, {}));
  });
  passHours(200);
  const order = (one: Visit) => findOrder(one, (each) => each.receipt === receipt);
  expect(visit((one) => deliverOrder(one, order(one))).rewards).toEqual(rewards);
});

it("sells a supermarket box only with valid picks, and delivers them also after the run", () => {
  const { ask, visit, passHours } = testGame();
  const { orderId } = marketBoxes[0]!;
  const pick = (chooseIds: string) => ask("/paid/limit-gift/choose-supermarket-reward", { itemId: "1", chooseIds });
  const order = () => visit((one) => markPaid(placeOrder(one, "test", orderId, {})));
  visit((one) => startGift(one, "supermarket"));
  // These picks are no object, leave out slot 2, or name 201 for both slots.
  for (const bad of ["null", '{"1":101}', '{"1":201,"2":201}']) expect(() => pick(bad)).toThrow("tips16");
  // A 0 leaves the slot open: the pick is accepted, but the box cannot be ordered yet.
  pick('{"1":101,"2":0}');
  expect(order).toThrow("gift_pickFirst");
  pick('{"1":101,"2":202}');
  const receipt = order();

  passHours(200);
  // The new run starts without picks, so the rewards below can only come from the order.
  visit((one) => startGift(one, "supermarket"));
  const delivery = visit((one) =>
    deliverOrder(
      one,
      findOrder(one, (each) => each.receipt === receipt),
    ),
  );
  expect(delivery.rewards).toEqual({ diamond: 60, wood: 200 });
  // The late delivery does not use up the box of the new run.
  expect(delivery.supermarket?.list[0]?.remainCnt).toBe(1);
});

it.each([
  ["piggyBank", gifts.piggyBank.orderId],
  ["dicePack", dicePack.id],
] as const)("does not end a new run of %s with the late delivery of an old one", (gift, orderId) => {
  const { visit, passHours } = testGame();
  visit((one) => startGift(one, gift));
  const receipt = visit((one) => markPaid(placeOrder(one, "test", orderId, {})));
  passHours(200);
  visit((one) => {
    // This run starts later than the one named in the order, so the delivery grants the dice
    // without ending it.
    startGift(one, gift);
    const order = findOrder(one, (each) => each.receipt === receipt);
    expect(deliverOrder(one, order).rewards?.energy).toBeGreaterThan(0);
    expect(secondsLeft(one, gift)).toBeGreaterThan(0);
  });
});
