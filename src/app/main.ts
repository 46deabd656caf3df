import { Global } from "#core/data/Global.ts";
import { i18n } from "#core/text/i18n.ts";
import { getLanguage } from "#core/utils/start.ts";
import { host, loadPicture } from "#engine";
import { startBrowser } from "#engine/browser.ts";
import { settings } from "#platform/settings.ts";
import { openLoadingScene } from "#platform/start/LoadingScene.tsx";

const page = document.querySelector<HTMLElement>("#game")!;
const query = new URLSearchParams(location.search);
const server = settings.gameServer || location.origin;
/** Where there are test accounts, the address can name another one: `?user=1002`. */
const account = settings.testAccount && (query.get("user") ?? settings.testAccount);

/** Not awaited at the top: files that are loaded later import this one's, and would wait for it in turn. */
async function start() {
  // Until the renderer is open the page can show nothing new: its own picture has to be there before.
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  const started = startBrowser(page);
  i18n.begin(getLanguage());
  const letters = host.loadFonts(Global.language, ["first"]);
  await started;
  if (import.meta.env.DEV && query.has("gallery")) {
    const { openGallery } = await import("./gallery/index.ts");
    await openGallery(server, account);
    return;
  }
  const scene = openLoadingScene();
  try {
    // Nothing else is to hold up the first picture.
    await Promise.all([letters, loadPicture("image/start/background")]);
    requestAnimationFrame(() => page.querySelector("#first")?.remove());
    const [{ startGame }] = await Promise.all([import("./game.ts"), i18n.load(Global.language)]);
    await startGame(server, account, scene);
  } catch (error) {
    console.error(error);
    await scene.askToRetry(i18n.t("ui_set35"));
    location.reload();
  }
}

start().catch((error) => {
  console.error(error);
  // Where the game cannot draw, the page has to tell.
  const retry = document.createElement("button");
  retry.textContent = i18n.t("start2");
  retry.onclick = () => location.reload();
  page.append(retry);
});
