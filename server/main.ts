/*
 * Launches the game with `CLIENT`, or `dist` when unset, and prints the result.
 */
import { launch } from "./web/launch.ts";

console.log(`The game runs at ${await launch(process.env.CLIENT ?? "dist")}`);
