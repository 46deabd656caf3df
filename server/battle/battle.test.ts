import { expect, it } from "vitest";
import { Random } from "../core/random.ts";
import { mirrored, simulate } from "./fight.ts";
import { standingOf } from "./season.ts";
import { wildTeam } from "./teams.ts";

it.each([
  [0, 1, 3, 0],
  [3, 1, 3, 3],
  [4, 1, 2, 1],
  [28, 4, 3, 1],
  [54, 6, 1, 3],
  [60, 7, 1, 6],
])("ranks %i stars as grade %i, stage %i with %i stars", (stars, grade, stage, star) => {
  expect(standingOf(stars)).toEqual({ grade, stage, star });
});

it("lets the stronger team win from either side, and the defender a tie", () => {
  const [weak, strong] = [wildTeam(1, 0.1), wildTeam(2, 0.6)];
  const random = new Random(1);
  const won = simulate(random, strong, weak);
  expect([won.success, won.history.at(-1)?.blood]).toEqual([1, [strong.score, 0]]);
  expect(mirrored(won.history).at(-1)).toMatchObject({ win: -1, blood: [0, strong.score] });
  expect([simulate(random, weak, strong).success, simulate(random, weak, weak).success]).toEqual([0, 0]);
});
