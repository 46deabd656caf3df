import { rmSync } from "node:fs";
import type { Browser, BrowserContext } from "playwright-core";
import { build } from "vite";
import { GuideEventType } from "#core/tables/GuideEventType.ts";
import { markSigned } from "../server/daily/welfare/signIn.ts";
import { finishGuides } from "../server/guide/progress.ts";
import { starterGifts } from "../server/shop/gifts/starter.ts";
import { GameServer } from "../server/web/server.ts";
import { steps } from "../src/platform/start/steps.ts";
import { measureHeap } from "./heap.ts";
import { middle, type Result, viewport } from "./results.ts";

const folder = ".cache/bench";
const rounds = 15;
const account = 1001;
/** A pause in milliseconds, since a browser is busy for a while after closing a page. */
const rest = 300;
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

/** When a page set its marks and painted, and how much it had asked for until it was usable. */
interface Visit {
  times: Record<string, number>;
  bytes: number;
}

/** Runs in the page, and leaves it alone until it is usable. */
const watch = `new Promise((resolve) => {
  const report = () => {
    const entries = (...types) => types.flatMap((type) => performance.getEntriesByType(type));
    const times = Object.fromEntries(entries("mark", "paint").map((entry) => [entry.name, entry.startTime]));
    const files = entries("navigation", "resource").filter((file) => file.startTime < times.usable);
    resolve({ times, bytes: files.reduce((sum, file) => sum + file.transferSize, 0) });
  };
  // What was still on its way counts too.
  const look = (marks) => marks.getEntriesByName("usable").length && setTimeout(report, 200);
  new PerformanceObserver(look).observe({ type: "mark", buffered: true });
  setTimeout(resolve, 60000, null);
})`;

async function open(context: BrowserContext, address: string) {
  const page = await context.newPage();
  page.on("pageerror", (error) => console.error(error));
  page.on("console", (message) => message.type() === "error" && console.error(message.text()));
  await page.waitForTimeout(rest);
  await page.goto(address, { waitUntil: "commit" });
  const visit = await page.evaluate<Visit | null>(watch);
  if (!visit) throw new Error(`${address} was not usable within a minute`);
  return { page, visit };
}

/** Visits a page with an empty cache, and again with a warm one. */
async function visitTwice(browser: Browser, address: string) {
  const context = await browser.newContext({ viewport });
  const visit = async () => {
    const { page, visit } = await open(context, address);
    await page.close();
    return visit;
  };
  const visits = { cold: await visit(), warm: await visit() };
  await context.close();
  return visits;
}

/** How many nodes and how much memory are left after views were opened and closed again and again. */
async function measureLeaks(browser: Browser, address: string): Promise<Result[]> {
  const context = await browser.newContext({ viewport });
  const { page } = await open(context, address);
  const inspector = await context.newCDPSession(page);
  const results: Result[] = [];
  for (const view of views) {
    const repeat = async (times: number) => {
      const nodes = (await page.evaluate(`openAndClose(${JSON.stringify(view)}, ${times})`)) as number;
      return { nodes, heap: (await measureHeap(inspector)) / 1024 };
    };
    const before = await repeat(openings / 4);
    const after = await repeat(openings);
    const title = `${openings} openings of ${view}`;
    results.push(
      { title: `Nodes left by ${title}`, value: after.nodes - before.nodes, unit: "nodes", goal: 0 },
      { title: `Memory left by ${title}`, value: after.heap - before.heap, unit: "KB", goal: 10 },
    );
  }
  await context.close();
  return results;
}

/** When the last of these marks was set; the median of the visits. */
const until = (visits: Visit[], ...marks: string[]) =>
  middle(visits.map(({ times }) => Math.max(...marks.map((mark) => times[mark] ?? Infinity))));

function compareStart(caches: string, games: Visit[], empties: Visit[]): Result[] {
  const beside = until(empties, "usable");
  const time = (title: string, goal: number, ...marks: string[]) => {
    return { title: `${title}, ${caches} caches`, value: until(games, ...marks), beside, unit: "ms", goal };
  };
  const ends = [...steps, "usable"];
  const parts = [...steps, "buttons and bar"].map((title, index) => {
    const begin = (times: Visit["times"]) => (index ? times[ends[index - 1]!]! : 0);
    return { title, value: middle(games.map(({ times }) => times[ends[index]!]! - begin(times))) };
  });
  return [
    time("First picture", 1.5, "first-contentful-paint"),
    time("Loading scene with its bar", 1.5, "loading scene drawn"),
    time("First usable view (the loading scene, signed in)", 2, "loading scene drawn", "sign-in"),
    { ...time("Main scene with its buttons and bar", 3, "usable"), parts },
  ];
}

export async function measureStart(browser: Browser): Promise<Result[]> {
  await buildPages();
  const server = (name: string) =>
    new GameServer({ port: 0, data: `${folder}/data-${name}`, client: `${folder}/${name}` });
  const servers = { game: server("game"), empty: server("empty") };
  // A new player would get the opening story in place of the main scene.
  servers.game.game.admit(account);
  servers.game.game.visit(account, (visit) => {
    finishGuides(visit, [GuideEventType.GuideFirst]);
    markSigned(visit);
    starterGifts.settled(visit);
  });
  const addresses = { game: await servers.game.start(), empty: `${await servers.empty.start()}/empty.html` };
  const empties: Record<"cold" | "warm", Visit>[] = [];
  const games: typeof empties = [];
  for (let round = 0; round < rounds; round++) {
    empties.push(await visitTwice(browser, addresses.empty));
    games.push(await visitTwice(browser, addresses.game));
  }
  const times = (["cold", "warm"] as const).flatMap((caches) => {
    const of = (visits: typeof games) => visits.map((visit) => visit[caches]);
    return compareStart(caches, of(games), of(empties));
  });
  const bytes = middle(games.map(({ cold }) => cold.bytes));
  const leaks = await measureLeaks(browser, addresses.game);
  await Promise.all(Object.values(servers).map((server) => server.stop()));
  return [...times, { title: "Loaded until the main scene", value: bytes / 1024, unit: "KB", goal: 1536 }, ...leaks];
}
