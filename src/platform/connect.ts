import { platform as port } from "#core/platform.ts";
import { isMiniGame, isWeb } from "#core/utils/channel.ts";
import { watchPage } from "./front.ts";
import { findAppShell, findMiniGameHost } from "./host/findHost.ts";

/** Connects the game to its channel's host. The code of other channels is not loaded. */
export async function connect() {
  if (isMiniGame()) {
    const [{ connectMiniGame }, host] = await Promise.all([import("./miniGame/connect.ts"), findMiniGameHost()]);
    connectMiniGame(host);
    return;
  }
  watchPage();
  if (isWeb()) {
    // In a browser, reloading the page updates an outdated client.
    port.quitGame = port.restart;
    return;
  }
  const [{ connectShell }, shell] = await Promise.all([import("./native/connect.ts"), findAppShell()]);
  connectShell(shell);
}
