import { timingSafeEqual } from "node:crypto";
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import type { Path, Pushes, ServerReply } from "#core/net/wire.ts";
import { languageOf } from "#core/tables/languages.ts";
import { signedOut } from "#core/tables/limits.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { version } from "../../package.json";
import { noteArrival } from "../account/arrival.ts";
import { signIn } from "../account/signIn.ts";
import { carryOut } from "../carryOut.ts";
import { answerOnce, type Copy, copiesAhead, keepRefusal } from "../core/answers.ts";
import { Channel } from "../core/channel.ts";
import { unixTime } from "../core/clock.ts";
import type { Feature, OpenPath } from "../core/feature.ts";
import { Game } from "../core/game.ts";
import { allowNeighbour, isLocal, readParams, sendJson } from "../core/http.ts";
import { withChangedDots } from "../core/join.ts";
import { json } from "../core/params.ts";
import { Refusal } from "../core/refusal.ts";
import { StoreFault } from "../core/store.ts";
import { textOf } from "../core/texts.ts";
import type { Visit } from "../core/visit.ts";
import { duties, features, handlers, playerParts, worldParts } from "../features.ts";
import { agreements } from "../platform/tables/agreements.ts";
import { startConfig } from "../platform/tables/startConfig.ts";
import { isTestPayment } from "../shop/payments.ts";
import { answerDeveloper } from "./dev.ts";
import { serveFile } from "./files.ts";

export interface ServerOptions {
  port: number;
  /** The address to listen on; by default only this machine can connect. */
  host?: string;
  /** The folder of the database; without one it is kept in memory, which is enough for most tests. */
  data?: string;
  /** The folder of the built client, or a middleware that serves it in development. */
  client?: string | ((request: IncomingMessage, response: ServerResponse) => void);
  /** Disables what only developers need: test accounts and the routes under `/dev/`. */
  isPublic?: boolean;
  /** Lets players buy without money; never on a public server. */
  testPayment?: boolean;
  /** Milliseconds since 1970. When given, days and duties advance only when `clock` is stepped. */
  time?: () => number;
  seed?: number;
  /** What tests add to the game's features. */
  extraFeatures?: Feature[];
  onFault?: (error: unknown) => void;
}

/** Faults during the sign-in are logged before there is a player. */
const openReplies: Record<OpenPath, object> = {
  "/get-config": startConfig,
  "/basic/log-no-auth": {},
  "/basic/send-ahead": {},
};

/** The game server for development and tests. It decides every change of state and validates every parameter. */
export class GameServer {
  readonly game: Game;
  private http = createServer((request, response) => void this.answer(request, response));
  protected channel: Channel;
  private seconds?: NodeJS.Timeout;
  private onFault: (error: unknown) => void;

  constructor(private options: ServerOptions) {
    this.onFault = options.onFault ?? ((error) => console.error(error instanceof StoreFault ? error.message : error));
    this.channel = new Channel(
      this.http,
      (uid, token) => this.isOwner(uid, token),
      (uid) => this.game.connect(uid),
    );
    this.game = new Game({
      data: options.data,
      features: [...features, ...(options.extraFeatures ?? [])],
      duties,
      player: playerParts,
      world: worldParts,
      seed: options.seed ?? Date.now(),
      time: options.time ?? Date.now,
      present: () => this.channel.present(),
      send: (push) => this.channel.send(push),
      onFault: this.onFault,
    });
  }

  /** To be set and stepped by tests. */
  get clock() {
    return this.game.clock;
  }

  /** Resolves with the URL once the server listens. */
  start(): Promise<string> {
    return new Promise((resolve, reject) => {
      this.http.once("error", reject);
      this.http.listen(this.options.port, this.options.host ?? "127.0.0.1", () => {
        if (!this.options.time) this.seconds = setInterval(() => this.game.pass(), 1000);
        const { address, family, port } = this.http.address() as AddressInfo;
        const host = family === "IPv6" ? `[${address}]` : address;
        resolve(`http://${["127.0.0.1", "0.0.0.0", "::"].includes(address) ? "localhost" : host}:${port}`);
      });
    });
  }

  async stop() {
    clearInterval(this.seconds);
    this.channel.close();
    this.http.closeAllConnections();
    await new Promise((resolve) => this.http.close(resolve));
    this.game.close();
  }

  /** The uids of connected players. */
  present() {
    return this.channel.present();
  }

  /** Drops all push connections, to simulate a bad network. */
  hangUp() {
    this.channel.hangUp();
  }

  /** Sends a push message at once, outside of any turn. */
  push<T extends keyof Pushes>(uid: number, type: T, content: Pushes[T], fromUid = 0) {
    this.channel.send({ toUid: uid, type, content, fromUid });
  }

  private async answer(request: IncomingMessage, response: ServerResponse) {
    try {
      const { pathname, searchParams } = new URL(request.url ?? "/", "http://localhost");
      // A page whose domain leads to this machine could otherwise play as anybody.
      const mayPlay = this.options.host || this.options.isPublic || isLocal(request);
      if (isPath(pathname) && !mayPlay) response.writeHead(403).end("Set LISTEN to let others than this machine play.");
      else if (isPath(pathname)) await this.answerClient(pathname, searchParams, request, response);
      else if (pathname.startsWith("/dev/") && !this.options.isPublic) {
        if (isLocal(request)) answerDeveloper(this.game, pathname, searchParams, response);
        else response.writeHead(403).end("Only pages of this machine may use /dev/.");
      } else if (agreements.has(pathname) && !this.options.isPublic) {
        response.writeHead(200, { "content-type": "text/plain; charset=utf-8" }).end(agreements.get(pathname));
      } else if (typeof this.options.client === "function") this.options.client(request, response);
      else serveFile(this.options.client, request, pathname, response);
    } catch {
      // A malformed URL, or a client that has disconnected.
      if (!response.headersSent) response.writeHead(400);
      response.end();
    }
  }

