import { basename } from "node:path";
import { expect } from "vitest";
import type { Path } from "#core/net/wire.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { host } from "#engine";

/**
 * How a request can fail. The server never sees it when it is "refused" (an error code), gets a "status" (HTTP 502) or
 * is "unsent". It has acted when the reply is "rubbish" (no JSON) or "lost".
 */
export const failures = ["refused", "status", "unsent", "rubbish", "lost"] as const;
export type Failure = (typeof failures)[number];

export interface SentRequest {
  path: string;
  /** "GET" only reads. */
  method: string;
  params: Record<string, string>;
  /** Whether the server has carried it out. */
  isDone: boolean;
}

/**
 * `LOSSES=0.1 npx vitest run test` loses every tenth reply. Without that setting a quarter of the test files play so,
 * always the same ones.
 */
function lossesOf(file: string): number {
  if (process.env.LOSSES) return Number(process.env.LOSSES);
  const sum = [...basename(file)].reduce((total, letter) => total + letter.charCodeAt(0), 0);
  return sum % 4 ? 0 : 0.1;
}

const noFailure = (_path: string): Failure | undefined => undefined;

const noConnection = () => new TypeError("fetch failed");

/** Stands between the client and the server: records requests, and lets some of them fail, with all their repeats. */
export class Network {
  readonly requests: SentRequest[] = [];
  /** Decides for the requests that have no failure planned. */
  chooseFailure = noFailure;
  /** The share of attempts whose reply is lost although the server has acted. The client's repeats should make up for it. */
  losses = lossesOf(expect.getState().testPath ?? "");
  /** May change the text of a reply, or of a push, on its way to the client. */
  changeReply = (text: string, _path: string) => text;
  changePush = (text: string) => text;
  private planned = new Map<string, Failure[]>();
  /** Of the request that was sent last. A repeat has the same number, and fails likewise. */
  private last: { number?: string; sent?: SentRequest; failure?: Failure } = {};
  private attempts = 0;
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

  private get mayFail() {
    const isPlanned = [...this.planned.values()].some(({ length }) => length);
    return isPlanned || Boolean(this.last.failure) || this.chooseFailure !== noFailure;
  }

  private async fetch(address: string, init?: RequestInit): Promise<Response> {
    const { pathname: path, search } = new URL(address, "http://localhost");
    const params = Object.fromEntries(new URLSearchParams(typeof init?.body === "string" ? init.body : search));
    if (path === ServerMsg.user_send_ahead) {
      // The server must not carry out what is refused here.
      if (this.mayFail) throw noConnection();
      return this.bypass(address, init);
    }
    const { number } = params;
    if (!number || number !== this.last.number) {
      const sent = { path, method: init?.method ?? "GET", params, isDone: false };
      this.requests.push(sent);
      this.last = { number, sent, failure: this.planned.get(path)?.shift() ?? this.chooseFailure(path) };
    }
    const { failure, sent } = this.last;
    if (failure === "refused") return Response.json({ errcode: 100, errmsg: "no" });
    if (failure === "status") return new Response("Bad Gateway", { status: 502 });
    if (failure === "unsent") throw noConnection();
    const reply = await this.bypass(address, init);
    const text = await reply.text();
    if (sent) sent.isDone = text.startsWith('{"errcode":0,');
    const isLost = !failure && number && this.losses && ++this.attempts % Math.round(1 / this.losses) === 0;
    if (isLost) throw noConnection();
    if (!failure) return new Response(this.changeReply(text, path), { status: reply.status });
    if (failure === "lost") throw noConnection();
    return new Response("<html>Please log in to the hotel's network</html>");
  }
}
