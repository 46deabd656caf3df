/*
 * Steps the shared clock by hand to follow a `Stock` through loading, taking, dropping and
 * sweeping, with a loader and a free callback that record their keys.
 */
import { expect, it } from "vitest";
import { clock, Stock } from "#engine";

it("frees an asset some time after its last use, sooner when memory is short, but never one loaded at the start", async () => {
  const loads: string[] = [];
  const freed: string[] = [];
  const stock = new Stock(
    async (key) => {
      loads.push(key);
      return key;
    },
    (_thing, key) => freed.push(key),
  );
  await stock.load("start");
  const sweep = Stock.start(20_000);
  const pass = (seconds: number) => {
    for (let i = 0; i < seconds; i++) clock.step(1000);
  };

  await stock.take("sheet");
  await stock.take("sheet");
  stock.drop("sheet");
  pass(60);
  expect(freed).toEqual([]);

  stock.drop("sheet");
  pass(15);
  await stock.take("sheet");
  pass(60);
  stock.drop("sheet");
  // Sweeps come every 10 s, half the delay. The last drop was at 135 s, so the sweep at 150 s
  // finds 15 s of idleness, too little, and the one at 160 s finds 25.
  pass(19);
  expect(freed).toEqual([]);
  pass(12);
  expect(freed).toEqual(["sheet"]);
  expect(loads).toEqual(["start", "sheet"]);
  clock.cancel(sweep);

  // While memory is short, the longest unused goes first, after a minute.
  const { isShort } = Stock;
  // The sweep asks this for each asset in turn, so freeing "older" ends the shortage, and "old"
  // stays though it is 110 s idle by the end.
  Stock.isShort = () => freed.length < 2;
  const longSweep = Stock.start(600_000);
  for (const key of ["old", "older", "used"]) await stock.take(key);
  stock.drop("older");
  pass(2);
  stock.drop("old");
  pass(50);
  expect(freed).toEqual(["sheet"]);
  pass(60);
  expect(freed).toEqual(["sheet", "older"]);
  clock.cancel(longSweep);
  Stock.isShort = isShort;
});
