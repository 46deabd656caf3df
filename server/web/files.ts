import { createReadStream, type Stats, statSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import { extname, join, posix } from "node:path";
import { pipeline } from "node:stream";

const types: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript",
  ".css": "text/css",
  ".json": "application/json",
  ".txt": "text/plain; charset=utf-8",
  ".webp": "image/webp",
  ".png": "image/png",
  ".woff2": "font/woff2",
  ".mp3": "audio/mpeg",
};

/** Files with a content hash in their name never change: "game-B1m9xbLF.js", "icons-0.1e53d2e0@1.5x.webp". */
const isLasting = (path: string) => /^\/assets\/|\.[\da-f]{8}(@[\d.]+x)?\.\w+$/.test(path);

/** Precompressed copies that the build writes beside a file, in order of preference. */
const packings = { br: ".br", gzip: ".gz" };

const statOf = (file: string): Stats | null => {
  const stats = statSync(file, { throwIfNoEntry: false });
  return stats?.isFile() ? stats : null;
};

/** Serves a file of the built client; paths cannot escape its folder. */
export function serveFile(
  folder: string | undefined,
  request: IncomingMessage,
  path: string,
  response: ServerResponse,
) {
  // Windows treats a backslash as a path separator.
  const asked = posix.normalize(`/${decodeURIComponent(path).replaceAll("\\", "/")}`);
  const file = folder && join(folder, asked.endsWith("/") ? `${asked}index.html` : asked);
  const stats = file ? statOf(file) : null;
  if (!file || !stats) {
    response.writeHead(404).end();
    return;
  }
  const tag = `"${stats.size.toString(36)}-${Math.round(stats.mtimeMs).toString(36)}"`;
  response.setHeader("etag", tag);
  response.setHeader("cache-control", isLasting(asked) ? "public, max-age=31536000, immutable" : "no-cache");
  if (request.headers["if-none-match"] === tag) {
    response.writeHead(304).end();
    return;
  }
  const accepted = String(request.headers["accept-encoding"] ?? "");
  const packed = Object.entries(packings).find(([name, ending]) => accepted.includes(name) && statOf(file + ending));
  response.setHeader("vary", "accept-encoding");
  if (packed) response.setHeader("content-encoding", packed[0]);
  const sent = packed ? file + packed[1] : file;
  response.setHeader("content-length", statOf(sent)?.size ?? 0);
  response.setHeader("content-type", types[extname(file)] ?? "application/octet-stream");
  // A deleted file or a closed connection ends only this response.
  pipeline(createReadStream(sent), response, () => {});
}
