import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { compareVersion } from "#core/utils/start.ts";
import { UIView } from "#core/view/UIView.tsx";
import { faults } from "#engine";
import { shell } from "../native/shell.ts";
import { settings } from "../settings.ts";
import { getStartConfig } from "../start/startConfig.ts";
import type { StartConfig } from "../wire.ts";
import { HotUpdate, type UpdateScreen } from "./HotUpdate.ts";
import { isSafe } from "./manifests.ts";

/**
 * Checks for updates before the sign-in. Calls `startGame`, unless the game restarts with new files or needs a store
 * update.
 */
export function chechUpdate(screen: UpdateScreen, startGame: () => void) {
  // Neither a full disk nor a garbled configuration must keep the player out.
  lookForNewer(screen, startGame)
    .catch((error) => faults.report(error))
    .then((isHeld) => isHeld || startGame());
}

/** Returns whether the start ends here. */
async function lookForNewer(screen: UpdateScreen, startGame: () => void): Promise<boolean> {
  const update = shell.files && new HotUpdate(shell, shell.files, settings.updateServer, screen);
  if (update?.dropOutdated()) return true;
  const config = await getStartConfig();
  if (!config) return false;
  const { production, store, page } = readConfig(config);
  if (production && compareVersion(Global.version, production) >= 0) Global.isAudit = true;
  if (page && store && compareVersion(shell.version, store) < 0) {
    UIView._ins.showView(ViewType.UpAppView, undefined, { data: page, failCall: startGame });
    return true;
  }
  const first = config.updateWhiteList ?? [];
  const isMeant = first.length === 0 || first.includes(shell.device);
  return update && isMeant && isSafe(settings.updateServer) ? update.run() : false;
}

function readConfig(config: StartConfig) {
  return shell.system === "Android"
    ? {
        production: config.googleProdVersion,
        store: config.googleAppStoreVersion,
        page: config.googleAppStoreURL,
      }
    : { production: config.iosProdVersion, store: config.iosAppStoreVersion, page: config.iosAppStoreURL };
}
