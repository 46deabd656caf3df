import { clock, faults, host } from "#engine";
import { announceReconnect, findPushes } from "../plugins.ts";
import { Global } from "../state/Global.ts";
import { LoginData } from "../state/LoginData.ts";
import { ServerMsg } from "../tables/ServerMsg.ts";
import { readContent } from "./contents.ts";
import { parseJson } from "./json.ts";
import type { SocketMessage } from "./wire.ts";

/** After this many failed reconnects the pauses grow long. */
const quickAttempts = 3;

/**
 * The push channel: it hands each message to the `pushes` of the features. The client sends nothing but its login, and
 * reconnects when the socket closes.
 */
export class SocketServer {
  private reported = new Set<string>();

  constructor() {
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
        if (wasDown) announceReconnect();
      },
      onText: (text) => this.receive(text),
      onError: (error) => console.debug("socket 错误：", error),
      onClose: () => {
        console.debug("socket 关闭：", address);
        this.reconnect();
      },
    });
  }

  private reconnect() {
    const [shortest, spread] = Global.socketReconnectTimes < quickAttempts ? [1000, 3000] : [10_000, 10_000];
    clock.after(shortest + spread * Math.random(), () => {
      Global.socketReconnectTimes++;
      this.connect();
    });
  }

  private receive(text: string) {
    console.debug("socket 收到：", text);
    try {
      const message = readMessage(text);
      const { type, content } = message;
      for (const push of findPushes(type)) {
        if (typeof push === "function") push(content as never, message);
        else push.run?.(readContent(type, content, push.content) as never, message);
      }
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
  return { type: "login", fromUid: uid, toUid: -1, content: "", token };
}

function readMessage(text: string): SocketMessage {
  const message = (parseJson(text) ?? {}) as SocketMessage;
  const fromUid = Number.parseInt(String(message.fromUid), 10);
  if (typeof message.type === "string" && typeof message.content === "string" && !Number.isNaN(fromUid)) {
    return { ...message, fromUid };
  }
  throw new Error("A message of the push channel lacks its type, sender or content");
}
