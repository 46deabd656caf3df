import { Global } from "#core/data/Global.ts";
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
 * Looks for a newer game before the player signs in. `startGame` follows, unless the game restarts with newer files or
 * the player has to fetch a newer app from the store.
 */
export function chechUpdate(screen: UpdateScreen, startGame: () => void) {
  getStartConfig(async (config) => {
    const { production, store, page } = readConfig(config ?? {});
    if (production && compareVersion(Global.version, production) >= 0) Global.isAudit = true;
    if (page && store && compareVersion(shell.version, store) < 0) {
      UIView._ins.showView(ViewType.UpAppView, undefined, { data: page, failCall: startGame });
      return;
    }
    // A full disk must not keep the player out.
    const restarts = await update(config, screen).catch((error) => faults.report(error));
    if (!restarts) startGame();
  });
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

/** Answers whether the game is about to restart. */
async function update(config: StartConfig | null, screen: UpdateScreen): Promise<boolean> {
  const { files } = shell;
  const first = config?.updateWhiteList ?? [];
  const isMeant = config && (first.length === 0 || first.includes(shell.device));
  if (!files || !isMeant || !isSafe(settings.updateServer)) return false;
  return new HotUpdate(shell, files, settings.updateServer, screen).run();
}
