/*
 * Starts the server from environment variables and ties a lock on the data folder to its life. The
 * port is checked first, then the folder is locked, and only then is the server built on it. An
 * error in any of these steps ends in one sentence and exit code 1.
 */
import { lockFolder } from "../core/store.ts";
import { GameServer, type ServerOptions } from "./server.ts";

const { PORT = "8080", LISTEN, NODE_ENV, TEST_PAYMENT } = process.env;
/**
 * Unlike the defaults above, this one also replaces a DATA that is set but empty.
 */
const DATA = process.env.DATA || ".data";

/** Starts the server with the environment's settings and returns its URL. On failure, prints one sentence and exits. */
export async function launch(client: ServerOptions["client"]): Promise<string> {
  try {
    if (!/^\d+$/.test(PORT) || Number(PORT) > 65_535) {
      throw new Error(`PORT is "${PORT}"; it must be a number up to 65535.`);
    }
    const isPublic = NODE_ENV === "production";
    const lock = lockFolder(DATA);
    const server = new GameServer({
      port: Number(PORT),
      host: LISTEN || undefined,
      data: DATA,
      client,
      isPublic,
      testPayment: TEST_PAYMENT === "true",
    });
    const end = () => {
      try {
        // The game closes before the lock is released, so no other process can take the folder in
        // between.
        server.game.close();
        lock.close();
      } catch (error) {
        console.error((error as Error).message);
      }
      process.exit();
    };
    for (const signal of ["SIGINT", "SIGTERM", "SIGHUP"]) process.once(signal, end);
    return await server.start();
  } catch (error) {
    console.error(explain(error as NodeJS.ErrnoException));
    process.exit(1);
  }
}

/**
 * The address is ruled out first, because EADDRNOTAVAIL can also come from "listen" and would then
 * be blamed on the port.
 */
function explain({ code, syscall, message }: NodeJS.ErrnoException): string {
  if (syscall === "getaddrinfo" || code === "EADDRNOTAVAIL")
    return `LISTEN is "${LISTEN}"; it must be an address of this machine.`;
  if (syscall === "listen")
    return `Port ${PORT} is ${code === "EADDRINUSE" ? "in use" : "not to be had"}; set PORT to another.`;
  return syscall ? `The states cannot be kept in "${DATA}" (${code}); set DATA to another folder.` : message;
}
