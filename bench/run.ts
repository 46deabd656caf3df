/** Measures the game in a real browser beside its goals: `npm run bench`, or only a part with "frames" or "start". */
import { launchBrowser } from "../tools/browser.ts";
import { measureFrames } from "./frames.ts";
import { report } from "./results.ts";
import { measureStart } from "./start.ts";

const measures = { frames: measureFrames, start: measureStart };
const wanted = process.argv.slice(2);

const browser = await launchBrowser();
for (const [name, measure] of Object.entries(measures)) {
  if (wanted.length && !wanted.includes(name)) continue;
  for (const result of await measure(browser)) if (!report(result)) process.exitCode = 1;
}
await browser.close();
