/**
 * Measures the game beside its goals: `npm run bench`, or only a part with "frames", "chat", "start", "turns" or "views".
 * Further names choose views, as for `npm run shot`.
 */
import type { Browser } from "playwright-core";
import { launchBrowser } from "../tools/browser.ts";
import { measureChat, measureFrames } from "./frames.ts";
import { type Result, report } from "./results.ts";
import { measureStart } from "./start.ts";
import { measureTurns } from "./turns.ts";
import { measureViews } from "./views.ts";

const inBrowser = (measure: (browser: Browser) => Promise<Result[]>) => async () => {
  const browser = await launchBrowser();
  return measure(browser).finally(() => browser.close());
};

const wanted = process.argv.slice(2);
const measures: Record<string, () => Result[] | Promise<Result[]>> = {
  frames: inBrowser(measureFrames),
  chat: inBrowser(measureChat),
  start: inBrowser(measureStart),
  turns: measureTurns,
  views: inBrowser((browser) =>
    measureViews(
      browser,
      wanted.filter((name) => !(name in measures)),
    ),
  ),
};

for (const [name, measure] of Object.entries(measures)) {
  if (wanted.length && !wanted.includes(name)) continue;
  for (const result of await measure()) if (!report(result)) process.exitCode = 1;
}
