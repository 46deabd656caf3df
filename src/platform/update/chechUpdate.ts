import { Global } from "#core/state/Global.ts";
import { ViewType } from "#core/tables/ViewType.ts";
import { compareVersion } from "#core/utils/start.ts";
import { openView } from "#core/view/openView.ts";
import { faults } from "#engine";
import { shell } from "../native/shell.ts";
import { settings } from "../settings.ts";
import { getStartConfig } from "../start/startConfig.ts";
import type { StartConfig } from "../wire.ts";
import { HotUpdate, type UpdateScreen } from "./HotUpdate.ts";
import { isSafe } from "./manifests.ts";

/**
 * Checks for updates before the sign-in. Returns whether the game may start: not when it restarts with new files, or
 * needs an update from the store.
 */
export async function chechUpdate(screen: UpdateScreen): Promise<boolean> {
  try {
    return !(await lookForNewer(screen));
  } catch (error) {
    // Neither a full disk nor a garbled configuration must keep the player out.
    faults.report(error);
    return true;
  }
}

/** Returns whether the start ends here. */
async function lookForNewer(screen: UpdateScreen): Promise<boolean> {
  const update = shell.files && new HotUpdate(shell, shell.files, settings.updateServer, screen);
  if (update?.dropOutdated()) return true;
  const config = await getStartConfig();
  if (!config) return false;
  const { production, store, page } = readConfig(config);
  if (production && compareVersion(Global.version, production) >= 0) Global.isAudit = true;
  if (page && store && compareVersion(shell.version, store) < 0) return openView(ViewType.UpAppView, page).opened;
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
