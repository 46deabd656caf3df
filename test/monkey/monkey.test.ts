import { afterAll, expect, it, vi } from "vitest";
import { Random } from "../../server/core/random.ts";
import { Game } from "../driver.ts";
import { Monkey } from "./Monkey.ts";
import { readOptions } from "./options.ts";

const { seed, taps, player, failures } = readOptions(JSON.parse(process.env.MONKEY ?? "[]"));
const game = new Game(seed);
afterAll(() => game.stop());

it(`a ${player} player survives ${taps} random taps from seed ${seed}`, { timeout: 120_000 + taps * 500 }, async () => {
  // The client's own chance is seeded too, so that a run can be repeated.
  const chance = new Random(seed);
  vi.spyOn(Math, "random").mockImplementation(() => chance.next());
  await game.start("1001", player);
  const monkey = new Monkey(game, new Random(seed));
  await monkey.play(taps, failures);
  const report = [...monkey.findings].map(([finding, trail]) => `${finding}\nafter\n  ${trail}`);
  if (report.length) expect.fail(report.join("\n\n"));
  expect(monkey.tapped.size).toBeGreaterThan(0);
});
