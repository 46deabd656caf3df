/** Serves the game and follows every change of its source. */
import { createServer } from "vite";
import { GameServer } from "../server/server.ts";

const vite = await createServer({ server: { middlewareMode: true }, appType: "spa" });
const server = new GameServer({ port: Number(process.env.PORT ?? 8080), data: ".data", client: vite.middlewares });
console.log(`The game runs at ${await server.start()}; all pieces of the kit at /?gallery`);
