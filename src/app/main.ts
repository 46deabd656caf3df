import { startBrowser } from "#engine/browser.ts";
import { startGame } from "./game.ts";

await startBrowser(document.querySelector("#game")!);
await startGame(location.origin, "1001");
