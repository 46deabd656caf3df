/*
 * Tests the balance of the economy, first by the table of trades alone, then by a simulated run.
 * The run of three days is played once, before the second group, and its tests share the result.
 * The cheater is shared as well: the first test there adds a veteran's round to it, so its
 * findings cover both players.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { Cheater } from "../../server/cheater.ts";
import { unlocks } from "../../server/hud/unlock/tables.ts";
import { roundTrips } from "./loops.ts";
import { paybacksOn } from "./paybacks.ts";
import { arrivingVeteran, dayAt, playRound, type Simulation, simulate } from "./simulate.ts";
import { bestPeakCoins, towns, trades, yieldsOf } from "./trades.ts";
import { worthOf } from "./worths.ts";

describe("trades", () => {
  // Lists the trades whose yield leaves the range in at least one town; the bounds themselves are
  // allowed. Comparing with an empty list makes a failure show names and yields.
  const outside = (least: number, most: number, isLimited: boolean) =>
    trades
      .filter((trade) => trade.isLimited === isLimited)
      .filter((trade) => !yieldsOf(trade).every((share) => share >= least && share <= most))
      .map((trade) => `${trade.name}: ${yieldsOf(trade)}`);

  it("that can be made at will return no more than they take, so that no loop of them gains", () => {
    // A trade that gives goods worth 12 for a price of 10 yields 1.2 and would be listed.
    expect(outside(1 / 3, 1, false)).toEqual([]);
  });

  it("with a limit are neither a gift nor a trap", () => {
    expect(outside(1 / 2, 2.5, true)).toEqual([]);
  });

  it("return less than half of the diamonds by any way through the features", () => {
    expect(roundTrips().filter(([, share]) => share >= 0.5)).toEqual([]);
  }, 300_000);

  it("pay little even to a player who wins every bet of a peak tournament", () => {
    // At 0.025 diamonds a coin, 10,000 coins are worth 250 and would already fail. No gold or wood
    // is involved, so either town gives the same result.
    expect(worthOf({ petPeakCoin: bestPeakCoins() }, towns[0]!)).toBeLessThan(250);
  });
});

describe("a free player's first days", () => {
  let run: Simulation;
  const cheater = new Cheater();
  beforeAll(() => {
    run = simulate(3, 1, { cheater });
  }, 300_000);

  it("and a paying veteran's sitting hold no request that a cheater gains by changing or repeating", () => {
    playRound(arrivingVeteran({ budget: 300, cheater }));
    expect(cheater.findings).toEqual([]);
    expect(cheater.reached.size).toBeGreaterThan(150);
  }, 300_000);

  it("have enough to do in every sitting", () => {
    // Three days of three sittings give nine figures, and the shortest must reach 12 minutes,
    // videos not counted.
    expect(Math.min(...run.days.flatMap(({ minutes }) => minutes))).toBeGreaterThanOrEqual(12);
  });

  it("lead to the second island by the third, and sell no upgrade that takes more than two days of income", () => {
    // At the earliest, a lucky player gets there late on the second day.
    expect([2, 3]).toContain(dayAt(run.mayor.reached.get("island 2") ?? 0));
    // Upgrades without a payback time are dropped here, as `Math.max` would take a null for 0.
    const hours = [1, 2].flatMap((island) => paybacksOn(island, run.mayor.purchases).flatMap((one) => one ?? []));
    expect(Math.max(...hours)).toBeLessThan(48);
  });

  it("have opponents in the league who can be beaten", () => {
    const { wins, losses } = run.mayor.player.league;
    // One win in five is exactly 0.2 and fails. Without any match the share is NaN, which fails
    // too.
    expect(wins / (wins + losses)).toBeGreaterThan(0.2);
  });

  it("bring something new on every day, keep most for later, and announce at most two things in a row", () => {
    // Systems not reached in the run drop out here, yet still count in `unlocks.length` below.
    const days = unlocks.flatMap(({ system }) => run.mayor.reached.get(system) ?? []).map(dayAt);
    expect([...new Set(days)].sort()).toEqual([1, 2, 3]);
    expect(days.filter((day) => day === 1).length).toBeLessThan(unlocks.length / 2);
    expect(run.mayor.mostAnnounced).toBeLessThanOrEqual(2);
  });

  it("find a use for all that they earn", () => {
    const { earned, spent } = run.mayor.ledger;
    // Pets and frames are kept, gold of the map battle is a score, and the rest is saved up for longer.
    const kept =
      /^(pet(N|R|S|SR|SSR)|littlePet|avatarFrame|goldWashGold|colorStone|petMedicine|petTag|nbJigsaw|petPeakCoin)$/;
    expect(Object.keys(earned).filter((kind) => !spent[kind] && !kept.test(kind))).toEqual([]);
  });

  it("get less than half of their energy back from the board", () => {
    const { earned, spent } = run.mayor.ledger;
    const back = ["dice", "race", "fruitOrder", "jigsaw", "slingshot", "parking"].map(
      (place) => earned.energy![place] ?? 0,
    );
    // If the dice took 100 energy, these six places together may return 49 but not 50.
    expect(back.reduce((sum, energy) => sum + energy)).toBeLessThan(spent.energy!.dice! / 2);
  });
});
