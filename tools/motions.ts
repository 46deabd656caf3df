/** Draws moments of skeletons, named like "spine/person", into .cache/art/motions.png; without a name, of all. */
import { readFileSync } from "node:fs";
import { createServer } from "vite";
import { launchBrowser } from "./browser.ts";

const all = Object.keys(JSON.parse(readFileSync("assets/skeletons.json", "utf8")));
const wanted = process.argv.slice(2);
/**
 * A word may match anywhere in a path, so one word can choose several skeletons. The order is that
 * of the JSON file, not of the arguments.
 */
const paths = wanted.length ? all.filter((path) => wanted.some((word) => path.includes(word))) : all;
const file = ".cache/art/motions.png";

/**
 * With port 0 the system picks a free port, so the address below can be read only after listen().
 */
const server = await createServer({ server: { port: 0, hmr: false, watch: null }, logLevel: "warn" });
await server.listen();
const browser = await launchBrowser();
const page = await browser.newPage({ viewport: { width: 750, height: 1800 }, deviceScaleFactor: 2 });
page.on("pageerror", (error) => console.error(error));
const query = paths.map((path) => `path=${encodeURIComponent(path)}`).join("&");
await page.goto(`${server.resolvedUrls?.local[0]}tools/motions/index.html?${query}`);
// The page sets this title in its last statement, so the picture waits until the last row is in
// place.
await page.waitForFunction(() => document.title === "ready");
await page.waitForTimeout(300);
await page.screenshot({ path: file });
await browser.close();
await server.close();
console.log(`${file}: ${paths.join(", ")}`);
