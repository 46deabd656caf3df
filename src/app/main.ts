import { Global } from "#core/state/Global.ts";
import { type Language, languageOf } from "#core/tables/languages.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { isWeb } from "#core/utils/channel.ts";
import { getLanguage } from "#core/utils/start.ts";
import { clock, host, phrases, preloadPictures } from "#engine";
import { decodeAhead, startBrowser } from "#engine/host/browser.ts";
import { settings } from "#platform/settings.ts";
import { openLoadingScene } from "#platform/start/LoadingScene.tsx";
import { browserForm, signIn } from "#platform/start/signIn.ts";
import { reached } from "#platform/start/steps.ts";
import { likelyPictures } from "./townPictures.ts";

/** In index.html. */
declare const tellFault: () => void;
window.onload = null;

const page = document.querySelector<HTMLElement>("#game")!;
/** The loading scene as a still, behind the canvas. */
const still = document.querySelector("#first")!;
const query = new URLSearchParams(location.search);
const server = settings.gameServer || location.origin;
/** Where there are test accounts, the address can name another one: `?user=1002`. */
const account = settings.testAccount && (query.get("user") ?? settings.testAccount);

/**
 * On a line that brings the first scripts within so many milliseconds, the town's pictures load before the sign-in. On
 * a slower one they would keep the sign-in waiting until it times out.
 */
const quickLine = 600;
/** The longest that the still waits for what the loading scene draws at first, in milliseconds. */
const longestStill = 8000;

/** Its sheet holds all that the loading scene draws at first. */
const barPicture = "image/start/progress_track";

/** As browsers call the languages. */
const codes: Record<Language, string> = { zh: "zh", tc: "zh-Hant" };

function labelPage() {
  document.documentElement.lang = codes[languageOf(Global.language)];
  document.title = i18n.t("start_title");
}

/** Begins early with what is awaited later: a failure is dealt with there. */
const ahead = (work: Promise<unknown>) => work.catch(() => {});

/** Not awaited at the top: files that are loaded later import this one's, and would wait for it in turn. */
async function start() {
  // In an older browser the game's scripts fail, which would look like the network's fault.
  if (!globalThis.structuredClone || !Array.prototype.findLast) return tellFault();
  reached("first scripts");
  const started = startBrowser(page);
  i18n.begin(getLanguage());
  still.className = Global.language;
  labelPage();
  phrases.changed.on(labelPage);
  // Words that are measured without their letters send the browser searching through all fonts of the device.
  const letters = ahead(host.loadFonts(Global.language, ["first"]));
  const texts = i18n.load(Global.language);
  ahead(texts);
  await started;
  reached("renderer");
  if (import.meta.env.DEV && query.has("gallery")) {
    const { openGallery } = await import("./gallery/index.ts");
    await openGallery(server, account);
    return;
  }
  const bar = preloadPictures([barPicture]);
  if (performance.now() < quickLine) ahead(decodeAhead(likelyPictures(), bar));
  // On a stalled line neither may ever arrive. The scene offers to start anew.
  await Promise.race([Promise.all([bar, letters]), clock.wait(longestStill)]);
  const scene = openLoadingScene();
  scene.onStillUnseen = () => still.remove();
  reached("loading scene");
  // The bar shows before the game's scripts run, which blocks the page for a moment.
  await clock.wait(0);
  ServerMsg.path = server;
  // The server answers while they run.
  const begun = isWeb() ? signIn(browserForm(account)) : undefined;
  if (begun) ahead(begun);
  const game = Promise.all([import("./game.ts"), texts]);
  ahead(game);
  try {
    const [{ startGame }] = await game;
    reached("game's scripts and texts");
    await startGame(server, account, scene, begun);
  } catch (error) {
    console.error(error);
    await scene.askToRetry(i18n.t("ui_set35"));
    location.reload();
  }
}

start().catch((error) => {
  console.error(error);
  tellFault();
});
