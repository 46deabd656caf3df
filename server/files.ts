import { createReadStream, statSync } from "node:fs";
import type { ServerResponse } from "node:http";
import { extname, join, normalize } from "node:path";
import { pipeline } from "node:stream";

const types: Record<string, string> = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript",
  ".css": "text/css",
  ".json": "application/json",
  ".webp": "image/webp",
  ".png": "image/png",
  ".woff2": "font/woff2",
  ".mp3": "audio/mpeg",
};

/** Answers with a file of the built client; a path never leaves its folder. */
export function serveFile(folder: string | undefined, path: string, response: ServerResponse) {
  const file =
    folder && join(folder, normalize(`/${decodeURIComponent(path)}`), path.endsWith("/") ? "index.html" : "");
  if (!file || !statSync(file, { throwIfNoEntry: false })?.isFile()) {
    response.writeHead(404).end();
    return;
  }
  response.setHeader("content-type", types[extname(file)] ?? "application/octet-stream");
  // A file that goes away meanwhile, or a browser that does, ends this answer only.
  pipeline(createReadStream(file), response, () => {});
}
