/** `npm run shot -- BuildFixView board`: writes sheets with pictures of views, or of all views of a folder in `test`. */
import { mkdirSync } from "node:fs";
import { resolve } from "node:path";
import { createServer } from "vite";
import { launchBrowser } from "../browser.ts";
import { textTables } from "../textTables.ts";
import type { WayEntry } from "./bridge.ts";
import { Camera } from "./Camera.ts";
import { type Shot, screens, viewsPerSheet, writeSheet } from "./sheets.ts";
import { serveSite } from "./site.ts";

const folder = resolve(".cache/shots");
const names = process.argv.slice(2);

/** A name is a view's, a folder's ("town", "games/slingshot") or a file's ("town/harbour" for `harbour.views.ts`). */
function choose(ways: WayEntry[], name: string) {
  const found = ways.filter(
    ({ view, file }) => view === name || ["/", "."].some((end) => file.startsWith(`/test/${name}${end}`)),
  );
  if (!found.length) throw new Error(`No views.ts in "test" has a way to "${name}".`);
  return found;
}

async function shoot(cameras: Camera[], way: WayEntry): Promise<Shot> {
  const taken = await Promise.all(cameras.map((camera) => camera.take(way)));
  for (const problem of new Set(taken.flatMap(({ problems }) => problems))) {
    console.log(`${way.title}: ${problem}`);
    process.exitCode = 1;
  }
  return { title: way.title, pictures: taken.map(({ picture }) => picture) };
}

if (!names.length) {
  console.error("Name views or features: npm run shot -- BuildFixView board");
  process.exit(1);
}

const modules = await createServer({
  configFile: false,
  logLevel: "error",
  publicDir: false,
  plugins: [textTables()],
  optimizeDeps: { noDiscovery: true },
  server: { middlewareMode: true, ws: false, watch: null },
});
const site = await serveSite();
const browser = await launchBrowser();
const cameras = screens.map((screen) => new Camera(screen, modules));
try {
  const [known = []] = await Promise.all(cameras.map((camera) => camera.load(browser, site.address)));
  const ways = names.flatMap((name) => choose(known, name));
  await Promise.all(cameras.map((camera) => camera.start()));
  mkdirSync(folder, { recursive: true });
  for (let sheet = 1; ways.length; sheet++) {
    const shots: Shot[] = [];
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
