import { beforeEach, expect, it } from "vitest";
import { Refusal } from "../core/refusal.ts";
import { textOf } from "../core/texts.ts";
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
  for (let claim = 2; claim <= 5; claim++) {
    test.game.clock.step(61_000);
    // Another spelling of the number counts against the same limit.
    expect(gold("video", "01").gotGoldByVideo).toMatchObject({ gotCnt: claim + 1, remain: 5 - claim });
  }
  test.game.clock.step(61_000);
  expect(() => gold("video", "1")).toThrow(Refusal);
});

it("charges more diamonds each time, and gives nothing without them", () => {
  const diamond = test.held("diamond");
  expect(gold("diamond", "0").diamond).toBe(diamond - 20);
  expect(gold("diamond", "0").diamond).toBe(diamond - 50);
  for (const free of ["0", "00", "-0"]) expect(() => gold("video", free)).toThrow(Refusal);
});

it("counts the adverts among the ways to get more", () => {
  const claim = () => test.ask("/player/got-resource-pop-rewards", { id: "102", rewardType: "1" });
  const wood = test.held("wood");
  const { resourcePops, ...granted } = claim();
  expect([granted.wood, resourcePops.wood?.list?.[1]?.cnts]).toEqual([wood + 30, [1, 3]]);
  claim();
  claim();
  expect(claim).toThrow(Refusal);
});

it("promises only what the shop sells", () => {
  const largest = Math.max(...diamondPacks.map(({ cnt }) => 2 * cnt));
  expect(textOf("tips31", "zh")).toContain(String(largest));
  for (const [type, { offer }] of Object.entries(shortages)) {
    const [, row] = /^shop_hot(\d)/.exec(offer?.goto ?? "") ?? [];
    if (row) expect(Object.keys(hotPacks[Number(row) - 1]!.rewards).join(" ")).toContain(type);
  }
});
