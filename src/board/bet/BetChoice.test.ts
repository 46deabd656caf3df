/*
 * Checks which bets BetChoice offers and in what order taps reach them. The class works on shared
 * state, so each test starts from the values set in `beforeEach`, and `taps` reads the bet that
 * each tap writes into the board's record.
 */
import { beforeEach, expect, it } from "vitest";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { QipanInfoData } from "../model/DiceProxy.ts";
import { BetChoice, canChooseBet } from "./BetChoice.ts";

const unlock = (...bets: number[]) => {
  LoginData.systemUnlock = { unlocked: bets.map((bet) => `betx${bet}`), running: [] };
};

/** A board that has just opened. */
function open(energy: number) {
  // Must precede the constructor, which already raises `rollMaxBet` to what this energy allows.
  LoginData.energy = energy;
  const choice = new BetChoice();
  choice.unlock();
  choice.show();
  return choice;
}

const taps = (choice: BetChoice, count: number) =>
  Array.from({ length: count }, () => {
    choice.next();
    return QipanInfoData.bet;
  });

beforeEach(() => {
  Global.rollMaxBet = 1;
  QipanInfoData.bet = 1;
  LoginData.qipanBetConfig = [
    { bet: 1, limit: 0 },
    { bet: 5, limit: 50 },
    { bet: 10, limit: 100 },
  ];
  unlock(2, 3);
});

it("cycles through the unlocked bets", () => {
  unlock();
  expect(canChooseBet()).toBe(false);
  unlock(2);
  expect(canChooseBet()).toBe(true);
  expect(taps(open(500), 4)).toEqual([2, 1, 2, 1]);
  unlock(2, 3);
  // The board opened with 500 energy raised this to 10; left so, 5 and 10 would be on offer even
  // at 20 energy.
  Global.rollMaxBet = 1;
  expect(taps(open(20), 4)).toEqual([2, 3, 1, 2]);
});

it("offers temporary bets at high energy, announces them once, and jumps to the highest", () => {
  const choice = open(60);
  expect(choice.news).toBe(5);
  // The first tap jumps to the end of 1, 2, 3, 5; later taps wrap round.
  expect(taps(choice, 5)).toEqual([5, 1, 2, 3, 5]);
  expect([choice.energyChanged(), choice.news]).toEqual([false, 0]);
  LoginData.energy = 100;
  expect([choice.energyChanged(), choice.news, choice.bet]).toEqual([true, 10, 5]);
  expect(taps(choice, 1)).toEqual([10]);
});

it("keeps offering a temporary bet, also on the next visit", () => {
  expect(taps(open(100), 1)).toEqual([10]);
  const later = open(20);
  // 10 is not among the fixed bets, so the position stays 0 and opening writes 1 into the record.
  expect([later.bet, QipanInfoData.bet]).toEqual([1, 1]);
  expect(taps(later, 6)).toEqual([10, 1, 2, 3, 5, 10]);
});

it("chooses a bet at once when it has just been unlocked", () => {
  unlock(2);
  const choice = open(20);
  unlock(2, 3);
  choice.unlock(true);
  expect(QipanInfoData.bet).toBe(3);
});
