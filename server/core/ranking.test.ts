/*
 * Checks how a board ranks one player among townspeople while a round runs, how it breaks ties,
 * and what it gives at settlement. The tests share one board, which is possible because the scores
 * live in each test's own game.
 */
import { expect, it } from "vitest";
import { testGame } from "../testGame.ts";
import { prizeFor, ScoreBoard, type Standing, standingOf } from "./ranking.ts";

const schedule = { days: 1, phases: { race: 0, show: 22 } };
const board = new ScoreBoard("test", { schedule, during: "race", typical: ({ index }) => (index < 50 ? 1000 : 0) });

it("lets townspeople overtake an idle player, and counts nothing after the scoring phase", () => {
  const { visit, passHours } = testGame();
  const own = () => visit((one) => standingOf(board.standings(one), 1001));
  expect(own()).toBeNull();
  visit((one) => board.add(one, 900));
  const atNoon = own()!.rank;
  passHours(10);
  visit((one) => board.add(one, 900));
  expect(own()!.score).toBe(900);
  expect(own()!.rank).toBeGreaterThan(atNoon);
  // This reaches midnight and a new round: elapsed is 0, so every townsperson's share is floor(0 +
  // offset) / 24 = 0, and `rank` drops scores of 0.
  passHours(2);
  expect(visit((one) => board.standings(one))).toEqual([]);
});

it("breaks ties in favour of whoever reached the score first", () => {
  const { visit } = testGame();
  visit((one) => board.add(one, 1));
  visit((one) => board.add(one, 5000), 1002);
  // Brings the total to 1 + 4999 = 5000. `add` puts the changed entry at the end, so this player
  // now stands behind 1002 despite having scored first.
  visit((one) => board.add(one, 4999));
  expect(visit((one) => board.standings(one)).slice(0, 2)).toMatchObject([{ uid: 1002 }, { uid: 1001, rank: 2 }]);
});

it("settles with the same standings however late it happens", () => {
  const [atOnce, late] = [10, 40 * 24].map((hours) => {
    const results: Standing[][] = [];
    const { visit, passHours } = testGame({
      settlements: [{ schedule, after: "race", world: (turn, { id }) => results.push(board.standings(turn, id)) }],
    });
    visit((one) => board.add(one, 1200));
    passHours(hours);
    return results[0];
  });
  // The 50 townspeople with a typical score above 0, and the player.
  expect(atOnce).toHaveLength(51);
  expect(late).toEqual(atOnce);
});

it.each([
  [0, undefined],
  [1, 1],
  [2, 10],
  [10, 10],
  [11, undefined],
])("finds the prize of rank %i", (place, upTo) => {
  expect(prizeFor([{ upTo: 1 }, { upTo: 10 }], place)?.upTo).toBe(upTo);
});
