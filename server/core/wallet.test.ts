/*
 * Checks the limits on what leaves and enters the bag: the price that a request names caps the
 * charge, and gold stops at the largest safe integer.
 */
import { expect, it } from "vitest";
import { testGame, withVeterans } from "../testGame.ts";
import { grant } from "./wallet.ts";

it("takes no more than the price that a request names", () => {
  const { ask, visit, held } = testGame();
  visit(({ player }) => Object.assign(player.bag, { diamond: 100 }));
  const buy = (price?: string) => ask("/shop/buy-diamond-item", { id: "101", buyCnt: "2", price });
  expect(() => buy("39")).toThrow("price_changed");
  expect(() => buy("-1")).toThrow("tips16");
  expect(held("diamond")).toBe(100);
  // Both items together cost 40, and a higher price is only an upper limit. Without one there is
  // no limit, so two purchases leave 20 of 100.
  buy("41");
  buy();
  expect(held("diamond")).toBe(20);
});

it("stakes no more guild coins than the player has seen on the button", () => {
  const { ask, visit, held } = withVeterans(1001);
  visit(({ player }) => (player.bag.guildCoin = 5500));
  ask("/guild/shop-roll-new", { price: "500" });
  expect(held("guildCoin")).toBe(5000);
  ask("/guild/shop-roll-new", { price: "5000" });
  expect(held("guildCoin")).toBe(0);
});

it("goes on paying a player who has as much gold as can be counted", () => {
  const { visit } = testGame();
  const gain = () => visit((one) => grant(one, { gold: 5000 }).gold);
  visit(({ player }) => (player.bag.gold = Number.MAX_SAFE_INTEGER - 1));
  // `grant` returns the new total, not the gain: the first call adds 1, the second nothing.
  expect([gain(), gain()]).toEqual(Array(2).fill(Number.MAX_SAFE_INTEGER));
});
