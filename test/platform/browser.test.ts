/*
 * Runs the built client from `dist` in a real browser, against a real server that keeps its data
 * in a temporary folder. One server and one browser serve all tests, while each test opens a page
 * or context of its own, and those that sign in use different user numbers, so they do not disturb
 * each other. Progress is judged from outside: by the server's list of present players, by
 * `#first` leaving the document, and by the size of a screenshot. Nothing here builds `dist`, so
 * it must exist beforehand.
 */
import { mkdtempSync, readdirSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Browser } from "playwright-core";
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { createPlayer } from "../../server/core/playerKinds.ts";
import { GameServer } from "../../server/web/server.ts";
import { launchBrowser } from "../../tools/browser.ts";

/** Plays what `vite build` has made, as a player's browser gets it. */
const folder = mkdtempSync(join(tmpdir(), "game-"));
/**
 * Port 0 lets the system pick a free port, which is why the address is known only after start()
 * has resolved.
 */
const server = new GameServer({ port: 0, data: folder, client: "dist" });
let browser: Browser;
let address: string;

beforeAll(async () => {
  address = await server.start();
  browser = await launchBrowser();
});

afterAll(async () => {
  // The browser is still undefined if the setup failed before launching it; the ?. lets the server
  // stop and the folder go even then. The folder goes last, once the server that uses it has
  // stopped.
  await browser?.close();
  await server.stop();
  rmSync(folder, { recursive: true });
});

// Each `before` is source text that runs in the page ahead of the page's own scripts. In the last
// row the counter is compared before it is lowered: 2 and 1 are above 0 and give two answers with
// status 500, and from the third call on the real fetch is used.
it.each([
  { user: 1001, height: 1334, how: "in zh", before: 'localStorage.language = "zh"' },
  { user: 1002, height: 1624, how: "in tc on a tall screen", before: 'localStorage.language = "tc"' },
  {
    user: 1003,
    height: 1334,
    how: "in a browser that keeps nothing",
    before: 'Object.defineProperty(window, "localStorage", { get() { throw new Error("refused"); } })',
  },
  {
    user: 1005,
    height: 1334,
    how: "although the server refuses the first two files once",
    before: `let refusals = 2;
      const { fetch } = window;
      window.fetch = async (...asked) => (refusals-- > 0 ? Response.json({}, { status: 500 }) : fetch(...asked));`,
  },
])("leads from the page into the town, $how", async ({ user, height, before }) => {
  createPlayer(server.game, user, "settled");
  const page = await browser.newPage({ viewport: { width: 750, height } });
  const faults: unknown[] = [];
  // Listening starts before goto(), so that an error in the very first scripts counts too.
  page.on("pageerror", (error) => faults.push(error));
  await page.addInitScript(before);
  await page.goto(`${address}?user=${user}`);
  // The town's scene opens the push channel.
  await vi.waitFor(() => expect(server.present()).toContain(user), { timeout: 100_000, interval: 200 });
  await page.waitForSelector("#first", { state: "detached" });
  // A page without pictures packs into a few thousand bytes.
  await vi.waitFor(async () => expect((await page.screenshot()).length).toBeGreaterThan(200_000), { timeout: 60_000 });
  expect(faults).toEqual([]);
  await page.close();
});

/** Takes away what browsers have learnt since 2022. The type check cannot tell whether a package needs it. */
const forget = `
  for (const name of ["toSorted", "toReversed", "toSpliced", "with"]) delete Array.prototype[name];
  for (const name of ["union", "intersection", "difference", "isSubsetOf"]) delete Set.prototype[name];
  for (const [owner, name] of [[Object, "groupBy"], [Map, "groupBy"], [Promise, "withResolvers"], [Promise, "try"],
    [Array, "fromAsync"], [URL, "canParse"], [Response, "json"], [window, "Iterator"]]) delete owner[name];`;

// The screen has 375 by 667 points at a factor of 3, so 1125 by 2001 device pixels have to be
// drawn.
it("opens a shop on a sharp phone of 2022 by a finger that rolls", async () => {
  createPlayer(server.game, 1006, "settled");
  const viewport = { width: 375, height: 667 };
  const phone = await browser.newContext({ viewport, deviceScaleFactor: 3, isMobile: true, hasTouch: true });
  const page = await phone.newPage();
  const faults: unknown[] = [];
  page.on("pageerror", (error) => faults.push(error));
  await page.addInitScript(forget);
  await page.goto(`${address}?user=1006`);
  await vi.waitFor(() => expect(server.present()).toContain(1006), { timeout: 100_000, interval: 200 });

  let isOpen = false;
  // The request is the sign that the tap has reached the shop. With ||= a later request to another
  // path cannot turn the flag back to false.
  page.on("request", (request) => (isOpen ||= request.url().includes("/island/show-build")));
  // Playwright's own touchscreen only taps on a spot. Raw protocol events allow a movement between
  // start and end.
  const finger = await phone.newCDPSession(page);
  const touch = (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: { x: number; y: number }[]) =>
    finger.send("Input.dispatchTouchEvent", { type, touchPoints });
  // The finger slides 5 points right and 6 down, nearly 8 in all, and must still count as a tap.
  // While the splash covers the shop, the expectation throws and waitFor repeats the whole
  // gesture.
  const tapShop = async () => {
    await touch("touchStart", { x: 106, y: 300 });
    await touch("touchMove", { x: 111, y: 306 });
    await touch("touchEnd");
    expect(isOpen).toBe(true);
  };
  // The day's splash leaves by itself.
  await vi.waitFor(tapShop, { timeout: 60_000, interval: 1000 });
  expect(faults).toEqual([]);
  await phone.close();
});

