import { clock, guard, type HttpEnding, Signal, sendRequest } from "#engine";
import { EventCenter } from "../EventCenter.ts";
import { ignoresLoading } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { EventConst } from "../tables/EventConst.ts";
import { signedOut } from "../tables/limits.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { i18n } from "../text/i18n.ts";
import { isTW } from "../utils/channel.ts";
import { generateRamStr } from "../utils/random.ts";
import { compareVersion } from "../utils/start.ts";
import { lastArrival, stampArrival } from "./arrival.ts";
import { HttpErrorType } from "./failures.ts";
import { parseJson } from "./json.ts";
import type { ClientErrorReport } from "./logs.ts";
import { encodeContent, joinParams, type ParamValue } from "./params.ts";
import { isUnasked, unasked } from "./unasked.ts";
import type { Params, Path, Reply, ServerReply } from "./wire.ts";

/** How the queue shows waits and failures. It is injected, so that the queue imports no view. */
export interface RequestFeedback {
  showMask(): void;
  hideMask(): void;
  toast(text: string): void;
  /** The server no longer accepts this version of the client. */
  demandUpdate(): void;
  /** The server no longer knows the player's token. */
  demandSignIn(): void;
  report(fault: ClientErrorReport): void;
}

interface Entry {
  method: "GET" | "POST";
  url: string;
  params: object;
  success?: (data: never) => void;
  error?: (code: number) => void;
  /** By which the server recognises a repeat. */
  number: number;
  /** How often it has been sent, and for how many milliseconds the player has waited. A sleep of the device is no wait. */
  attempts: number;
  waited: number;
  /** No tap has caused it. */
  isUnasked: boolean;
  /** The order of the last reply or push before it left. */
  asked: number;
  /** The page may be closed without losing it. */
  isSafe?: boolean;
  /** Its callbacks are running. */
  isOver?: boolean;
}

const timeoutMs = 10_000;

/** After this many milliseconds the player has waited long enough. */
const patience = 25_000;

/**
 * The request queue to the game server: one request at a time, in the order of the calls. A request that is not answered
 * is sent again with the same number; the server carries it out once, and gives a repeat its first answer.
 */
export class HttpServer {
  private static instance?: HttpServer;
  static get _ins() {
    return (HttpServer.instance ??= new HttpServer());
  }

  /** How long to wait before each repeat of a request that was not answered, in milliseconds. */
  pauses = [0, 500, 1500, 4000];
  /** Set when the game is put together; without it requests are silent. */
  feedback: RequestFeedback | null = null;
  /** A script has thrown while it handled a reply, so the reply may be only half taken. */
  readonly replyFailed = new Signal();
  /** A plain read has been answered; its callback has run. */
  readonly replied = new Signal<[path: string, params: object, reply: object]>();
  private _serialize: Entry[] = [];
  private lastLogTime = 0;
  private lastNumber = 0;
  private isAway = false;
  private isCovered = false;
  /** The server no longer knows the player, and would refuse everything. */
  isSignedOut = false;
  /** Tells this run of the client from the player's others. */
  readonly run = generateRamStr(12);

  /** Each request ends in exactly one of its callbacks. */
  getReq<P extends Path>(
    url: P,
    params: Params<P>,
    success?: (data: Reply<P>) => void,
    error?: (code: number) => void,
  ) {
    this.queue({ method: "GET", url, params: params as object, success, error });
  }

  postReq<P extends Path>(
    url: P,
    params: Params<P>,
    success?: (data: Reply<P>) => void,
    error?: (code: number) => void,
  ) {
    this.queue({ method: "POST", url, params: params as object, success, error });
  }

  private queue(request: Pick<Entry, "method" | "url" | "params" | "success" | "error">) {
    const started = { number: ++this.lastNumber, attempts: 0, waited: 0, isUnasked: isUnasked(), asked: 0 };
    this._serialize.push({ ...request, ...started });
    if (this._serialize.length === 1) return this.send();
    this.cover();
    if (this.isAway) this.sendAhead();
  }

  /** The mask is up as long as the player waits for an answer, also behind requests that no tap has caused. */
  private cover() {
    const isAwaited = this._serialize.some(
      ({ isOver, isUnasked, url }) => !isOver && !isUnasked && !ignoresLoading(url),
    );
    if (isAwaited && !this.isCovered) this.feedback?.showMask();
    this.isCovered = isAwaited;
  }

  /** The game goes to the background, where it may be closed at any moment: until it returns, no action waits its turn. */
  leave() {
    this.isAway = true;
    this.sendAhead();
  }

  comeBack() {
    this.isAway = false;
  }

  /**
   * Sends copies of all actions in the queue, in one request that keeps their order. The queue then goes on as ever, and
   * gets the answers that the copies had.
   */
  private sendAhead() {
    const actions = this._serialize.filter((entry) => entry.method === "POST" && this.mayRepeat(entry));
    if (actions.every(({ isSafe }) => isSafe)) return;
    for (const entry of actions) entry.isSafe = true;
    const requests = actions.map((entry) => [addressOf(entry.url).slice(ServerMsg.path.length), this.dataOf(entry)]);
    const address = addressOf(ServerMsg.user_send_ahead);
    const body = joinParams({ requests: JSON.stringify(requests) });
    sendRequest({ method: "POST", address, headers: this.headers(address), body, timeoutMs }, () => {});
  }

