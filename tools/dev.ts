/** Serves the game and follows every change of its source. */
import { createServer } from "vite";
import { launch } from "../server/web/launch.ts";

const vite = await createServer({ server: { middlewareMode: true }, appType: "spa" });
console.log(`The game runs at ${await launch(vite.middlewares)}; all pieces of the kit at /?gallery`);
