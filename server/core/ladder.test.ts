/*
 * Checks that a ladder pays a step once per track, opens the paid track only on purchase, and
 * carries a climb into later rounds only while a bought track still has an unreached step.
 */
import { expect, it } from "vitest";
import { testGame } from "../testGame.ts";
import { everyWeek } from "./calendar.ts";
import { Ladder, type Step } from "./ladder.ts";

const steps: Step[] = [
  { id: 1, need: 10, free: { gold: 1 }, paid: { diamond: 5 } },
  { id: 2, need: 20, free: { gold: 2 }, paid: { gold: 10 } },
  { id: 3, need: 30, free: { gold: 4 } },
];

it("pays each reached step once, and the paid track only after the purchase", () => {
  const pass = new Ladder("test", steps);
  testGame().visit((one) => {
    pass.add(one, 20);
    expect(pass.claim(one, "1")).toEqual({ gold: 1 });
    expect(() => pass.claim(one, "1")).toThrow("ui_pets203");
    expect(() => pass.claim(one, "3")).toThrow("limit_rank23");
    expect(() => pass.claim(one, "1", "paid")).toThrow("limit_rank23");
    pass.unlockPaid(one);
    // Gold is 2 from the free track of step 2 plus 10 from its paid track; free step 1 was claimed
    // above.
    expect(pass.claimAll(one)).toEqual({ gold: 12, diamond: 5 });
    expect(pass.show(one)).toMatchObject({ level: 2, hasReady: false });
  });
});

it.each([
  [10, false, 0],
  [10, true, 10],
  [30, true, 0],
])("with a score of %i and outlasting its round: %s, begins the next with %i", (score, outlastsRoundIfPaid, next) => {
  const pass = new Ladder("test", steps, { schedule: everyWeek, outlastsRoundIfPaid });
  const { visit, passHours } = testGame();
  visit((one) => {
    pass.add(one, score);
    pass.unlockPaid(one);
    // A climb that goes on hands over nothing yet; one that ends pays gold and diamonds, hence two
    // keys.
    expect(Object.keys(pass.claimLast(one))).toHaveLength(next ? 0 : 2);
  });
  for (const days of [40, 7]) {
    passHours(days * 24);
    expect(visit((one) => pass.show(one))).toMatchObject({ score: next, isPaid: next > 0 });
  }
});
