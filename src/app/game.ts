import { replyDamaged } from "#core/data/freshness.ts";
import { rereadAfterBadReply, rereadState } from "#core/data/intake.ts";
import type { LoginReply } from "#core/data/wire.ts";
import { requestFeedback } from "#core/flows/requestFeedback.ts";
import { HttpServer } from "#core/net/HttpServer.ts";
import { addFeatures } from "#core/plugins.ts";
import { Global } from "#core/state/Global.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { ServerMsg } from "#core/tables/ServerMsg.ts";
import { i18n } from "#core/text/i18n.ts";
import { getLanguage } from "#core/utils/start.ts";
import { addPrefabFiles } from "#core/view/prefabs.ts";
import { clock, faults, host, timeJumped, track } from "#engine";
import { connect } from "#platform/connect.ts";
import { front } from "#platform/front.ts";
import { findLoading } from "#platform/start/findLoading.ts";
import { openLoadingScene } from "#platform/start/LoadingScene.tsx";
import { preloadIsland } from "#platform/start/preloadIsland.ts";
import { watchFaults } from "#platform/start/watchFaults.ts";
import { watchStage } from "#platform/start/watchStage.ts";
import { features } from "./features.ts";
import { islandTown } from "./islandTown.ts";

addPrefabFiles(
  import.meta.glob<Record<string, unknown>>([
    "../*/**/*.tsx",
    "!../**/*.{test,fixture}.tsx",
    "!./gallery/**",
    // These pieces hold no views, and the start should not load them.
    "!../core/kit/{tabs,claims,ranks,pass,draws}/**",
  ]),
);
addFeatures(features);
HttpServer._ins.feedback = requestFeedback;
for (const signal of [HttpServer._ins.replyFailed, replyDamaged]) signal.on(rereadAfterBadReply);
timeJumped.on(() => LoginData.token && rereadState());
front.left.on(() => HttpServer._ins.leave());
front.returned.on(() => HttpServer._ins.comeBack());

/** In milliseconds. The game also works without its fonts, on a stalled line or when they fail to load. */
const longestForFonts = 8000;

/**
 * Starts the game on a running stage. `account` is for browser builds, where no host provides one, and `begun` the sign-in
 * with it, if the page did not wait for the scene.
 */
export async function startGame(
  address: string,
  account: string,
  scene = openLoadingScene(),
  begun?: Promise<LoginReply>,
) {
  ServerMsg.path = address;
  ServerMsg.pathWS = `${address.replace("http", "ws")}/ws`;
  watchFaults();
  watchStage();
  await connect();
  await i18n.load(getLanguage());
  scene.showLanguage();
  const fonts = track(host.loadFonts(Global.language, ["common"])).catch((error) => faults.report(error));
  const letters = Promise.race([fonts, clock.wait(longestForFonts)]);
  const loading = await findLoading();
  Object.assign(loading, { scene, account, begun, preloadIsland: () => preloadIsland(scene, islandTown, letters) });
  scene.node.addComponent(loading);
}
