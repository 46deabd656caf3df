/** Takes a picture of the running game: `npx tsx test/shot.ts <address> <file> [width] [height] [wait ms]`. */
import { launchBrowser } from "../tools/browser.ts";

const [address = "http://localhost:8080", file = "shot.png", width = "750", height = "1334", wait = "2500"] =
  process.argv.slice(2);
const browser = await launchBrowser();
const page = await browser.newPage({ viewport: { width: Number(width), height: Number(height) } });
page.on("console", (message) => console.log(message.type(), message.text()));
page.on("pageerror", (error) => console.log("error", error));
await page.goto(address);
await page.waitForTimeout(Number(wait));
await page.screenshot({ path: file });
await browser.close();
