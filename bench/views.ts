/*
 * Measures what it costs to open each view in a running game, and turns the figures into bench
 * results. `measureViews` drives two pages: one goes through the views, the other shows the town
 * whose frame time is the yardstick. The figures come from the page's `meter`; `measureWay`
 * repeats doubtful ones, and `compare` reduces them to totals and worst cases. The order counts:
 * thread time is exposed before the meter runs, `begin` precedes the first view, and `leftovers`
 * ends the round.
 */
import { mkdirSync, writeFileSync } from "node:fs";
import type { Browser, Page } from "playwright-core";
import type { WayEntry } from "../tools/shot/bridge.ts";
import { chooseWays, GamePage, openModules } from "../tools/shot/GamePage.ts";
import { serveSite } from "../tools/shot/site.ts";
import { middle, type Result, viewport } from "./results.ts";
import { kinds, type Leftover, type Meter, type ViewCost } from "./views/bridge.ts";

/**
 * Exists only inside the page, so only functions that run there may use it.
 */
declare const meter: Meter;

/** The town is measured again after this many views, so that the machine's load affects both alike. */
const viewsPerTown = 5;
const mostFrames = 3;
const shownWorst = 5;
const details = ".cache/bench-views.json";

/**
 * Gives the page a `threadTime()` that asks the browser over a debugging session. The metric comes
 * in seconds, so 0.25 becomes 250 ms.
 */
async function exposeThreadTime(page: Page) {
  const inspector = await page.context().newCDPSession(page);
  await inspector.send("Performance.enable", { timeDomain: "threadTicks" });
  await page.exposeFunction("threadTime", async () => {
    const { metrics } = await inspector.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === "ThreadTime")!.value * 1000;
  });
}

/**
 * Sorts a copy, so the caller's list keeps its order.
 */
const worst = (parts: { title: string; value: number }[]) =>
  [...parts].sort((one, other) => other.value - one.value).slice(0, shownWorst);

function compare(costs: (ViewCost & { title: string })[], townTime: number, leftovers: Leftover[]): Result[] {
  const most = (title: string, figure: (cost: ViewCost) => number) => {
    const parts = worst(costs.map((cost) => ({ title: cost.title, value: figure(cost) })));
    return { title, value: parts[0]!.value, parts };
  };
  // Each kind gets a result, even with nothing found. Three nodes left by one view and one by
  // another give the value 4 with parts of 3 and 1, each part named after the first thing found.
  const left = kinds.map((kind) => {
    const found = leftovers.filter((one) => one.kind === kind);
    const parts = [...new Set(found.map(({ view }) => view))].map((view) => {
      const own = found.filter((one) => one.view === view);
      return { title: `${view}: ${own[0]!.name}`, value: own.length };
    });
    return { title: "Left after the round", value: found.length, unit: kind, goal: 0, parts: worst(parts) };
  });
  // Counts ways, not problems: a way with three errors adds one.
  const troubled = costs.filter(({ problems }) => problems.length).length;
  return [
    { title: `Of ${costs.length} ways to views, those with errors`, value: troubled, unit: "ways", goal: 0 },
    { ...most("The slowest second opening", ({ framesToOpen }) => framesToOpen), unit: "frames", goal: mostFrames },
    {
      ...most("The costliest view's frame, beside the town with 300 visitors", ({ frameTime }) => frameTime),
      beside: townTime,
      unit: "ms",
      goal: 1,
    },
    ...left,
  ];
}

/** A garbage collection can spoil a single figure, so one that misses its goal is the median of three. */
async function measureWay(game: GamePage, way: WayEntry, townTime: number): Promise<ViewCost> {
  const measure = () => game.follow(way, (way) => meter.view(way));
  const first = await measure();
  if (first.framesToOpen <= mostFrames && first.frameTime <= townTime) return first;
  // The calls are awaited in turn, so the tries never overlap in the page. Each figure then gets
  // its own median, and the two may stem from different tries.
  const tries = [first, await measure(), await measure()];
  return {
    framesToOpen: middle(tries.map(({ framesToOpen }) => framesToOpen)),
    frameTime: middle(tries.map(({ frameTime }) => frameTime)),
    problems: tries.flatMap(({ problems }) => problems),
  };
}

/** One round through the named views, or through all, in one running game. */
export async function measureViews(browser: Browser, names: string[]): Promise<Result[]> {
  const modules = await openModules();
  const site = await serveSite("bench/views/page.ts");
  const newPage = () => new GamePage({ language: "zh", ...viewport }, modules);
  const [game, town] = [newPage(), newPage()];
  try {
    const [known] = await Promise.all([game.load(browser, site.address), town.load(browser, site.address)]);
    const ways = names.length ? names.flatMap((name) => chooseWays(known, name)) : known;
    await Promise.all([game.page, town.page].map(exposeThreadTime));
    await Promise.all([game.start(), town.page.evaluate(() => meter.openTown())]);
    await game.page.evaluate(() => meter.begin());
    const costs = [];
    const townTimes: number[] = [];
    for (const way of ways) {
      // Zero finished ways also divides evenly, so a town time exists before the first median is
      // taken. Twelve ways measure the town before the 1st, 6th and 11th.
      if (costs.length % viewsPerTown === 0) townTimes.push(await town.page.evaluate(() => meter.town()));
      const cost = await measureWay(game, way, middle(townTimes));
      for (const problem of new Set(cost.problems)) console.error(`${way.title}: ${problem}`);
      costs.push({ title: way.title, ...cost });
    }
    // Must follow the last way, because it destroys the island scene to see what survives.
    const leftovers = await game.page.evaluate(() => meter.leftovers());
    mkdirSync(".cache", { recursive: true });
    writeFileSync(details, JSON.stringify({ costs, townTimes, leftovers }, null, 1));
    return compare(costs, middle(townTimes), leftovers);
  } finally {
    await Promise.all([game, modules, site].map((part) => part.close()));
  }
}
