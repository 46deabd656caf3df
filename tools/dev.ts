/**
 * Serves the game from its source. Vite follows changes of the client; `tsx watch` restarts this process when a file of
 * the server changes, and the page then reloads by itself.
 */
import { createServer } from "vite";
import { launch } from "../server/web/launch.ts";

// Vite's reload socket has a port of its own, which would be open to the whole network.
const ws = process.env.LISTEN ? {} : { host: "localhost" };
const vite = await createServer({ server: { middlewareMode: true, ws }, appType: "spa" });
console.log(`The game runs at ${await launch(vite.middlewares)}; the kit's gallery at /?gallery`);
