/*
 * Checks the shop from order to delivery through a test game, partly by requests and partly by
 * acting on the visit directly. The cases cover payment proofs, limits per day, goods that are had
 * only once, recharge tiers, exchange packs and the needs of an older fund purchase. Most of them
 * depend on the order of their steps, since each step changes the same player's state.
 */
import { expect, it } from "vitest";
import type { Visit } from "../core/visit.ts";
import { passProduct } from "../guild/goldWash/tables/rewards.ts";
import { testGame, withVeterans } from "../testGame.ts";
import { shopDiamondItemConfigs } from "./diamondItems.ts";
import { buyForTest, deliverOrder, markPaid, type Order, placeOrder } from "./orders.ts";
import { isTestPayment } from "./payments.ts";
import { prestigeFund } from "./privileges/tables.ts";

it("delivers an order once, only to its buyer and only when it is paid", () => {
  const { ask, visit } = testGame();
  const place = () => ask("/pay-on-midas/create-order", { productId: "purchase1001" });
  const { midasOrderId } = place();
  const deliver = (uid?: number) => ask("/pay-on-midas/dispatch", { midasOrderId }, uid);
  expect(deliver).toThrow("tips57");
  ask("/pay/stand-in-paid", { order: midasOrderId });
  // Placing the order again while it is paid but not delivered returns the same one instead of
  // opening a second.
  expect(place()).toMatchObject({ midasOrderId, status: 2 });
  expect(() => deliver(1002)).toThrow("pay_noOrder");
  expect(deliver()).toMatchObject({ rewards: { diamond: 120 }, totalPaid: 6 });
  expect(deliver()).toEqual({ orderId: "purchase1001", isRepeat: 1 });
  // The repeated delivery added nothing: 220 is the 120 just given on top of 100 held before.
  expect(visit(({ player }) => player.bag.diamond)).toBe(220);
  // The first purchase doubled the pack, 60 + 60. From the second on only the small extra is
  // added, 60 + 3.
  expect(visit((one) => buyForTest(one, "purchase1001")).rewards).toEqual({ diamond: 63 });
});

it.each([
  [prestigeFund.orderId, 680],
  [passProduct.id, 300],
])("makes up for %s, which is had only once, with %i diamonds when two stores have sold it", (id, diamond) => {
  const { visit } = withVeterans(1001);
  // Both orders must be placed before either is delivered, because once the product is owned a new
  // order is refused, as the last check shows.
  const orders = (one: Visit) =>
    (["googleOrderId", "tapOrderId"] as const).map((till) => placeOrder(one, till, id, {}));
  const deliver = (one: Visit, order: Order) => {
    markPaid(order);
    return deliverOrder(one, order).rewards;
  };
  // The first delivery hands over the product and has no rewards. The second finds it owned and
  // pays diamonds instead.
  expect(visit((one) => orders(one).map((order) => deliver(one, order)))).toEqual([undefined, { diamond }]);
  expect(() => visit(orders)).toThrow("pay_soldOut");
});

it("refuses a receipt that is forged, empty or for another product", () => {
  const { ask } = testGame();
  for (const productId of ["purchase1001", "purchase1006"]) ask("/pay-on-apple/create-order", { productId });
  const { receipt } = ask("/pay/stand-in-paid", { order: "purchase1001" });
  // In turn: a false proof for the paid order, no proof for an unpaid one, and a genuine receipt
  // used for a different product.
  for (const [order, proof] of [
    ["purchase1001", "forged"],
    ["purchase1006", ""],
    ["purchase1006", receipt],
  ]) {
    expect(() => ask("/pay-on-apple/dispatch", { order, receipt: proof })).toThrow("pay_noOrder");
  }
  expect(isTestPayment("/paid/pay-by-rmb", { orderId: "purchase1001" })).toBe(true);
});

it("counts a day's pack that is delivered after midnight for the day before", () => {
  const { ask, visit, passHours } = testGame();
  const { midasOrderId } = ask("/pay-on-midas/create-order", { productId: "purchase3001" });
  ask("/pay/stand-in-paid", { order: midasOrderId });
  passHours(24);
  ask("/pay-on-midas/dispatch", { midasOrderId });
  // Passes because the late delivery belongs to the round in which it was ordered. This purchase
  // is the first of the new day, so the next one meets the limit.
  visit((one) => buyForTest(one, "purchase3001"));
  expect(() => visit((one) => buyForTest(one, "purchase3001"))).toThrow("pay_soldOut");
});

it("keeps a pack's limit for the day, and demands valid choices", () => {
  const { visit, passHours } = testGame();
  const buy = (id: string, choices = {}) => visit((one) => buyForTest(one, id, choices));
  buy("purchase3001");
  expect(() => buy("purchase3001")).toThrow("pay_soldOut");
  passHours(24);
  buy("purchase3001");
  // The pack's choices are `id2` and `id3`. Here the second is missing, and below it names an
  // option that does not exist.
  expect(() => buy("purchase3005", { id2: "1" })).toThrow();
  expect(() => buy("purchase3005", { id2: "1", id3: "9" })).toThrow();
});

it("gives the recharge tiers in order, and begins anew after the last", () => {
  const { ask, visit } = testGame();
  const claim = (id: number) => ask("/pay-recharge/got-rewards", { id: String(id) });
  expect(() => claim(1)).toThrow("pay_notReached");
  visit(({ player }) => (player.payments.totalPaid = 1000));
  // The total of 1000 would be enough, but tiers have to be claimed in order.
  expect(() => claim(2)).toThrow("ui_shop207");
  const last = [1, 2, 3, 4, 5, 6].map(claim).at(-1)!;
  // The seventh tier needs 1004 and only 1000 is paid, so the dot stays off.
  expect([last.recharge.configList[0], last.payRechargeDot]).toMatchObject([{ id: 7, begin: 998, need: 1004 }, 0]);
});

it("charges and gives for the exchange's large pack what its record says", () => {
  const { ask, visit } = testGame();
  // Exactly the price of the large pack, so a balance of 0 afterwards shows that 200 was charged.
  visit(({ player }) => (player.bag.diamond = 200));
  expect(shopDiamondItemConfigs.find(({ id }) => id === 110)).toMatchObject({ money10Bet: 200, numAdd10Bet: "100" });
  expect(ask("/shop/buy-diamond-item", { id: "110", buyCnt: "10" })).toMatchObject({
    diamond: 0,
    rewards: { petFood: 1100 },
  });
});

it("keeps to the needs with which a fund was bought", () => {
  const { ask, visit } = testGame();
  const { orderId, formerNeeds, rungs } = prestigeFund;
  const needs = () => ask("/pay-fund/prestige-show").list.map(({ prestige }) => prestige);
  // Writing the record by hand skips the delivery, so `isLong` stays unset as for an old purchase.
  visit(({ player }) => (player.bought[orderId] = { ever: 1, round: 0, inRound: 1 }));
  expect(needs()).toEqual(formerNeeds);
  // Removes the ownership so that the fund can be bought again, this time through its delivery,
  // which sets `isLong`.
  visit(({ player }) => delete player.bought[orderId]);
  visit((one) => buyForTest(one, orderId));
  expect(needs()).toEqual(rungs.map(({ need }) => need));
});
