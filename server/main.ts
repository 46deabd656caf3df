import { GameServer } from "./server.ts";

const { PORT = "8080", DATA = ".data", CLIENT = "dist", NODE_ENV } = process.env;

async function run() {
  if (!/^\d+$/.test(PORT) || Number(PORT) > 65_535)
    throw new Error(`PORT is "${PORT}"; it must be a number up to 65535.`);
  const server = new GameServer({
    port: Number(PORT),
    data: DATA,
    client: CLIENT,
    isPublic: NODE_ENV === "production",
  });
  console.log(`The game runs at ${await server.start()}`);
}

run().catch((error: NodeJS.ErrnoException) => {
  console.error(error.code === "EADDRINUSE" ? `Port ${PORT} is in use; set PORT to another.` : error.message);
  process.exit(1);
});