it("draws its pictures again after the graphics card has lost them", async () => {
  createPlayer(server.game, 1007, "settled");
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.goto(`${address}?user=1007`);
  await page.waitForSelector("#first", { state: "detached", timeout: 100_000 });
  // The same measure serves before and after the loss: the first wait proves that there was a
  // picture, without which the second would say nothing about its return.
  const isDrawn = async () => expect((await page.screenshot()).length).toBeGreaterThan(200_000);
  await vi.waitFor(isDrawn, { timeout: 60_000 });
  await page.evaluate(async () => {
    const canvas = document.querySelector("canvas")!;
    // A canvas has one context, so asking for "webgl2" again returns the one that the game draws
    // with.
    const context = canvas.getContext("webgl2")!.getExtension("WEBGL_lose_context")!;
    const event = (name: string) => new Promise((resolve) => canvas.addEventListener(name, resolve, { once: true }));
    // Both listeners must be in place before the context is lost, or an event could pass unheard.
    const [lost, restored] = [event("webglcontextlost"), event("webglcontextrestored")];
    context.loseContext();
    await lost;
    // A browser restores a context only if a listener has called preventDefault() on the loss
    // event. The timeout puts the restoring after all listeners of that event have run.
    setTimeout(() => context.restoreContext());
    await restored;
  });
  await vi.waitFor(isDrawn, { timeout: 60_000 });
  await page.close();
});

// One script fails by its status. The other arrives but cannot be parsed by any browser, because
// `new` is a reserved word.
it.each([
  ["does not arrive", { status: 503 }],
  ["is too new for the browser", { contentType: "text/javascript", body: "let new = syntax;" }],
])("offers to start anew when one of the first scripts %s", async (_, reply) => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  // The route also holds for the reload, so the test asks only that the page loads anew, not that
  // the game starts.
  await page.route(/\/pixi-/, (route) => route.fulfill(reply));
  await page.goto(address);
  await page.getByText("点击这里重试").click();
  await page.waitForEvent("load");
  await page.close();
});

it("says so when the browser is too old", async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.addInitScript("delete window.structuredClone");
  await page.goto(address);
  await page.getByText("更新浏览器").waitFor();
  await page.close();
});

it("does not move under the finger that closes the keyboard", async () => {
  const page = await browser.newPage({ viewport: { width: 375, height: 667 } });
  await page.goto(`${address}?user=1008`);
  const top = () => page.evaluate(() => document.querySelector("canvas")!.getBoundingClientRect().top);
  await page.waitForSelector("#first", { state: "detached", timeout: 100_000 });
  await page.evaluate(() => {
    const field = document.body.appendChild(document.createElement("input"));
    field.style.cssText = "position: fixed; bottom: 0";
    field.focus();
  });
  // Going from 667 to 400 leaves out 267 points, as an open keyboard would. The canvas has to move
  // up by more than 200 of them to keep the field in view.
  await page.setViewportSize({ width: 375, height: 400 });
  await vi.waitFor(async () => expect(await top()).toBeLessThan(-200), { timeout: 60_000 });
  await page.mouse.move(100, 100);
  await page.mouse.down();
  await page.setViewportSize({ width: 375, height: 667 });
  // The height is back, but the button is still down. Half a second gives a premature move time to
  // show; only after the release may the canvas return to 0.
  await page.waitForTimeout(500);
  expect(await top()).toBeLessThan(-200);
  await page.mouse.up();
  await vi.waitFor(async () => expect(await top()).toBe(0), { timeout: 60_000 });
  await page.close();
});

it("is written in the syntax of 2022", () => {
  const scripts = readdirSync("dist/assets").filter((file) => file.endsWith(".js"));
  // Finds static blocks and lookbehind. `(?<=a)` and `(?<!a)` match, whereas a named group such as
  // `(?<year>` does not, because a letter follows the `<`.
  const tooNew = /\bstatic\s*\{|\(\?<[=!]/;
  expect(scripts.filter((file) => tooNew.test(readFileSync(`dist/assets/${file}`, "utf8")))).toEqual([]);
});

it("loads the remaining fonts while the music still waits for the first touch", async () => {
  createPlayer(server.game, 1004, "settled");
  const page = await browser.newPage({ viewport: { width: 150, height: 267 } });
  // The wait for the font is set up before goto() is called, so an early request is not missed.
  // Nothing ever touches the page, so the fonts cannot depend on a touch.
  await Promise.all([page.waitForRequest(/-rare\./, { timeout: 100_000 }), page.goto(`${address}?user=1004`)]);
  await page.close();
});
