import { platform as port } from "#core/platform.ts";
import { isMiniGame, isWeb } from "#core/utils/channel.ts";
import { watchPage } from "./front.ts";
import { findAppShell, findMiniGameHost } from "./host/findHost.ts";

/** Connects the game to the place where it was sold. Code for other places is not even loaded. */
export async function connect() {
  if (isMiniGame()) {
    const [{ connectMiniGame }, host] = await Promise.all([import("./miniGame/connect.ts"), findMiniGameHost()]);
    connectMiniGame(host);
    return;
  }
  watchPage();
  if (isWeb()) {
    // A page that is too old is renewed by loading it again.
    port.quitGame = port.restart;
    return;
  }
  const [{ connectShell }, shell] = await Promise.all([import("./native/connect.ts"), findAppShell()]);
  connectShell(shell);
}
