import type { IncomingMessage, ServerResponse } from "node:http";
import { gzipSync } from "node:zlib";

const longestBody = 256 * 1024;

/** The parameters of a request, wherever its method puts them; null when there are too many. */
export async function readParams(request: IncomingMessage, query: URLSearchParams): Promise<URLSearchParams | null> {
  if (request.method !== "POST") return query;
  const chunks: Buffer[] = [];
  let length = 0;
  for await (const chunk of request) {
    length += chunk.length;
    if (length > longestBody) return null;
    chunks.push(chunk);
  }
  return new URLSearchParams(Buffer.concat(chunks).toString());
}

/** Replies below this size travel in one packet anyway. */
const smallest = 1400;

export function sendJson(request: IncomingMessage, response: ServerResponse, reply: object) {
  const text = JSON.stringify(reply);
  const isPacked = text.length > smallest && String(request.headers["accept-encoding"]).includes("gzip");
  response.setHeader("content-type", "application/json; charset=utf-8");
  if (isPacked) response.setHeader("content-encoding", "gzip");
  response.end(isPacked ? gzipSync(text) : text);
}

/** A client on another port of this machine may ask too; pages from elsewhere are told nothing. */
export function allowNeighbour({ headers }: IncomingMessage, response: ServerResponse) {
  const { origin = "", host } = headers;
  if (!URL.canParse(origin) || new URL(origin).hostname !== new URL(`http://${host}`).hostname) return;
  response.setHeader("access-control-allow-origin", origin);
  response.setHeader("access-control-allow-headers", headers["access-control-request-headers"] ?? "");
}
