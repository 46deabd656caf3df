import type { Server } from "node:http";
import { type WebSocket, WebSocketServer } from "ws";
import type { SocketMessage } from "#core/net/wire.ts";
import type { Push } from "./turn.ts";

/** The WebSocket push channel to connected players. A player may have several connections. */
export class Channel {
  private sockets = new Map<number, Set<WebSocket>>();
  private server: WebSocketServer;

  constructor(http: Server, isOwner: (uid: number, token: string) => boolean, onConnected: (uid: number) => void) {
    this.server = new WebSocketServer({ server: http, path: "/ws", maxPayload: 4096 });
    // The HTTP server reports its own errors, and a disconnected client reconnects.
    this.server.on("error", () => {});
    this.server.on("connection", (socket) => {
      socket.on("error", () => {});
      socket.once("message", (data) => {
        const login = readLogin(String(data));
        if (!login || !isOwner(login.uid, login.token)) return socket.close();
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

  /** Ends a player's connections at once. */
  dismiss(uid: number) {
    for (const socket of this.sockets.get(uid) ?? []) socket.terminate();
    this.sockets.delete(uid);
  }

  close() {
    for (const socket of this.server.clients) socket.terminate();
  }

  private admit(uid: number, socket: WebSocket) {
    const sockets = this.sockets.get(uid) ?? new Set();
    this.sockets.set(uid, sockets.add(socket));
    socket.on("close", () => {
      sockets.delete(socket);
      if (!sockets.size && this.sockets.get(uid) === sockets) this.sockets.delete(uid);
    });
  }
}

/** Null for anything but a well-formed login. Converting a field may throw too: JSON can replace `toString`. */
function readLogin(text: string) {
  try {
    const { type, fromUid, token }: SocketMessage = JSON.parse(text);
    return type === "login" ? { uid: Number(fromUid), token: String(token) } : null;
  } catch {
    return null;
  }
}
