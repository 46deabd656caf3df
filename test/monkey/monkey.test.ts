import { afterAll, expect, it } from "vitest";
import { Random } from "../../server/core/random.ts";
import { Game } from "../driver.ts";
import { Logbook } from "./Logbook.ts";
import { readOptions } from "./options.ts";

const options = readOptions(JSON.parse(process.env.MONKEY ?? "[]"));
const { seed, taps, player } = options;
const outingsPerReport = 40;
let game = new Game(seed);
afterAll(() => game.stop({ compareHoldings: false }));

it(`a ${player} player survives ${taps} random taps from seed ${seed}`, { timeout: 120_000 + taps * 500 }, async () => {
  // The client's own chance is seeded too, so that a run repeats itself until a push arrives in another frame.
  const chance = new Random(seed);
  Math.random = () => chance.next();
  // A long run would pile up the client's log in memory.
  console.debug = () => {};
  // A flow that has ended is no fault.
  process.on("unhandledRejection", (error: { isExpected?: boolean }) => error.isExpected || game.faults.push(error));
  const random = new Random(seed);
  const log = new Logbook((text) => process.env.MONKEY && process.stdout.write(`${text}\n`));
  // Imported anew for each client.
  const newMonkey = async () => new (await import("./Monkey.ts")).Monkey(game, random, log, options);

  await game.start("1001", player);
  let monkey = await newMonkey();
  while (log.counts.taps < taps) {
    if (!(await monkey.outing())) {
      game = await game.restart();
      monkey = await newMonkey();
    }
    if (log.counts.outings % outingsPerReport === 0 || log.counts.taps === taps) log.printCounts();
  }
  expect([...log.findings].map(([finding, trail]) => `${finding}\nafter\n  ${trail}`)).toEqual([]);
});
