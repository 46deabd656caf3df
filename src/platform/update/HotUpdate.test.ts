/*
 * Runs the whole update against a real local HTTP server and a real temporary folder, with the
 * engine's clock stepped by hand. `publish` makes a manifest, `serve` puts it and the files on the
 * server, and `start` plays one launch of the app. The folder outlives a launch, so several calls
 * of `start` in a test act as successive launches on one device. Results are read from the
 * installed files, the restart count and the list of requested paths.
 */
import { createHash } from "node:crypto";
import { existsSync, mkdirSync, mkdtempSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from "node:fs";
import { createServer, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { afterAll, afterEach, beforeAll, beforeEach, expect, it, vi } from "vitest";
import * as logs from "#core/net/logs.ts";
import { i18n } from "#core/text/i18n.ts";
import { clock } from "#engine";
import { writeManifests } from "../../../tools/manifests.ts";
import type { ShellFiles } from "../host/AppShell.ts";
import { ShellStandIn } from "../host/standIn/ShellStandIn.ts";
import { HotUpdate } from "./HotUpdate.ts";

const md5 = (content: string | Buffer) => createHash("md5").update(content).digest("hex");

/** A version as the update server has it. */
function publish(version: string, files: Record<string, string>, packageUrl = "https://update.test/") {
  // The size counts characters but is compared with bytes on the disk, so contents passed here
  // must be ASCII.
  const assets = Object.fromEntries(
    Object.entries(files).map(([path, content]) => [path, { md5: md5(content), size: content.length }]),
  );
  return { version, packageUrl, assets };
}

const old = publish("1.2", { "main.js": "old", "art/sea.webp": "sea", "art/town.webp": "town" });
/**
 * Against `old`, main.js is changed, the sea is the same, the boat is new and the town is gone.
 * The space in the boat's name needs encoding in the address.
 */
const next = { "main.js": "new", "art/sea.webp": "sea", "art/boat 1.webp": "boat" };

/** The update server's responses by path; a missing path is not found, and null never responds. */
let served: Record<string, string | null>;
let asked: string[];
const endless = "more and more";
const open = new Set<ServerResponse>();
const server = createServer((request, response) => {
  // Decoded, so that `served` and `asked` hold plain paths, such as one with a space.
  const path = decodeURI(request.url!.slice(1));
  asked.push(path);
  const content = served[path];
  // The response is kept so that it can be destroyed after the test; nothing else would end it.
  if (content === null) open.add(response);
  else if (content === endless) {
    const flow = setInterval(() => response.write(endless), 5);
    response.on("close", () => clearInterval(flow));
  } else response.writeHead(content === undefined ? 404 : 200).end(content);
});

/**
 * Passing `files` that differ from the project's makes the server break the promises of its own
 * manifest.
 */
function serve(project: ReturnType<typeof publish>, files: Record<string, string | null> = next) {
  const entries = Object.entries(files).map(([path, content]) => [`${project.version}/${path}`, content]);
  served = {
    "version.manifest": JSON.stringify({ version: project.version }),
    "project.manifest": JSON.stringify(project),
    ...Object.fromEntries(entries),
  };
}

/** The device: its folder, and the app's own files in another. */
let folder: string;
let packaged: unknown;
let restarts: number;

const read = (path: string) => (existsSync(path) ? readFileSync(path, "utf8") : null);
const make = (path: string, content: string | Buffer) => {
  mkdirSync(dirname(path), { recursive: true });
  writeFileSync(path, content);
};

const device = (): ShellFiles => ({
  writablePath: `${folder}/`,
  searchPaths: ["app/"],
  readPackaged: () => JSON.stringify(packaged),
  read,
  write: make,
  // The -1 matters: the update takes any size from 0 up as a file that exists.
  size: (path) => (existsSync(path) ? statSync(path).size : -1),
  hash: async (path) => md5(readFileSync(path)),
  move(from, to) {
    mkdirSync(dirname(to), { recursive: true });
    renameSync(from, to);
  },
  remove: (path) => rmSync(path, { recursive: true, force: true }),
  async download(address, path, onProgress, signal) {
    const reply = await fetch(address, { signal });
    // `fetch` resolves for a 404 too, so the failure has to be thrown.
    if (!reply.ok) throw new Error(String(reply.status));
    let data = Buffer.alloc(0);
    for await (const piece of reply.body!) {
      data = Buffer.concat([data, piece]);
      // Reports the sum so far, not the piece, because the update compares it with the file's full
      // size.
      onProgress(data.length);
    }
    // Written only after the last piece, so an aborted download leaves no file behind.
    make(path, data);
  },
});

/** Starts the app once; returns whether the game restarts. */
async function start() {
  // Emptied at each launch: expectations on `asked` concern the latest one alone.
  asked = [];
  const files = device();
  const person = { watch() {}, share() {}, answer() {}, allow() {}, leave: () => void restarts++ };
  const screen = { status: "", percent: 0 };
  const shell = new ShellStandIn(person, "Android", files);
  let result: boolean | null = null;
  const update = new HotUpdate(shell, files, "https://update.test/", screen);
  // Like the app, goes on to the update only if no outdated files were dropped.
  Promise.resolve(update.dropOutdated() || update.run()).then((value) => {
    result = value;
  });
  // Real time and game time advance together: 2 ms let the network answer, 40 ms bring the
  // timeouts nearer. The limit of 2000 steps is 80 seconds of game time, enough for 30 seconds of
  // silence or three manifest timeouts of 9 seconds.
  for (let steps = 0; result === null; steps++) {
    if (steps > 2000) throw new Error(`The start hangs at "${screen.status}"`);
    await new Promise((resolve) => setTimeout(resolve, 2));
    clock.step(40);
  }
  return { result, files, screen };
}

const stored = (path: string) => read(join(folder, "update_assets", path));

beforeAll(async () => {
  await i18n.init("zh");
  await new Promise<void>((resolve) => server.listen(0, resolve));
  const local = `http://localhost:${(server.address() as AddressInfo).port}/`;
  // The real function is taken before the stub replaces it; otherwise the stub would call itself.
  const { fetch } = globalThis;
  vi.stubGlobal("fetch", (address: string, options?: RequestInit) =>
    fetch(address.replace("https://update.test/", local), options),
  );
  vi.spyOn(logs, "errorLogNew").mockReturnValue();
});
afterAll(() => {
  // `close` alone does not cut off connections with a request still in progress.
  server.closeAllConnections();
  server.close();
});
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "update-"));
  packaged = old;
  restarts = 0;
});
afterEach(() => {
  for (const response of open) response.destroy();
  open.clear();
  rmSync(folder, { recursive: true });
});

