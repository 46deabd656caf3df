import { ResourceManager } from "#core/assets/ResourceManager.ts";
import { Global } from "#core/data/Global.ts";
import { LoginData } from "#core/data/LoginData.ts";
import { SoundManager } from "#core/sound/SoundManager.ts";
import { clock, faults, host, instantiate, preloadPictures, stage } from "#engine";
import type { Town } from "#platform/start/preloadIsland.ts";
import { loadIslandFiles } from "#town/island/files.ts";
import { shownPictures } from "#town/island/islandPictures.ts";
import { islandData } from "#town/model/IslandProxy.ts";
import { IslandScene } from "#town/scene/IslandScene.tsx";

/** Where the start leads to. */
export const islandTown: Town = {
  async preload(progress) {
    const { layout } = await loadIslandFiles(islandData.islandIdx || 1);
    await preloadPictures(shownPictures(layout, islandData), progress);
  },

  open() {
    const { setting } = LoginData;
    SoundManager._ins.refreshMusicConfig(setting.beijing, setting.sound);
    ResourceManager.start();
    stage.root.add(instantiate(IslandScene).node);
    // The town can do without the rarer letters: they let its pictures go first.
    clock.after(3000, () => host.loadFonts(Global.language).catch((error) => faults.report(error)));
  },
};
