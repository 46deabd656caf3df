import { platform as port } from "#core/platform.ts";
import { isQQ, isTT } from "#core/utils/channel.ts";
import { host as device } from "#engine";
import { AdManager } from "../adverts/AdManager.ts";
import type { AnyMiniGameHost } from "../host/findHost.ts";
import { platform } from "../platform.ts";
import { ShareManager } from "../sharing/ShareManager.ts";
import { HostAdverts } from "./HostAdverts.ts";
import { HostShares } from "./HostShares.ts";
import { readQuery } from "./launch.ts";
import { QQAPI } from "./QQAPI.ts";
import { qqLogin, type SignIn, wxLogin } from "./signIn.ts";
import { TTAPI } from "./TTAPI.ts";
import { WXAPI } from "./WXAPI.ts";

interface MiniGame {
  signIn: SignIn;
  shares: HostShares;
}

/** Needed only by the start in a host. */
export let miniGame: MiniGame;

/** Replaces the browser's platform functions with the host's. */
export function connectMiniGame(host: AnyMiniGameHost) {
  const { api, signIn } = open(host);
  miniGame = { signIn, shares: new HostShares(api) };
  platform.api = api;
  AdManager._ins.adverts = new HostAdverts(api);
  ShareManager._ins.shares = miniGame.shares;
  port.launchOptions = () => readQuery(api.getLaunchOptionsSync());
  port.quitGame = () => api.exitMiniProgram();
  // A mini-game cannot restart itself; the player reopens it.
  port.restart = port.quitGame;
}

function open(host: AnyMiniGameHost) {
  if (isQQ()) {
    const api = new QQAPI(host);
    return { api, signIn: qqLogin(api) };
  }
  const api = isTT() ? new TTAPI(host) : new WXAPI(host);
  if (api instanceof TTAPI) connectKeyboard(api);
  return { api, signIn: wxLogin(api) };
}

/** Routes the host keyboard's text to the field that was opened last, so that no view has to. */
function connectKeyboard(api: TTAPI) {
  const { openTextField } = device;
  device.openTextField = (node, options) => {
    api.setInputCallback((text) => {
      if (!node.isValid) return;
      options.onInput(text);
      options.onEnd();
    });
    return openTextField(node, options);
  };
}
