import { startBrowser } from "#engine/browser.ts";
import { startGame } from "./game.ts";

/** Not awaited at the top: files that are loaded later import this one's, and would wait for it in turn. */
async function start() {
  await startBrowser(document.querySelector("#game")!);
  const isGallery = import.meta.env.DEV && new URLSearchParams(location.search).has("gallery");
  if (isGallery) await import("./gallery/index.ts").then(({ openGallery }) => openGallery(location.origin, "1001"));
  else await startGame(location.origin, "1001");
}

void start();
