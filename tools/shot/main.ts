/** `npm run shot -- BuildFixView board`: writes sheets with pictures of views, or of all views of a folder in `test`. */
import { mkdirSync } from "node:fs";
import { resolve } from "node:path";
import { launchBrowser } from "../browser.ts";
import type { TakeShot, WayEntry } from "./bridge.ts";
import { chooseWays, GamePage, openModules } from "./GamePage.ts";
import { type Shot, screens, viewsPerSheet, writeSheet } from "./sheets.ts";
import { serveSite } from "./site.ts";

/**
 * This exists only in the browser, where page.ts puts it on the window; the callback that names it
 * below is run there.
 */
declare const takeShot: TakeShot;

const folder = resolve(".cache/shots");
const names = process.argv.slice(2);

async function shoot(cameras: GamePage[], way: WayEntry): Promise<Shot> {
  const taken = await Promise.all(cameras.map((camera) => camera.follow(way, (way) => takeShot(way))));
  // The set prints a problem that both screens share once. It fails the command, but the remaining
  // views are still shot.
  for (const problem of new Set(taken.flatMap(({ problems }) => problems))) {
    console.log(`${way.title}: ${problem}`);
    process.exitCode = 1;
  }
  // The picture is a data URL, and only what follows its first comma is base64.
  const pictures = taken.map(({ picture }) => Buffer.from(picture.slice(picture.indexOf(",") + 1), "base64"));
  return { title: way.title, pictures };
}

if (!names.length) {
  console.error("Name views or features: npm run shot -- BuildFixView board");
  process.exit(1);
}

const modules = await openModules();
const site = await serveSite("tools/shot/page.ts");
const browser = await launchBrowser();
const cameras = screens.map((screen) => new GamePage(screen, modules));
try {
  // Every camera loads the same page, so the list of the first one serves for all.
  const [known = []] = await Promise.all(cameras.map((camera) => camera.load(browser, site.address)));
  // An unknown name throws here, before the games start.
  const ways = names.flatMap((name) => chooseWays(known, name));
  await Promise.all(cameras.map((camera) => camera.start()));
  mkdirSync(folder, { recursive: true });
  // Each round removes its ways from the list: nine ways make sheets of four, four and one.
  for (let sheet = 1; ways.length; sheet++) {
    const shots: Shot[] = [];
    // One way at a time, since a camera holds the way that it is following as its state.
    for (const way of ways.splice(0, viewsPerSheet)) shots.push(await shoot(cameras, way));
    const file = resolve(folder, `${names[0]!.replaceAll("/", "-")}-${sheet}.png`);
    await writeSheet(file, shots);
    console.log(`${file}  ${shots.map(({ title }) => title).join(", ")}`);
  }
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
} finally {
  await browser.close();
  await Promise.all([...cameras, modules, site].map((part) => part.close()));
}