  private async answerClient(path: Path, query: URLSearchParams, request: IncomingMessage, response: ServerResponse) {
    allowNeighbour(request, response);
    // A CORS preflight must not run the handler.
    if (request.method === "OPTIONS") {
      response.writeHead(204).end();
      return;
    }
    const params = await readParams(request, query);
    if (!params) {
      response.writeHead(413, { connection: "close" }).end();
      return;
    }
    const token = decodeURIComponent(request.headers.authorization ?? "");
    const reply = (path: Path, params: URLSearchParams, isAhead = false) => {
      // Only tests on this machine may choose the dice.
      if (this.options.isPublic || !isLocal(request)) params.delete("mustIds");
      const answer = this.reply(path, Object.fromEntries(params), token, isAhead);
      const run = params.get("run");
      // Only the other paths have checked the token.
      const isOwn = !isOpenPath(path) && path !== ServerMsg.user_login;
      const hasActed = request.method === "POST" && !answer.errcode && !params.has("unasked");
      if (run && isOwn && hasActed) this.channel.tellOthers(Number.parseInt(token, 10), run);
      return answer;
    };
    if (path === ServerMsg.user_send_ahead) {
      const copies = json(params.get("requests") ?? "", isCopies);
      for (const [path, data] of copiesAhead(copies)) if (isPath(path)) reply(path, new URLSearchParams(data), true);
    }
    sendJson(request, response, reply(path, params));
  }

  private reply(path: Path, params: Record<string, string>, token: string, isAhead: boolean): ServerReply {
    const reply = { errcode: 0, errmsg: "", data: {}, t: unixTime(this.clock.now), ver: version };
    let language = languageOf(params.language);
    try {
      if (isOpenPath(path)) return { ...reply, data: openReplies[path] };
      const uid = path === ServerMsg.user_login ? this.signIn(params) : Number.parseInt(token, 10);
      // The answer is not kept with a player who is gone, so a repeated deletion finds nobody.
      if (path === ServerMsg.player_del_account && !this.game.turn((turn) => turn.visit(uid))) return reply;
      const answer = this.game.visit(uid, (visit) => {
        if (path !== ServerMsg.user_login) {
          checkToken(visit, token);
          noteArrival(visit);
        }
        language = visit.player.language;
        const { testPayment, isPublic } = this.options;
        if (isTestPayment(path, params) && (!testPayment || isPublic)) throw new Refusal("tips24");
        return answerOnce(visit, path, params, isAhead, () =>
          withChangedDots(visit, () => carryOut(visit, path, params)),
        );
      });
      Object.assign(reply, answer);
      if (path === ServerMsg.player_del_account) {
        this.game.forget(uid);
        this.channel.dismiss(uid);
      }
    } catch (error) {
      const refusal = error instanceof Refusal ? error : new Refusal("tips16");
      if (refusal === error && !isAhead && params.run) this.keepRefusal(token, path, params, refusal);
      if (refusal !== error) this.onFault(error);
      reply.errcode = refusal.code;
      reply.errmsg = textOf(refusal.key, language, refusal.values);
    }
    return reply;
  }

  private keepRefusal(token: string, path: Path, params: Record<string, string>, refusal: Refusal) {
    try {
      this.game.visit(Number.parseInt(token, 10), (visit) => {
        checkToken(visit, token);
        keepRefusal(visit, path, params, refusal);
      });
    } catch (error) {
      if (!(error instanceof Refusal)) this.onFault(error);
    }
  }

  /** Only test accounts exist, and a public server has none. */
  private signIn(params: Record<string, string>): number {
    if (this.options.isPublic) throw new Refusal("ui_set19");
    return signIn(this.game, params);
  }

  private isOwner(uid: number, token: string): boolean {
    try {
      this.game.visit(uid, (visit) => checkToken(visit, token));
      return true;
    } catch {
      return false;
    }
  }
}

const isCopies = (value: unknown): value is Copy[] =>
  Array.isArray(value) &&
  value.every((copy) => Array.isArray(copy) && copy.length === 2 && copy.every((part) => typeof part === "string"));
const isOpenPath = (path: string): path is OpenPath => Object.hasOwn(openReplies, path);
const isPath = (path: string): path is Path => isOpenPath(path) || Object.hasOwn(handlers, path);

/** Refuses a wrong token. That undoes the turn, which would otherwise count the player as present. */
function checkToken({ player }: Visit, token: string) {
  if (!isSame(player.token, token)) throw new Refusal("ui_set24", {}, signedOut);
}

/** Compares in constant time, so that a secret cannot be guessed character by character. */
function isSame(secret: string, guess: string): boolean {
  const [one, other] = [Buffer.from(secret), Buffer.from(guess)];
  return one.length === other.length && timingSafeEqual(one, other);
}
