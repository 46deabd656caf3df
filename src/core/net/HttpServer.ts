import { clock, guard, type HttpEnding, sendRequest } from "#engine";
import { Global } from "../data/Global.ts";
import { LoginData } from "../data/LoginData.ts";
import { EventCenter } from "../EventCenter.ts";
import { EventConst } from "../tables/EventConst.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { i18n } from "../text/i18n.ts";
import { UIView } from "../view/UIView.tsx";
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
    const data = `${entry.data}${entry.data && "&"}time=${clock.now}`;
    const address = url.startsWith("http") ? url : ServerMsg.path + url;
    if (!this.ignoreLoading.includes(url)) UIView._ins.showHttpLoading(i18n.t("ui_main58"), 1000);
    Global.startTime = clock.now;
    sendRequest(
      {
        method,
        address: method === "GET" ? `${address}?${data}` : address,
        headers: this.headers(url),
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

  private headers(url: string) {
    const headers: Record<string, string> = {
      "Content-Type": "application/x-www-form-urlencoded",
      version: Global.version,
      lastSpeed: String(Global.lastSpeed),
      lastURL: Global.lastURL,
    };
    // The token opens the player's account: it goes to our own server only.
    const own = !url.startsWith("http") && url !== ServerMsg.user_login;
    if (own && LoginData.token) headers.Authorization = encodeContent(LoginData.token);
    return headers;
  }

  private end({ url, success, error }: Entry, ending: HttpEnding) {
    if (ending.kind === "load" || ending.kind === "error") {
      Global.lastSpeed = clock.now - Global.startTime;
      Global.lastURL = url;
    }
    const reply = ending.kind === "load" && ending.status >= 200 && ending.status < 400 ? read(ending.body) : null;
    if (reply?.errcode === 0) {
      this.takeCommon(reply);
      success?.(reply.data as never);
      return;
    }
    error?.(reply ? reply.errcode : HttpErrorType.unreadable);
  }

  private takeCommon({ data, t }: ServerReply) {
    if (data?.loginDot) {
      LoginData.loginDot = data.loginDot;
      EventCenter.dispatchEvent(EventConst.RefreshRedPoint);
    }
    if (t) Global.offsetTime = clock.now - 1000 * t;
  }
}

function read(body: string): ServerReply | null {
  try {
    return JSON.parse(body) || null;
  } catch {
    return null;
  }
}
