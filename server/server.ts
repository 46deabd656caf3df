/*
 * Serves game calls, client files and a WebSocket for pushes on one port. A form-encoded request
 * goes through `answer` to `handle`, which finds the player by token, runs the handler for the
 * path, saves the player and wraps the result in a reply. Other requests get a file. A socket
 * joins the shared map only after a login message with its player's token, and `push` finds it
 * there by uid.
 */
import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { type WebSocket, WebSocketServer } from "ws";
import type { Path, Pushes, ServerReply, SocketMessage } from "#core/net/wire.ts";
import { version } from "../package.json";
import { accountHandlers, signIn } from "./account.ts";
import { type Handlers, Refusal } from "./endpoint.ts";
import { serveFile } from "./files.ts";
import { PlayerStore } from "./state.ts";

const handlers: Handlers = { ...accountHandlers };

export interface ServerOptions {
  /**
   * With 0 the system picks a free port, which `start` then reports.
   */
  port: number;
  /** Where the players' states are kept. */
  data: string;
  /** Where the built client lies. */
  client?: string;
}

/** The game server that the client is developed and tested with: it decides every state and trusts no number sent. */
export class GameServer {
  readonly players: PlayerStore;
  /** Added to the machine's clock, so that tests and developers can travel in time. */
  clockOffset = 0;
  /**
   * By uid, with one socket for each player: a later login replaces the earlier one.
   */
  private sockets = new Map<number, WebSocket>();
  private http = createServer((request, response) => void this.answer(request, response));

  constructor(private options: ServerOptions) {
    this.players = new PlayerStore(options.data);
    const sockets = new WebSocketServer({ server: this.http, path: "/ws" });
    sockets.on("connection", (socket) => this.welcome(socket));
    // The WebSocket server repeats the errors of the HTTP server, and an error event without a
    // listener would throw.
    sockets.on("error", () => {}); // `start` tells it
  }

  get now() {
    return Date.now() + this.clockOffset;
  }

  start(): Promise<string> {
    return new Promise((resolve, reject) => {
      this.http.once("error", reject);
      this.http.listen(this.options.port, () => {
        resolve(`http://localhost:${(this.http.address() as AddressInfo).port}`);
      });
    });
  }

  /**
   * `closeAllConnections` leaves upgraded sockets alone, so those in the map are terminated
   * separately. `close` calls back only when the open connections are gone.
   */
  stop(): Promise<void> {
    for (const socket of this.sockets.values()) socket.terminate();
    this.http.closeAllConnections();
    return new Promise((resolve) => this.http.close(() => resolve()));
  }

  /**
   * Content that is not a string becomes JSON first, so `content` is text inside the outer JSON.
   * Without a socket for the player, the message is dropped.
   */
  push<T extends keyof Pushes>(uid: number, type: T, content: Pushes[T], fromUid = 0) {
    const text = typeof content === "string" ? content : JSON.stringify(content);
    const message: SocketMessage = { type, fromUid, toUid: uid, content: text };
    this.sockets.get(uid)?.send(JSON.stringify(message));
  }

  /**
   * Each message must be a login with the player's token. Anything else, malformed JSON included,
   * closes the socket.
   */
  private welcome(socket: WebSocket) {
    socket.on("error", () => {});
    socket.on("message", (data) => {
      const message = parse(String(data)) as SocketMessage | null;
      const player = message?.type === "login" ? this.players.get(Number(message.fromUid)) : null;
      if (!player || player.token !== message?.token) {
        socket.close();
        return;
      }
      this.sockets.get(player.uid)?.close();
      this.sockets.set(player.uid, socket);
      // A replaced socket may report its close after the new one is stored, so a socket removes
      // the entry only if it is still its own.
      socket.on("close", () => this.sockets.get(player.uid) === socket && this.sockets.delete(player.uid));
    });
  }

  private async answer(request: IncomingMessage, response: ServerResponse) {
    const { pathname, search } = new URL(request.url ?? "/", "http://localhost");
    const isGame = request.headers["content-type"]?.startsWith("application/x-www-form-urlencoded");
    if (!isGame) {
      serveFile(this.options.client, pathname, response);
      return;
    }
    // Without a POST body the parameters come from the query, less its question mark.
    let body = search.slice(1);
    if (request.method === "POST") {
      body = "";
      for await (const chunk of request) body += chunk;
    }
    response.setHeader("content-type", "application/json; charset=utf-8");
    response.end(JSON.stringify(this.handle(pathname, body, request.headers.authorization)));
  }

  /**
   * Errors become replies too: a `Refusal` keeps its own code, any other error gives 500 and is
   * logged. A handler that throws skips the save.
   */
  private handle(path: string, body: string, authorization = ""): ServerReply {
    const reply = { errcode: 0, errmsg: "", data: {}, t: Math.floor(this.now / 1000), ver: version };
    try {
      const params = Object.fromEntries(new URLSearchParams(body));
      // This stays inside the `try`, because a malformed escape makes `decodeURIComponent` throw.
      const token = decodeURIComponent(authorization);
      const player = path === "/basic/login" ? signIn(this, params) : this.playerOf(token);
      const handler = handlers[path as Path] as ((call: object) => object) | undefined;
      if (!handler) throw new Refusal(`${path} is not open yet`);
      reply.data = handler({ server: this, player, params });
      this.players.save(player);
    } catch (error) {
      reply.errcode = error instanceof Refusal ? error.code : 500;
      reply.errmsg = (error as Error).message;
      if (!(error instanceof Refusal)) console.error(path, error);
    }
    return reply;
  }

  /**
   * The part before the first dash is the uid, so "1002-abc" looks up player 1002. That only finds
   * the player; the whole token must then match.
   */
  private playerOf(token: string) {
    const player = this.players.get(Number(token.split("-")[0]));
    if (!player || player.token !== token) throw new Refusal("请重新登录", 401);
    return player;
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
