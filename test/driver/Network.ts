import type { Path } from "#core/net/wire.ts";
import { host } from "#engine";

/**
 * How a request can fail. The server never sees it when it is "refused" (an error code), gets a "status" (HTTP 502) or
 * is "unsent". It has acted when the reply is "rubbish" (no JSON) or "lost".
 */
export const failures = ["refused", "status", "unsent", "rubbish", "lost"] as const;
export type Failure = (typeof failures)[number];

export interface SentRequest {
  path: string;
  params: Record<string, string>;
}

const noConnection = () => new TypeError("fetch failed");

/** Stands between the client and the server: records requests, and lets some of them fail. */
export class Network {
  readonly requests: SentRequest[] = [];
  /** Decides for the requests that have no failure planned. */
  chooseFailure: (path: string) => Failure | undefined = () => undefined;
  /** May change the text of a reply, or of a push, on its way to the client. */
  changeReply = (text: string, _path: string) => text;
  changePush = (text: string) => text;
  private planned = new Map<string, Failure[]>();
  private send = globalThis.fetch;
  private openSocket = host.openSocket;

  install() {
    this.send = globalThis.fetch;
    globalThis.fetch = (address, init) => this.fetch(String(address), init);
    this.openSocket = host.openSocket;
    host.openSocket = (address, events) =>
      this.openSocket(address, { ...events, onText: (text) => events.onText(this.changePush(text)) });
  }

  uninstall() {
    host.openSocket = this.openSocket;
    globalThis.fetch = this.send;
  }

  /** Sends a request that is not the client's. */
  bypass(address: string, init?: RequestInit) {
    return this.send.call(globalThis, address, init);
  }

  plan(path: Path, next: Failure[]) {
    this.planned.set(path, [...(this.planned.get(path) ?? []), ...next]);
  }

  private async fetch(address: string, init?: RequestInit): Promise<Response> {
    const { pathname: path, search } = new URL(address, "http://localhost");
    const params = Object.fromEntries(new URLSearchParams(typeof init?.body === "string" ? init.body : search));
    this.requests.push({ path, params });
    const failure = this.planned.get(path)?.shift() ?? this.chooseFailure(path);
    if (failure === "refused") return Response.json({ errcode: 100, errmsg: "no" });
    if (failure === "status") return new Response("Bad Gateway", { status: 502 });
    if (failure === "unsent") throw noConnection();
    const reply = await this.bypass(address, init);
    const text = await reply.text();
    if (!failure) return new Response(this.changeReply(text, path), { status: reply.status });
    if (failure === "lost") throw noConnection();
    return new Response("<html>Please log in to the hotel's network</html>");
  }
}
