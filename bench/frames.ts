import { readdirSync } from "node:fs";
import type { Browser } from "playwright-core";
import { createServer } from "vite";
import { middle, type Result, viewport } from "./results.ts";

interface Measured {
  title: string;
  goal: number;
  results: { ours: number; bare: number }[];
}

// Only isolated pages get a clock that is fine enough.
const headers = { "cross-origin-opener-policy": "same-origin", "cross-origin-embedder-policy": "require-corp" };

/** The script time of a frame of each scene, beside the same scene made with the bare renderer. */
export async function measureFrames(browser: Browser): Promise<Result[]> {
  const server = await createServer({ server: { port: 0, hmr: false, watch: null, headers }, logLevel: "warn" });
  await server.listen();
  const results: Result[] = [];
  const run = async <T>(call: string): Promise<T> => {
    const page = await browser.newPage({ viewport });
    page.on("pageerror", (error) => console.error(error));
    page.on("console", (message) => message.type() === "error" && console.error(message.text()));
    await page.goto(`${server.resolvedUrls?.local[0]}bench/frames/index.html`);
    const answer: T = await page.evaluate(call);
    await page.close();
    return answer;
  };
  for (const file of readdirSync("bench/scenes")) {
    const name = JSON.stringify(file.replace(".tsx", ""));
    const { title, goal, results: times } = await run<Measured>(`measure(${name})`);
    const ours = middle(times.map((time) => time.ours));
    const bare = middle(times.map((time) => time.bare));
    results.push({ title, value: ours, beside: bare, unit: "ms", goal });
  }
  const frames = middle(await run<number[]>("measureOpening()"));
  results.push({ title: "A dialog opens, after its first time", value: frames, unit: "frames", goal: 3 });
  await server.close();
  return results;
}
