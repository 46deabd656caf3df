/*
 * Draws a test page in a real browser and compares it with a stored picture, cell by cell, then
 * checks how a spare font is fetched after a failed request. Both tests share one browser and one
 * Vite server, but each opens a page of its own and collects that page's faults.
 */
import { existsSync, mkdirSync, writeFileSync } from "node:fs";
import sharp from "sharp";
import { createServer } from "vite";
import { afterAll, expect, it } from "vitest";
import { launchBrowser } from "../../tools/browser.ts";

const reference = "test/engine/pictures.png";
/**
 * Must agree with the cell size and the six columns in page.tsx, or the cuts miss the cells.
 */
const side = 125;
const [width, height] = [6 * side, 2 * side];

/** Per colour and pixel, of 255: machines smooth edges and letters a little differently. */
const tolerance = 4;

const browser = await launchBrowser();
/**
 * Port 0 takes any free port, so the address is known only after `listen`. Without hot reload and
 * watching, an edited file cannot reload the page during a test.
 */
const server = await createServer({ server: { port: 0, hmr: false, watch: null }, logLevel: "warn" });
await server.listen();
afterAll(async () => {
  await browser.close();
  await server.close();
});

const pixels = (picture: Buffer | string, left: number, top: number) =>
  sharp(picture).removeAlpha().extract({ left, top, width: side, height: side }).raw().toBuffer();

async function openPage() {
  const page = await browser.newPage({ viewport: { width, height: 1334 } });
  const faults: unknown[] = [];
  page.on("pageerror", (error) => faults.push(error));
  page.on("console", (message) => message.text().includes("GL_INVALID") && faults.push(message.text()));
  await page.goto(`${server.resolvedUrls?.local[0]}test/engine/pictures/index.html`);
  // The page sets `isDrawn` only at the end of its script, hence the optional call.
  await page.waitForFunction("window.isDrawn?.()");
  return { page, faults };
}

/** After an intended change, delete the reference: the next run makes a new one, to be looked at. */
it("draws pictures, modes, masks, texts and groups as the reference shows them", async () => {
  const { page, faults } = await openPage();
  // Outlasts the page's 300 ms timer that empties a label, so the screenshot shows that cell in
  // its final state.
  await page.waitForTimeout(500);
  const drawn = await page.screenshot({ clip: { x: 0, y: 0, width, height } });
  expect(faults).toEqual([]);
  mkdirSync(".cache", { recursive: true });
  writeFileSync(".cache/pictures.png", drawn);
  // On a first run the drawing is then compared with itself and passes.
  if (!existsSync(reference)) writeFileSync(reference, drawn);

  const differing: string[] = [];
  for (let cell = 0; cell < 12; cell++) {
    const place = [(cell % 6) * side, Math.floor(cell / 6) * side] as const;
    const [ours, wanted] = await Promise.all([pixels(drawn, ...place), pixels(reference, ...place)]);
    const sum = ours.reduce((total, value, index) => total + Math.abs(value - wanted[index]!), 0);
    // The mean runs over 125 × 125 × 3 = 46,875 values, so a cell fails once its differences add
    // up to more than 187,500.
    if (sum / ours.length > tolerance) differing.push(`cell ${cell}: ${(sum / ours.length).toFixed(1)}`);
  }
  expect(differing, "compare .cache/pictures.png with the reference").toEqual([]);
});

it("asks for a spare font once a name has a seldom character, until it comes, and draws the name anew", async () => {
  const { page, faults } = await openPage();
  const asked: string[] = [];
  await page.route(/-spare\./, (route) => {
    asked.push(/\w+-\w+-spare/.exec(route.request().url())![0]);
    // The first request fails on purpose; only a repeated one can bring the font.
    return asked.length === 1 ? route.abort() : route.continue();
  });
  const look = () => page.screenshot({ clip: { x: 0, y: 2 * side, width: 2 * side, height: 2 * side } });

  await page.evaluate("write('朋友')");
  await page.waitForTimeout(500);
  expect(asked).toEqual([]);
  await page.evaluate("write('梓')");
  await expect.poll(() => asked).toEqual(["text-zh-spare"]);
  await page.waitForTimeout(500);
  const without = await look();
  await expect.poll(async () => without.equals(await look()), { timeout: 30_000, interval: 500 }).toBe(false);
  // Exactly two requests: the aborted one and its repetition.
  expect([asked, faults]).toEqual([["text-zh-spare", "text-zh-spare"], []]);
});
