import { clock, faults, guard, type HttpEnding, Signal, sendRequest } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { ignoresLoading } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { i18n } from "../text/i18n.ts";
import { isTW } from "../utils/channel.ts";
import { compareVersion } from "../utils/start.ts";
import { stampArrival } from "./arrival.ts";
import { parseJson } from "./json.ts";
import type { ClientErrorReport } from "./logs.ts";
import { encodeContent, joinParams, type ParamValue } from "./params.ts";
import type { Params, Path, Reply, ServerReply } from "./wire.ts";

/** The codes that error callbacks get when a request fails; a refusal passes the server's own code. */
export enum HttpErrorType {
  unreadable = -1,
  ontimeout = 1,
  onerror = 2,
  onabort = 3,
  codeerror = 4,
}

/** How the queue shows waits and failures. It is injected, so that the queue imports no view. */
export interface RequestFeedback {
  showMask(): void;
  hideMask(): void;
  toast(text: string): void;
  /** The server no longer accepts this version of the client. */
  demandUpdate(): void;
  report(fault: ClientErrorReport): void;
}

interface Entry {
  method: "GET" | "POST";
  url: string;
  data: string;
  success?: (data: never) => void;
  error?: (code: number) => void;
}

const timeoutMs = 10_000;

/** The request queue to the game server: one request at a time, in the order of the calls. */
export class HttpServer {
  private static instance?: HttpServer;
  static get _ins() {
    return (HttpServer.instance ??= new HttpServer());
  }

  /** Set when the game is put together; without it requests are silent. */
  feedback: RequestFeedback | null = null;
  /** A script has thrown while it handled a reply, so the reply may be only half taken. */
  readonly replyFailed = new Signal();
  private _serialize: Entry[] = [];
  private lastLogTime = 0;

  /** Each request ends in exactly one of its callbacks. */
  getReq<P extends Path>(
    url: P,
    params: Params<P>,
    success?: (data: Reply<P>) => void,
    error?: (code: number) => void,
  ) {
    this.queue({ method: "GET", url, data: joinParams(params as Record<string, ParamValue>), success, error });
  }

  postReq<P extends Path>(
    url: P,
    params: Params<P>,
    success?: (data: Reply<P>) => void,
    error?: (code: number) => void,
  ) {
    this.queue({ method: "POST", url, data: joinParams(params as Record<string, ParamValue>), success, error });
  }

  private queue(entry: Entry) {
    this._serialize.push(entry);
    if (this._serialize.length === 1) this.send();
  }

  private send() {
    const entry = this._serialize[0];
    if (!entry) return;
    const { method, url } = entry;
    const data = `${entry.data}${entry.data && "&"}time=${Math.floor(clock.now)}`;
    const address = url.startsWith("http") ? url : ServerMsg.path + url;
    if (!ignoresLoading(url)) this.feedback?.showMask();
    Global.startTime = clock.now;
    sendRequest(
      {
        method,
        address: method === "GET" ? `${address}?${data}` : address,
        headers: this.headers(url, address),
        body: method === "POST" ? data : undefined,
        timeoutMs,
      },
      (ending) => {
        this.feedback?.hideMask();
        // Whatever a callback does, the next request goes out.
        const { thrown } = faults;
        guard(() => this.end(entry, ending));
        if (faults.thrown > thrown) this.replyFailed.emit();
        this._serialize.shift();
        this.send();
      },
    );
  }

  private headers(url: string, address: string) {
    const headers: Record<string, string> = {
      "Content-Type": "application/x-www-form-urlencoded",
      version: Global.version,
      lastSpeed: String(Global.lastSpeed),
      lastURL: Global.lastURL,
    };
    if (isTW() && Global.admob_ad_revenue) headers.admobAdRevenue = Global.admob_ad_revenue;
    // The token gives access to the account, so it goes to our own server only.
    const isOwn = address.startsWith(`${ServerMsg.path}/`);
    if (isOwn && url !== ServerMsg.user_login && LoginData.token) {
      headers.Authorization = encodeContent(LoginData.token);
    }
    return headers;
  }

  private end({ url, success, error }: Entry, ending: HttpEnding) {
    if (ending.kind === "load" || ending.kind === "error") {
      Global.lastSpeed = clock.now - Global.startTime;
      Global.lastURL = url;
    }
    const reply = ending.kind === "load" && isFine(ending.status) ? parseJson(ending.body) : null;
    const envelope = isEnvelope(reply) ? reply : null;
    if (envelope?.errcode === 0) {
      stampArrival(envelope.data);
      guard(() => this.takeCommon(url, envelope));
      success?.((envelope.data ?? {}) as never);
      return;
    }
    guard(() => this.showFailure(url, ending, reply));
    error?.(envelope?.errcode ?? failures[ending.kind]);
  }

  /** Shows a toast, and reports the failures that the server cannot know of. */
  private showFailure(url: string, ending: HttpEnding, reply: unknown) {
    if (ending.kind === "load") {
      if (isEnvelope(reply)) this.feedback?.toast(reply.errmsg || i18n.t("ui_main56"));
      else if (!isFine(ending.status)) {
        this.feedback?.toast(i18n.t("ui_main56"));
        this.report(url, `readyState:4 status:${ending.status}`);
      } else if (reply || reply === undefined) this.report(url, excerpt(ending.body));
      return;
    }
    if (ending.kind === "error") this.feedback?.toast(i18n.t("ui_main56"));
    if (ending.kind === "timeout") this.feedback?.toast(i18n.t("ui_main57"));
    // Without a network every request fails: one report in three seconds is enough.
    if (clock.now - this.lastLogTime <= 3000) return;
    this.lastLogTime = clock.now;
    this.report(url, `on${ending.kind}`, ending.kind === "error" ? String(ending.error) : undefined);
  }

  private report(url: string, msg: string, error?: string) {
    this.feedback?.report({ type: "请求错误", url, msg, error });
  }

  private takeCommon(url: string, { data, t, ver }: ServerReply) {
    if (Array.isArray(data?.loginDot)) {
      LoginData.loginDot = data.loginDot;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    }
    if (typeof data?.videoScore === "number") LoginData.videoScore = data.videoScore;
    if (t) Global.offsetTime = clock.now - 1000 * t;
    if (url !== ServerMsg.user_login && ver && compareVersion(Global.version, ver) < 0) this.feedback?.demandUpdate();
  }
}

const failures = {
  load: HttpErrorType.unreadable,
  timeout: HttpErrorType.ontimeout,
  error: HttpErrorType.onerror,
  abort: HttpErrorType.onabort,
};

const isFine = (status: number) => status >= 200 && status < 400;

/**
 * The start of an unreadable reply, for the log. A truncated envelope may hold the token, so only its length is logged.
 */
const excerpt = (body: string) => (body.trimStart().startsWith("{") ? `{… (${body.length})` : body.slice(0, 200));

const isEnvelope = (reply: unknown): reply is ServerReply =>
  typeof reply === "object" && reply !== null && "errcode" in reply && typeof reply.errcode === "number";
