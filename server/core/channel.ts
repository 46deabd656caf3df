import type { Server } from "node:http";
import { type WebSocket, WebSocketServer } from "ws";
import type { SocketMessage } from "#core/net/wire.ts";
import type { Push } from "./turn.ts";

/** In milliseconds. Who has not answered the last ping by the next has lost their network. */
const pingPause = 30_000;

/** The WebSocket push channel to connected players. A player may have several connections. */
export class Channel {
  /** In milliseconds: what a player does on one device meanwhile is told to the others once. */
  pause = 2000;
  private sockets = new Map<number, Set<WebSocket>>();
  /** By which a client's requests are told from those of the player's others. */
  private runs = new WeakMap<WebSocket, string>();
  private silent = new WeakSet<WebSocket>();
  /** The connections that are about to hear of another device. */
  private waiting = new WeakSet<WebSocket>();
  private server: WebSocketServer;
  private pings = setInterval(() => this.ping(), pingPause).unref();

  constructor(http: Server, isOwner: (uid: number, token: string) => boolean, onConnected: (uid: number) => void) {
    this.server = new WebSocketServer({ server: http, path: "/ws", maxPayload: 4096 });
    // The HTTP server reports its own errors, and a disconnected client reconnects.
    this.server.on("error", () => {});
    this.server.on("connection", (socket) => {
      socket.on("error", () => {});
      socket.once("message", (data) => {
        const login = readLogin(String(data));
        if (!login || !isOwner(login.uid, login.token)) return socket.close();
        this.runs.set(socket, login.run);
        this.admit(login.uid, socket);
        onConnected(login.uid);
      });
    });
  }

  present() {
    return this.sockets.keys();
  }

  send({ type, fromUid, toUid, content, guildName }: Push) {
    const text = typeof content === "string" ? content : JSON.stringify(content);
    for (const [uid, sockets] of this.sockets) {
      if (toUid !== null && toUid !== uid) continue;
      const message: SocketMessage = { type, fromUid, toUid: uid, content: text, guildName };
      for (const socket of sockets) socket.send(JSON.stringify(message));
    }
  }

  /** Tells a player's other clients that this one has changed something. */
  tellOthers(uid: number, run: string) {
    const message: SocketMessage = { type: "elsewhere", fromUid: uid, toUid: uid, content: "" };
    for (const socket of this.sockets.get(uid) ?? []) {
      if (this.runs.get(socket) === run || this.waiting.has(socket)) continue;
      this.waiting.add(socket);
      const tell = () => {
        this.waiting.delete(socket);
        socket.send(JSON.stringify(message));
      };
      setTimeout(tell, this.pause).unref();
    }
  }

  /** Ends a player's connections at once. */
  dismiss(uid: number) {
    for (const socket of this.sockets.get(uid) ?? []) socket.terminate();
    this.sockets.delete(uid);
  }

  close() {
    clearInterval(this.pings);
    this.hangUp();
  }

  hangUp() {
    for (const socket of this.server.clients) socket.terminate();
  }

  private ping() {
    for (const socket of this.server.clients) {
      if (this.silent.has(socket)) socket.terminate();
      this.silent.add(socket);
      socket.ping();
    }
  }

  private admit(uid: number, socket: WebSocket) {
    const sockets = this.sockets.get(uid) ?? new Set();
    this.sockets.set(uid, sockets.add(socket));
    socket.on("pong", () => this.silent.delete(socket));
    socket.on("close", () => {
      sockets.delete(socket);
      if (!sockets.size && this.sockets.get(uid) === sockets) this.sockets.delete(uid);
    });
  }
}

/** Null for anything but a well-formed login. Converting a field may throw too: JSON can replace `toString`. */
function readLogin(text: string) {
  try {
    const { type, fromUid, token, content }: SocketMessage = JSON.parse(text);
    return type === "login" ? { uid: Number(fromUid), token: String(token), run: String(content) } : null;
  } catch {
    return null;
  }
}
