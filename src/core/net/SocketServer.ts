import { clock, faults, host } from "#engine";
import { announceReconnect, findPushes } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { news } from "./arrival.ts";
import { readContent } from "./contents.ts";
import { HttpServer } from "./HttpServer.ts";
import { parseJson } from "./json.ts";
import { unasked } from "./unasked.ts";
import type { SocketMessage } from "./wire.ts";

/** After this many failed reconnects the pauses grow long. */
const quickAttempts = 3;

/**
 * The push channel: it hands each message to the `pushes` of the features. The client sends nothing but its login, and
 * reconnects when the socket closes. In the background it has no connection, by which the server sees that the player is
 * away.
 */
export class SocketServer {
  private reported = new Set<string>();
  private socket: ReturnType<typeof host.openSocket> | null = null;
  private isAway = false;
  private reconnecting: number | null = null;

  constructor() {
    this.connect();
  }

  /** The game goes to the background. */
  leave() {
    this.isAway = true;
    clock.cancel(this.reconnecting);
    this.socket?.close();
  }

  comeBack() {
    if (!this.isAway) return;
    this.isAway = false;
    // Pushes may have been missed.
    Global.socketReconnectTimes ||= 1;
    this.connect();
  }

  private connect() {
    const address = ServerMsg.pathWS;
    const socket = host.openSocket(address, {
      onOpen: () => {
        console.debug("socket 打开：", address);
        const wasDown = Global.socketReconnectTimes > 0;
        Global.socketReconnectTimes = 0;
        socket.send(JSON.stringify(login()));
        if (wasDown) unasked(announceReconnect);
      },
      onText: (text) => unasked(() => this.receive(text)),
      onError: (error) => console.debug("socket 错误：", error),
      onClose: () => {
        console.debug("socket 关闭：", address);
        if (this.socket === socket && !this.isAway && !HttpServer._ins.isSignedOut) this.reconnect();
      },
    });
    this.socket = socket;
  }

  private reconnect() {
    const [shortest, spread] = Global.socketReconnectTimes < quickAttempts ? [1000, 3000] : [10_000, 10_000];
    this.reconnecting = clock.after(shortest + spread * Math.random(), () => {
      Global.socketReconnectTimes++;
      this.connect();
    });
  }

  private receive(text: string) {
    console.debug("socket 收到：", text);
    try {
      const message = readMessage(text);
      const { type, content } = message;
      const pushes = findPushes(type);
      let isNews = !pushes.length;
      for (const push of pushes) {
        const { run, isWhole, content: shape } = typeof push === "function" ? { run: push } : push;
        const read = shape ? readContent(type, content, shape) : content;
        run?.(read as never, message);
        isNews ||= !(typeof isWhole === "function" ? isWhole(read as never) : isWhole);
      }
      if (isNews) news.emit();
    } catch (error) {
      // The same fault is reported only once.
      if (this.reported.has(String(error))) return;
      this.reported.add(String(error));
      faults.report(error);
    }
  }
}

function login(): SocketMessage {
  const { uid, token } = LoginData;
  return { type: "login", fromUid: uid, toUid: -1, content: HttpServer._ins.run, token };
}

function readMessage(text: string): SocketMessage {
  const message = (parseJson(text) ?? {}) as SocketMessage;
  const fromUid = Number.parseInt(String(message.fromUid), 10);
  if (typeof message.type === "string" && typeof message.content === "string" && !Number.isNaN(fromUid)) {
    return { ...message, fromUid };
  }
  throw new Error("A message of the push channel lacks its type, sender or content");
}