it("downloads the changed files, restarts, and then finds nothing to update", async () => {
  // "1.2.0" has to count as newer than the packaged "1.2" for this update to happen.
  serve(publish("1.2.0", next));
  const { result, files, screen } = await start();
  expect([result, restarts]).toEqual([true, 1]);
  expect(asked.sort()).toEqual(["1.2.0/art/boat 1.webp", "1.2.0/main.js", "project.manifest", "version.manifest"]);
  // The sea is unchanged, so it is neither requested nor stored; the game still finds it through
  // the second search path.
  expect([stored("main.js"), stored("art/boat 1.webp"), stored("art/sea.webp")]).toEqual(["new", "boat", null]);
  expect(files.searchPaths).toEqual([`${folder}/update_assets/`, "app/"]);
  // The two files have 3 + 4 = 7 bytes, and sizes are rounded up to whole K.
  expect([screen.status, screen.percent]).toEqual(["正在下载(1K/1K)", 100]);

  expect((await start()).result).toBe(false);
  expect(asked).toEqual(["version.manifest"]);
});

const version = "1.3";
/**
 * From the staging folder, two steps up lead out of the device's folder.
 */
const evil = { ...next, "../../main.js": "evil" };

// The count shows where the update gives up. A bad manifest is asked for three times, so a bad
// project makes 1 + 3 = 4. With good manifests, one sound file and three tries at the other make 2
// + 1 + 3 = 6. A silent file is asked for once, because the long silence ends the whole update: 2
// + 2 = 4.
it.each<[string, () => void, requests: number]>([
  ["is down", () => (served = {}), 3],
  ["answers rubbish", () => (served = { "version.manifest": "<html>" }), 3],
  ["answers rubbish to the second question", () => (served = { "version.manifest": `{"version":"${version}"}` }), 4],
  ["has nothing newer", () => serve(publish("1.1.9", next)), 1],
  ["names a file outside of the folder", () => serve(publish(version, evil), evil), 4],
  ["names an unsafe address", () => serve(publish(version, next, "http://update.test/")), 4],
  ["lacks a file", () => serve(publish(version, next), { "main.js": "new" }), 6],
  ["has a file of another size", () => serve(publish(version, next), { ...next, "main.js": "newer" }), 6],
  ["has a file of another content", () => serve(publish(version, next), { ...next, "main.js": "bad" }), 6],
  ["never ends a file", () => serve(publish(version, next), { ...next, "main.js": endless }), 6],
  ["never ends a manifest", () => (served = { "version.manifest": endless }), 3],
  ["falls silent", () => serve(publish(version, next), { ...next, "main.js": null }), 4],
])("starts the old game when the update server %s", async (_name, prepare, requests) => {
  prepare();
  expect((await start()).result).toBe(false);
  expect([restarts, stored("main.js")]).toEqual([0, null]);
  expect(asked.length).toBe(requests);
});

