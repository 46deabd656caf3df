import type { IncomingMessage } from "node:http";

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
