import { rmSync } from "node:fs";
import type { Browser } from "playwright-core";
import { build } from "vite";
import { GameServer } from "../server/server.ts";
import { measureHeap } from "./heap.ts";
import { middle, type Result, viewport } from "./results.ts";

const folder = ".cache/bench";
const visits = 9;
/** Views that are opened and closed. */
const views = ["common/ComAlert"];
const openings = 200;

/** Builds the game as it ships, with the one change that it tells when it is usable, and an empty page to compare. */
async function buildPages() {
  rmSync(folder, { recursive: true, force: true });
  const watched = {
    name: "watched",
    transformIndexHtml: {
      order: "pre" as const,
      handler: (html: string) => html.replace("/src/app/main.ts", "/bench/start/game.ts"),
    },
  };
  const options = { logLevel: "error" as const };
  await build({ ...options, plugins: [watched], build: { outDir: `${folder}/game` } });
  await build({
    ...options,
    publicDir: false,
    root: "bench/start",
    build: { outDir: `../../${folder}/empty`, target: "es2022", rolldownOptions: { input: "bench/start/empty.html" } },
  });
}

/** Visits a page for the first time: how long until it sets its marks, and what was loaded until the last. */
async function visit(browser: Browser, address: string, marks: string[]) {
  const context = await browser.newContext({ viewport });
  const page = await context.newPage();
  page.on("pageerror", (error) => console.error(error));
  page.on("console", (message) => message.type() === "error" && console.error(message.text()));
  const network = await context.newCDPSession(page);
  let bytes = 0;
  await network.send("Network.enable");
  network.on("Network.loadingFinished", ({ encodedDataLength }) => (bytes += encodedDataLength));
  await page.goto(address);
  const marked = (name: string) => performance.getEntriesByName(name)[0]?.startTime;
  const times: number[] = [];
  for (const mark of marks) {
    const time = await page.waitForFunction(marked, mark, { timeout: 60_000 });
    times.push(Number(await time.jsonValue()));
  }
  return { page, context, bytes, times };
}

/** How many nodes and how much memory are left after views were opened and closed again and again. */
async function measureLeaks(browser: Browser, address: string): Promise<Result[]> {
  const { page, context } = await visit(browser, address, ["usable"]);
  const inspector = await context.newCDPSession(page);
  const results: Result[] = [];
  for (const view of views) {
    const open = async (times: number) => {
      const nodes = (await page.evaluate(`openAndClose(${JSON.stringify(view)}, ${times})`)) as number;
      return { nodes, heap: (await measureHeap(inspector)) / 1024 };
    };
    const before = await open(openings / 4);
    const after = await open(openings);
    const title = `${openings} openings of ${view}`;
    results.push(
      { title: `Nodes left by ${title}`, value: after.nodes - before.nodes, unit: "nodes", goal: 0 },
      { title: `Memory left by ${title}`, value: after.heap - before.heap, unit: "KB", goal: 10 },
    );
  }
  await context.close();
  return results;
}

export async function measureStart(browser: Browser): Promise<Result[]> {
  await buildPages();
  const server = (name: string) =>
    new GameServer({ port: 0, data: `${folder}/data-${name}`, client: `${folder}/${name}` });
  const servers = { game: server("game"), empty: server("empty") };
  const addresses = { game: await servers.game.start(), empty: `${await servers.empty.start()}/empty.html` };
  const empty: number[] = [];
  const games: { bytes: number; times: number[] }[] = [];
  for (let round = 0; round < visits; round++) {
    const blank = await visit(browser, addresses.empty, ["usable"]);
    await blank.context.close();
    empty.push(...blank.times);
    const { context, ...game } = await visit(browser, addresses.game, ["first-contentful-paint", "usable"]);
    await context.close();
    games.push(game);
  }
  const beside = middle(empty);
  const until = (mark: number) => middle(games.map(({ times }) => times[mark]!));
  const leaks = await measureLeaks(browser, addresses.game);
  await Promise.all(Object.values(servers).map((server) => server.stop()));
  return [
    { title: "First picture", value: until(0), beside, unit: "ms", goal: 1.5 },
    { title: "First usable view", value: until(1), beside, unit: "ms", goal: 2 },
    { title: "Loaded until then", value: middle(games.map(({ bytes }) => bytes)) / 1024, unit: "KB", goal: 1536 },
    ...leaks,
  ];
}