it("resumes an interrupted update with the valid files, and none from another version", async () => {
  // The boat arrives and stays in the staging folder, while main.js never does.
  serve(publish("1.3", next), { ...next, "main.js": null });
  await start();
  // "ship" is as long as "boat", so only the hash can tell that the staged file belongs to another
  // version.
  serve(publish("1.4", { ...next, "art/boat 1.webp": "ship" }), { ...next, "art/boat 1.webp": "ship" });
  served["1.4/main.js"] = null;
  await start();
  expect(asked).toContain("1.4/art/boat 1.webp");

  served["1.4/main.js"] = "new";
  expect((await start()).result).toBe(true);
  // The boat staged by the second launch is valid now and is not fetched again.
  expect(asked).not.toContain("1.4/art/boat 1.webp");
  expect([stored("main.js"), stored("art/boat 1.webp")]).toEqual(["new", "ship"]);
});

it("drops downloaded files after a store update of the app", async () => {
  serve(publish("1.3", next));
  await start();
  // The app's own version is now above the downloaded 1.3, which makes the downloads obsolete.
  packaged = publish("1.4", { "main.js": "from the store" });
  served = {};
  // The first launch has restarted once already; only the restart after the deletion is to count.
  restarts = 0;
  await start();
  expect([stored("main.js"), restarts]).toEqual([null, 1]);
  expect((await start()).result).toBe(false);
});

it("never overwrites a file that an interrupted update has installed with an unverified one", async () => {
  // An installed file without a project.manifest beside it is what an update leaves when it breaks
  // off before its last write.
  make(join(folder, "update_assets/main.js"), "new");
  // As long as "new", so the size check passes and the hash must reject it. Left in place, it
  // would be moved over the good file.
  make(join(folder, "update_assets_temp/main.js"), "bad");
  serve(publish("1.3", next));
  expect((await start()).result).toBe(true);
  expect(stored("main.js")).toBe("new");
});

it("accepts the build's manifests, and deletes files that the game no longer has", async () => {
  const release = (version: string, files: Record<string, string>) => {
    const built = join(folder, version);
    for (const [path, content] of Object.entries(files)) make(join(built, path), content);
    writeManifests(built, version, "https://update.test/");
    serve(JSON.parse(read(join(built, "project.manifest"))!), files);
    // Replaces the version manifest that `serve` made, so that both manifests come from the build.
    served["version.manifest"] = read(join(built, "version.manifest"));
  };
  // The character takes three bytes in UTF-8, so a manifest that counted characters would fail the
  // size check.
  release("1.3", { "assets/game-a.js": "一", "assets/game-a.js.br": "packed" });
  await start();
  // The packed twin is not installed, although the server has it: the build's manifest does not
  // list it.
  expect([stored("assets/game-a.js"), stored("assets/game-a.js.br")]).toEqual(["一", null]);
  release("1.4", { "assets/game-b.js": "二" });
  await start();
  expect([stored("assets/game-a.js"), stored("assets/game-b.js")]).toEqual([null, "二"]);
});