  private send() {
    const entry = this._serialize[0];
    if (!entry) return;
    if (this.isSignedOut) return void clock.after(0, () => this.finish(entry, { kind: "abort" }));
    const { method, url } = entry;
    const address = addressOf(url);
    const data = this.dataOf(entry);
    const mayRepeat = this.mayRepeat(entry);
    entry.isSafe ||= this.isAway;
    entry.asked = lastArrival();
    if (!entry.attempts++) this.cover();
    Global.startTime = clock.now;
    sendRequest(
      {
        method,
        address: method === "GET" ? `${address}?${data}` : address,
        headers: this.headers(address),
        body: method === "POST" ? data : undefined,
        timeoutMs,
      },
      (ending) => {
        entry.waited += Math.min(clock.now - Global.startTime, timeoutMs);
        const pause = entry.waited < patience ? this.pauses[entry.attempts - 1] : undefined;
        if (mayRepeat && pause !== undefined && !isAnswered(ending)) {
          entry.waited += pause;
          // The first repeat does not even wait for a frame.
          if (pause) clock.after(pause, () => this.send());
          else this.send();
          return;
        }
        this.finish(entry, ending);
      },
    );
  }

  private finish(entry: Entry, ending: HttpEnding) {
    this.feedback?.hideMask();
    this.isCovered = false;
    entry.isOver = true;
    // Whatever a callback does, the next request goes out.
    const end = () => this.end(entry, ending);
    guard(() => (entry.isUnasked ? unasked(end) : end()));
    this._serialize.shift();
    this.send();
  }

  private dataOf(entry: Entry) {
    const own = joinParams(entry.params as Record<string, ParamValue>);
    const known = this.mayRepeat(entry) ? `&run=${this.run}&number=${entry.number}` : "";
    const unasked = known && entry.isUnasked && entry.method === "POST" ? "&unasked=1" : "";
    return `${own}${own && "&"}time=${Math.floor(clock.now)}${known}${unasked}`;
  }

  /** A server that does not remember its answers would act twice. */
  private mayRepeat({ url }: Entry) {
    return (
      Boolean(LoginData.keepsAnswers) &&
      isOwn(addressOf(url)) &&
      ![ServerMsg.user_login, ServerMsg.user_log_no_auth].includes(url as "/basic/login")
    );
  }

  private headers(address: string) {
    const headers: Record<string, string> = {
      "Content-Type": "application/x-www-form-urlencoded",
      version: Global.version,
      lastSpeed: String(Global.lastSpeed),
      lastURL: Global.lastURL,
    };
    if (isTW() && Global.admob_ad_revenue) headers.admobAdRevenue = Global.admob_ad_revenue;
    // The token gives access to the account, so it goes to our own server only.
    if (isOwn(address) && address !== addressOf(ServerMsg.user_login) && LoginData.token) {
      headers.Authorization = encodeContent(LoginData.token);
    }
    return headers;
  }

  private end(entry: Entry, ending: HttpEnding) {
    const { method, url, params, success, error, asked } = entry;
    if (ending.kind === "load" || ending.kind === "error") {
      Global.lastSpeed = clock.now - Global.startTime;
      Global.lastURL = url;
    }
    const reply = ending.kind === "load" && isFine(ending.status) ? parseJson(ending.body) : null;
    const envelope = isEnvelope(reply) ? reply : null;
    if (envelope?.errcode === 0) {
      const isRead = method === "GET";
      if (isRead) stampArrival(envelope.data, envelope.age, { path: url as Path, params }, asked);
      else stampArrival(envelope.data, envelope.age);
      guard(() => this.takeCommon(url, envelope));
      try {
        success?.((envelope.data ?? {}) as never);
      } catch (fault) {
        this.replyFailed.emit();
        throw fault;
      }
      if (isRead) this.replied.emit(url, params, envelope.data ?? {});
      return;
    }
    if (envelope?.errcode === signedOut || (this.isSignedOut && !entry.isUnasked)) this.signOut();
    else if (!entry.isUnasked) guard(() => this.showFailure(url, ending, reply));
    error?.(envelope?.errcode ?? failures[ending.kind]);
  }

  /** Later taps ask again, in case the host could not restart the game. */
  private signOut() {
    this.isSignedOut = true;
    this.feedback?.demandSignIn();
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

/** Whether the server has answered, in whatever way. */
const isAnswered = (ending: HttpEnding) =>
  ending.kind === "abort" || (ending.kind === "load" && ending.status < 500 && isEnvelope(parseJson(ending.body)));

const addressOf = (url: string) => (url.startsWith("http") ? url : ServerMsg.path + url);

/** Whether an address is on the game's own server. */
const isOwn = (address: string) => address.startsWith(`${ServerMsg.path}/`);

const isFine = (status: number) => status >= 200 && status < 400;

/**
 * The start of an unreadable reply, for the log. A truncated envelope may hold the token, so only its length is logged.
 */
const excerpt = (body: string) => (body.trimStart().startsWith("{") ? `{… (${body.length})` : body.slice(0, 200));

const isEnvelope = (reply: unknown): reply is ServerReply =>
  typeof reply === "object" && reply !== null && "errcode" in reply && typeof reply.errcode === "number";
