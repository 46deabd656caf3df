import { GameServer } from "./server.ts";

const port = Number(process.env.PORT ?? 8080);
const server = new GameServer({ port, data: process.env.DATA ?? ".data", client: process.env.CLIENT ?? "dist" });
server.start().then(
  (address) => console.log(`The game runs at ${address}`),
  (error: NodeJS.ErrnoException) => {
    console.error(error.code === "EADDRINUSE" ? `Port ${port} is in use; set PORT to another.` : error.message);
    process.exit(1);
  },
);
