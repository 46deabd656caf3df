/*
 * Plays the supply side of the battle through its request handlers: wishes, bones, the score pass
 * and the rankings. Each test starts from a fresh game with player 1001 and moves the clock by
 * hours to cross days and weeks. The expected numbers follow from the tables, so a change of
 * prices, steps or starting stock there can break them.
 */
import { beforeEach, expect, it } from "vitest";
import { sumOf } from "../../core/numbers.ts";
import { type TestGame, withVeterans } from "../../testGame.ts";
import { paidRow, pass } from "./pass.ts";

let test: TestGame;
const enter = () => test.ask("/guild-gold-wash/enter");
const wish = (bet: string) => test.ask("/guild-gold-wash/roll", { bet });
const feed = (bet: string) => test.ask("/guild-gold-wash/upgrade-score", { bet });
const claim = () => test.ask("/guild-gold-wash/got-score-rewards").rewards;
/**
 * Sets the amounts instead of adding to them, so prizes won earlier do not disturb the next step.
 */
const stock = (goods: Record<string, number>) => test.visit(({ player }) => void Object.assign(player.bag, goods));

beforeEach(() => {
  test = withVeterans(1001);
});

it("grants one free wish a day, eleven prizes for ten, and keeps the level over the week", () => {
  stock({ diamond: 0 });
  // The free wish does not make a bet of ten cheaper: without diamonds it is refused, and the free
  // wish is still there afterwards.
  expect(() => wish("10")).toThrow("ui_shop27");
  expect(wish("1").rewardsList).toHaveLength(1);
  // One diamond less than wishPrice.
  stock({ diamond: 19 });
  expect(() => wish("1")).toThrow("ui_shop27");
  stock({ diamond: 200 });
  expect(() => wish("2")).toThrow("tips16");
  const { rewardsList } = wish("10");
  const diamondsWon = sumOf(rewardsList.filter(({ type }) => type === "diamond").map(({ val }) => val));
  // The 200 diamonds pay exactly for ten wishes at 20, so what remains is only what the wishes
  // won.
  expect([rewardsList.length, test.visit(({ player }) => player.bag.diamond)]).toEqual([11, diamondsWon]);
  test.passHours(7 * 24);
  // The free wish and the ten paid ones make 11. Ten complete level 1 and one counts towards the
  // 30 of level 2; the eleventh prize is not counted as a wish.
  expect(enter().rollRewards).toMatchObject({ lvl: 2, progress: [1, 30], firstFree: 1 });
});

it("counts a day's bones until the end of the day after tomorrow", () => {
  stock({ goldWashBone: 19 });
  // Index 3 is today's gains, after the bare team's attributes and the two days before. Two days
  // later the same gains stand at index 1.
  const gains = feed("10").boneAddProps![3];
  expect(() => feed("10")).toThrow("ui_chat37");
  test.passHours(48);
  expect(feed("1").boneAddProps![1]).toEqual(gains);
  // On day 4 the ten bones of day 0 have expired, but the single bone of day 2 still counts. One
  // more day ends that too.
  test.passHours(48);
  expect(enter().myDefense.boneAddScore).toBeGreaterThan(0);
  test.passHours(24);
  expect(enter().myDefense.boneAddScore).toBe(0);
});

it("pays each level once, and keeps a bought pass until its top is reached", () => {
  // Both steps are reached because their needs are totals: 100 and 210 points, with the third only
  // at 330.
  expect([claim(), claim()]).toEqual([{ goldWashShovel: 2, guildCoin: 100 }, {}]);
  test.visit((visit) => paidRow.deliver(visit, undefined));
  test.passHours(7 * 24);
  expect(test.visit((visit) => paidRow.isOwned!(visit))).toBe(true);
  // The paid rewards of steps 1 and 2 can still be claimed in the new week, so a bought pass keeps
  // its points as well.
  expect(claim()).toEqual({ diamond: 40, goldWashShovel: 6 });
  // More than the 3900 points of step 20, so the pass is finished and the next week starts a new
  // one.
  test.visit((visit) => pass.add(visit, 10_000));
  expect(enter().scoreRewardsBase).toMatchObject({ lvl: 20, hasBuy: 1 });
  test.passHours(7 * 24);
  expect(enter().scoreRewardsBase).toMatchObject({ lvl: 0, hasBuy: 0 });
});

it("ranks the guilds of an arena, and splits a guild's score among its members", () => {
  const { washGrade, guildList } = enter();
  const ranking = (arena: number) => test.ask("/guild-gold-wash/rank", { gradeConfigId: String(arena) });
  const { rank, score } = guildList[10_001]!;
  expect(ranking(washGrade.id)).toMatchObject({ myRank: rank, myScore: score });
  // Four of the starting guilds are placed in arena 2. The player's guild is not among them, hence
  // the rank of -1.
  expect([ranking(2).myRank, ranking(2).list.length]).toEqual([-1, 4]);
  const { list } = test.ask("/guild-gold-wash/contribution", { gid: "10001" });
  expect(sumOf(list.map(({ scores }) => scores[0]))).toBe(score);
  expect(list.map(({ uid }) => uid)).toContain(1001);
  expect(() => test.ask("/guild-gold-wash/contribution", { gid: "5" })).toThrow("tips16");
});
