/*
 * Plays through the ways to get more gold and goods by sending requests to a fresh game for each
 * test. The clock is moved by hand to get past the pause between adverts, and the amounts held are
 * compared before and after.
 */
import { beforeEach, expect, it } from "vitest";
import { Refusal } from "../core/refusal.ts";
import { buyForTest } from "../shop/orders.ts";
import { diamondPacks, hotPacks } from "../shop/store/tables.ts";
import { type TestGame, testGame } from "../testGame.ts";
import { shortages } from "./tables/shortages.ts";

let test: TestGame;
beforeEach(() => {
  test = testGame();
});

const gold = (costType: "video" | "diamond", rewardType: string) =>
  test.ask("/video/got-gold", { costType, rewardType });

it("gives more gold for each advert of a day, after a pause, up to a limit", () => {
  const before = test.held("gold");
  const first = gold("video", "1");
  expect(first.gold).toBe(before + first.rewards.gold!);
  expect(() => gold("video", "1")).toThrow(Refusal);
  // The first claim is already made, so after the fifth none remain.
  for (let claim = 2; claim <= 5; claim++) {
    test.game.clock.step(61_000);
    // Another spelling of the number counts against the same limit.
    expect(gold("video", "01").gotGoldByVideo).toMatchObject({ gotCnt: claim + 1, remain: 5 - claim });
  }
  // The pause is over again, so the refusal that follows can only come from the daily limit.
  test.game.clock.step(61_000);
  expect(() => gold("video", "1")).toThrow(Refusal);
});

it("charges more diamonds each time, and gives nothing without them", () => {
  const diamond = test.held("diamond");
  expect(gold("diamond", "0").diamond).toBe(diamond - 20);
  // The second purchase costs 30, which makes 50 in all.
  expect(gold("diamond", "0").diamond).toBe(diamond - 50);
  // Each of these spells zero, and none may pass as a watched advert.
  for (const free of ["0", "00", "-0"]) expect(() => gold("video", free)).toThrow(Refusal);
});

it("counts the adverts among the ways to get more", () => {
  const claim = () => test.ask("/player/got-resource-pop-rewards", { id: "102", rewardType: "1" });
  const wood = test.held("wood");
  const { resourcePops, ...granted } = claim();
  // Index 1 is the advert, as the offer of the shop comes first.
  expect([granted.wood, resourcePops.wood?.list?.[1]?.cnts]).toEqual([wood + 30, [1, 3]]);
  claim();
  claim();
  expect(claim).toThrow(Refusal);
});

it("offers a pack of the shop that holds what is short, at its price, until it is sold out", () => {
  // Each call spends one of the three adverts of this way. The test makes exactly three calls, so
  // a further look at the offers would be refused.
  const offers = () => test.ask("/player/got-resource-pop-rewards", { id: "102", rewardType: "1" }).resourcePops;
  const offerOf = (resource: string) => offers()[resource]!.list![0];
  for (const [type, { pack }] of Object.entries(shortages)) {
    const rewards = hotPacks.find(({ id }) => id === pack)?.rewards;
    // A final digit is cut off before comparing, so a key such as "petBoxKey2" would count as
    // "petBoxKey".
    if (rewards) expect(Object.keys(rewards).some((key) => key.replace(/\d$/, "") === type)).toBe(true);
  }
  const buy = (id: string) => test.visit((visit) => void buyForTest(visit, id));
  expect(offerOf("wood")).toMatchObject({ goto: "shop_hot4_hand", discount: 4 });
  // Two purchases reach the pack's limit, which leaves the bare id in the row.
  for (let times = 0; times < 2; times++) buy("purchase3004");
  buy(diamondPacks.at(-1)!.id);
  expect([offerOf("wood"), offers().diamond?.list?.[0]]).toEqual([{ id: 1 }, expect.objectContaining({ discount: 0 })]);
});
