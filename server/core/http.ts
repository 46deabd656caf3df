import type { IncomingMessage, ServerResponse } from "node:http";
import { gzipSync } from "node:zlib";

const longestBody = 256 * 1024;

/** A request's parameters, from the POST body or the query; null when the body is too long. */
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

const isLocalUrl = (url: string) =>
  URL.canParse(url) && /^(localhost|127\.0\.0\.1|\[::1\])$/.test(new URL(url).hostname);

/**
 * Whether a request comes from this machine, and not from a foreign page in its browser. The Host header gives away a
 * foreign domain that has been pointed at this machine.
 */
export function isLocal({ socket, headers }: IncomingMessage): boolean {
  const { host, origin, referer } = headers;
  return (
    /^(::1$|(::ffff:)?127\.)/.test(socket.remoteAddress ?? "") &&
    [`http://${host}`, origin, referer].every((url) => url === undefined || isLocalUrl(url)) &&
    headers["sec-fetch-site"] !== "cross-site"
  );
}

/** Allows cross-origin requests from other ports of the same host only. */
export function allowNeighbour({ headers }: IncomingMessage, response: ServerResponse) {
  const { origin = "", host } = headers;
  if (!URL.canParse(origin) || new URL(origin).hostname !== new URL(`http://${host}`).hostname) return;
  response.setHeader("access-control-allow-origin", origin);
  response.setHeader("access-control-allow-headers", headers["access-control-request-headers"] ?? "");
}
