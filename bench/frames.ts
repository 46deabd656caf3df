import { readdirSync } from "node:fs";
import type { Browser } from "playwright-core";
import { createServer } from "vite";
import type { ChatTimes } from "./frames/chat.tsx";
import { middle, type Result, viewport } from "./results.ts";

interface Measured {
  title: string;
  goal: number;
  isDifference?: boolean;
  results: { ours: number; bare: number }[];
}

// Only isolated pages get a clock that is fine enough.
const headers = { "cross-origin-opener-policy": "same-origin", "cross-origin-embedder-policy": "require-corp" };

/** Serves the bench's page; `run` evaluates a call in a fresh copy of it. */
async function servePage(browser: Browser) {
  const server = await createServer({ server: { port: 0, hmr: false, watch: null, headers }, logLevel: "warn" });
  await server.listen();
  const run = async <T>(call: string): Promise<T> => {
    const page = await browser.newPage({ viewport });
    page.on("pageerror", (error) => console.error(error));
    page.on("console", (message) => message.type() === "error" && console.error(message.text()));
    await page.goto(`${server.resolvedUrls?.local[0]}bench/frames/index.html`);
    const answer: T = await page.evaluate(call);
    await page.close();
    return answer;
  };
  return { server, run };
}

/** The script time of a frame of each scene, beside the same scene made with the bare renderer. */
export async function measureFrames(browser: Browser): Promise<Result[]> {
  const { server, run } = await servePage(browser);
  const results: Result[] = [];
  for (const file of readdirSync("bench/scenes")) {
    const name = JSON.stringify(file.replace(".tsx", ""));
    const { results: times, ...scene } = await run<Measured>(`measure(${name})`);
    const ours = middle(times.map((time) => time.ours));
    const bare = middle(times.map((time) => time.bare));
    results.push({ ...scene, value: ours, beside: bare, unit: "ms" });
  }
  const frames = middle(await run<number[]>("measureOpening()"));
  results.push({ title: "A dialog opens, after its first time", value: frames, unit: "frames", goal: 3 });
  await server.close();
  return results;
}

/** The script time of a channel of 1,000 messages, beside that of one of 20. */
export async function measureChat(browser: Browser): Promise<Result[]> {
  const { server, run } = await servePage(browser);
  const { opening, scrolling, throughAll } = await run<ChatTimes>("measureChat()");
  await server.close();
  // Only some frames fill a row, and the median would hide them.
  const mean = (times: number[]) => times.reduce((sum, time) => sum + time) / times.length;
  const common = { unit: "ms", goal: 1.5 };
  return [
    { ...common, title: "1,000 messages open, beside 20", value: middle(opening.long), beside: middle(opening.short) },
    { ...common, title: "A frame of scrolling them", value: mean(scrolling.long), beside: mean(scrolling.short) },
    { title: "A frame of a flick through all 1,000", value: mean(throughAll), unit: "ms", goal: 4 },
  ];
}
