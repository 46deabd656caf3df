/** Measures the game in a real browser and prints it beside its goals: `npm run bench [scene …]`. */
import { readdirSync } from "node:fs";
import { createServer } from "vite";
import { launchBrowser } from "../tools/browser.ts";

const wanted = process.argv.slice(2);
const scenes = readdirSync("bench/scenes").map((file) => file.replace(".tsx", ""));
const middle = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1]!;

// Only isolated pages get a clock that is fine enough.
const headers = { "cross-origin-opener-policy": "same-origin", "cross-origin-embedder-policy": "require-corp" };
const server = await createServer({ server: { port: 0, hmr: false, watch: null, headers }, logLevel: "warn" });
await server.listen();
const browser = await launchBrowser();
const page = await browser.newPage({ viewport: { width: 150, height: 267 } });
page.on("pageerror", (error) => console.error(error));
for (const scene of scenes) {
  if (wanted.length && !wanted.includes(scene)) continue;
  await page.goto(`${server.resolvedUrls?.local[0]}bench/frames.html`);
  const { title, goal, results } = await page.evaluate(`measure(${JSON.stringify(scene)})`);
  
  const ours = middle(results.map(({ ours }) => ours));
  const bare = middle(results.map(({ bare }) => bare));
  console.log(title, goal, ours / bare, ours, bare);
}
await browser.close();
await server.close();
