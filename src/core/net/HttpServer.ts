import { clock, guard, type HttpEnding, sendRequest } from "#engine";
import { Global } from "../data/Global.ts";
import { LoginData } from "../data/LoginData.ts";
import { EventCenter } from "../EventCenter.ts";
import { TipDefeat } from "../kit/toasts/TipDefeat.tsx";
import { platform } from "../platform.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { i18n } from "../text/i18n.ts";
import { isTW } from "../utils/channel.ts";
import { errorLogNew } from "../utils/logs.ts";
import { compareVersion } from "../utils/start.ts";
import { LayerType } from "../view/layers.ts";
import { UIView } from "../view/UIView.tsx";
import { ViewManager } from "../view/ViewManager.ts";
import { stampArrival } from "./arrival.ts";
import { parseJson } from "./json.ts";
import { encodeContent, joinParams, type ParamValue } from "./params.ts";
import type { Params, Path, Reply, ServerReply } from "./wire.ts";

/** Failures of the way to the server, as the error callbacks are told them; a refusal tells the server's own code. */
export enum HttpErrorType {
  unreadable = -1,
  ontimeout = 1,
  onerror = 2,
  onabort = 3,
  codeerror = 4,
}

interface Entry {
  method: "GET" | "POST";
  url: string;
  data: string;
  success?: (data: never) => void;
  error?: (code: number) => void;
}

const timeoutMs = 10_000;

/** The only road to the game server: one request at a time, in the order in which they were asked for. */
export class HttpServer {
  private static instance?: HttpServer;
  static get _ins() {
    return (HttpServer.instance ??= new HttpServer());
  }

  /** Requests that run beside the game and never cover the screen. */
  private ignoreLoading: string[] = [
    ServerMsg.island_visitor_add,
    ServerMsg.island_visitor_got_reward,
    ServerMsg.chat_read_private_msg,
    ServerMsg.new_goal_show,
    ServerMsg.show_speed,
    ServerMsg.island_sync_gold,
    ServerMsg.video_get,
  ];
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
    if (!this.ignoreLoading.includes(url)) UIView._ins.showHttpLoading(i18n.t("ui_main58"), 1000);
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
        UIView._ins.hideHttpLoading();
        // Whatever a callback does, the next request goes out.
        guard(() => this.end(entry, ending));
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
    // The token opens the player's account: it goes to our own server only.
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
    guard(() => this.tellFailure(url, ending, reply));
    error?.(envelope?.errcode ?? failures[ending.kind]);
  }

  /** Tells the player, and the server's log what it does not know itself. */
  private tellFailure(url: string, ending: HttpEnding, reply: unknown) {
    if (ending.kind === "load") {
      if (isEnvelope(reply)) TipDefeat.show(reply.errmsg || i18n.t("ui_main56"));
      else if (!isFine(ending.status)) {
        TipDefeat.show(i18n.t("ui_main56"));
        report(url, `readyState:4 status:${ending.status}`);
      } else if (reply || reply === undefined) report(url, excerpt(ending.body));
      return;
    }
    if (ending.kind === "error") TipDefeat.show(i18n.t("ui_main56"));
    if (ending.kind === "timeout") TipDefeat.show(i18n.t("ui_main57"));
    // Without a network every request fails: one record in a while tells enough.
    if (clock.now - this.lastLogTime <= 3000) return;
    this.lastLogTime = clock.now;
    report(url, `on${ending.kind}`, ending.kind === "error" ? String(ending.error) : undefined);
  }

  private takeCommon(url: string, { data, t, ver }: ServerReply) {
    if (Array.isArray(data?.loginDot)) {
      LoginData.loginDot = data.loginDot;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    }
    if (typeof data?.videoScore === "number") LoginData.videoScore = data.videoScore;
    if (t) Global.offsetTime = clock.now - 1000 * t;
    if (url !== ServerMsg.user_login && ver && compareVersion(Global.version, ver) < 0) this.demandUpdate();
  }

  private demandUpdate() {
    const options = {
      desc: i18n.t("Bubble_17"),
      confirmBtnLabel: i18n.t("ui_set33"),
      confirmCallback: () => platform.quitGame(),
      closeBtn: true,
    };
    ViewManager._ins.showAlert(options, LayerType.serverLayer);
  }
}

const failures = {
  load: HttpErrorType.unreadable,
  timeout: HttpErrorType.ontimeout,
  error: HttpErrorType.onerror,
  abort: HttpErrorType.onabort,
};

const report = (url: string, msg: string, error?: string) => errorLogNew({ type: "请求错误", url, msg, error });

const isFine = (status: number) => status >= 200 && status < 400;

/** What an unreadable reply begins with. A cut-off envelope may hold the player's token: of that, only the length. */
const excerpt = (body: string) => (body.trimStart().startsWith("{") ? `{… (${body.length})` : body.slice(0, 200));

const isEnvelope = (reply: unknown): reply is ServerReply =>
  typeof reply === "object" && reply !== null && "errcode" in reply && typeof reply.errcode === "number";
