/*
 * Checks the file serving over real HTTP, against a temporary folder and a port that the system
 * picks. The served folder lies inside another one that holds secret.txt, so the tests for
 * escaping paths have a real file to miss. The files are written once before the tests, which only
 * read them and so do not depend on their order.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { brotliCompressSync } from "node:zlib";
import { afterAll, beforeAll, expect, it } from "vitest";
import { serveFile } from "./files.ts";

const outside = mkdtempSync(join(tmpdir(), "files-"));
const folder = join(outside, "client");
const server = createServer((request, response) => serveFile(folder, request, request.url ?? "", response));
let address = "";

beforeAll(async () => {
  mkdirSync(folder);
  writeFileSync(join(outside, "secret.txt"), "secret");
  writeFileSync(join(folder, "index.html"), "<p>hello</p>");
  writeFileSync(join(folder, "icons.1e53d2e0@1.5x.json"), "[1, 2]");
  writeFileSync(join(folder, "icons.1e53d2e0@1.5x.json.br"), brotliCompressSync("[1, 2]"));
  // The port is known only once the server listens, so the address is put together after that.
  await new Promise<void>((resolve) => server.listen(0, resolve));
  address = `http://localhost:${(server.address() as AddressInfo).port}`;
});
afterAll(() => {
  server.close();
  rmSync(outside, { recursive: true });
});

it("sends the compressed copy to clients that accept it, and marks hashed files as immutable", async () => {
  const packed = await fetch(`${address}/icons.1e53d2e0@1.5x.json`, { headers: { "accept-encoding": "gzip, br" } });
  expect(packed.headers.get("content-encoding")).toBe("br");
  expect(packed.headers.get("cache-control")).toContain("immutable");
  // fetch unpacks the body itself, so this also shows that the compressed copy holds the same
  // content.
  expect(await packed.json()).toEqual([1, 2]);
  const plain = await fetch(`${address}/icons.1e53d2e0@1.5x.json`, { headers: { "accept-encoding": "identity" } });
  expect([plain.headers.get("content-encoding"), await plain.text()]).toEqual([null, "[1, 2]"]);
});

it("has other files revalidated, and answers 304 when they are unchanged", async () => {
  const first = await fetch(`${address}/`);
  expect([await first.text(), first.headers.get("cache-control")]).toEqual(["<p>hello</p>", "no-cache"]);
  const again = await fetch(`${address}/`, { headers: { "if-none-match": first.headers.get("etag")! } });
  expect(again.status).toBe(304);
});

// fetch resolves the first two paths to "/secret.txt" before sending. "..%2f" is no dot segment in
// a URL and arrives intact, so there the server's own decoding and normalizing is tested.
it.each(["/../secret.txt", "/%2e%2e/secret.txt", "/..%2fsecret.txt", "/missing.js"])(
  "has nothing at %s",
  async (path) => {
    const { status } = await fetch(address + path);
    expect(status).toBe(404);
  },
);
