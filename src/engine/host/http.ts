import { clock } from "../time/clock.ts";
import { track } from "./host.ts";

export interface HttpRequest {
  method: "GET" | "POST";
  address: string;
  headers: Record<string, string>;
  body?: string;
  timeoutMs: number;
}

/** The outcome of a request. */
export type HttpEnding =
  | { kind: "load"; status: number; body: string }
  | { kind: "error"; error: unknown }
  | { kind: "abort" }
  | { kind: "timeout" };

/** Browsers refuse a `keepalive` request whose body is longer than 64 KB, as a store's receipt may be. */
const longestKept = 60_000;

/** Sends a request and reports exactly one outcome. Returns a function that aborts it. */
export function sendRequest(request: HttpRequest, onEnd: (ending: HttpEnding) => void): () => void {
  const stop = new AbortController();
  let open = true;
  const timer = clock.after(request.timeoutMs, () => finish({ kind: "timeout" }));

  function finish(ending: HttpEnding) {
    if (!open) return;
    open = false;
    clock.cancel(timer);
    if (ending.kind === "timeout" || ending.kind === "abort") stop.abort();
    onEnd(ending);
  }

  const { method, address, headers, body } = request;
  // What is sent as the player leaves still goes out when that closes the page.
  const keepalive = Boolean(globalThis.document?.hidden) && (body?.length ?? 0) <= longestKept;
  track(
    fetch(address, { method, headers, body, keepalive, signal: stop.signal }).then(async (reply) => ({
      status: reply.status,
      body: await reply.text(),
    })),
  ).then(
    (reply) => finish({ kind: "load", ...reply }),
    (error) => finish({ kind: "error", error }),
  );
  return () => finish({ kind: "abort" });
}
