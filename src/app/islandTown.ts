import { EventCenter } from "#core/EventCenter.ts";
import { DataProxy } from "#core/flows/DataProxy.ts";
import { mainEntries } from "#core/plugins.ts";
import { LoginData } from "#core/state/LoginData.ts";
import { EventConst } from "#core/tables/EventConst.ts";
import { i18n } from "#core/text/i18n.ts";
import { ResourceManager } from "#core/view/ResourceManager.ts";
import { clock, instantiate, isWaiting, preloadPictures, preloadSkeleton, stage, takePicture } from "#engine";
import { story } from "#guide/opening/story.ts";
import { isEntryLocked, isEntryShown, isInGroup } from "#hud/mainButton/shownEntries.ts";
import type { Town } from "#platform/start/preloadIsland.ts";
import { isOpening } from "#town/guideSteps.ts";
import { loadIslandFiles } from "#town/island/files.ts";
import { shownPictures } from "#town/island/islandPictures.ts";
import { islandData } from "#town/model/IslandProxy.ts";
import { IslandScene } from "#town/scene/IslandScene.tsx";
import { calendar, mainScreen, rememberPictures } from "./townPictures.ts";

/** What the player's island shows now. */
async function islandPictures() {
  const { layout } = await loadIslandFiles(islandData.islandIdx || 1);
  return shownPictures(layout, islandData);
}

/** The buttons around it. The pop-up groups show theirs at a tap. */
const buttonPictures = () =>
  mainEntries().flatMap((entry) => {
    const isSeen = "icon" in entry && !isInGroup(entry) && (isEntryShown(entry) || isEntryLocked(entry));
    return isSeen ? entry.icon : [];
  });

/** A day's first start opens with the calendar. */
const hasCalendar = () => LoginData.manageDay.isFirst && !DataProxy.isGuide();

/** The first scene of the story that a new player sees before the town. */
const loadStory = () => isOpening() && preloadSkeleton(story[0]!.skeleton);

/** The sheets of the kit, the icons and the effects: nearly every view needs them, so they are never released. */
function takeCommonSheets() {
  for (const path of ["image/kit/white_12", "image/comIcon/comIcon_energy", "image/kit/gift_closed"])
    takePicture(path).catch(() => {});
}

/** Calls back at the first full second in which nothing is being loaded. */
function whenIdle(run: () => void) {
  clock.after(1000, () => (isWaiting() ? whenIdle(run) : run()));
}

/** Loads what the town does not need, after its own files however slow the connection. */
function loadExtras() {
  whenIdle(() => {
    takeCommonSheets();
    whenIdle(() => i18n.loadFonts());
  });
}

/** The main scene, as the start sees it. */
export const islandTown: Town = {
  async preload(progress) {
    const around = [mainScreen, ...buttonPictures(), ...(hasCalendar() ? calendar() : [])];
    await Promise.all([preloadPictures([...around, ...(await islandPictures())], progress), loadStory()]);
  },

  open() {
    ResourceManager.start();
    stage.root.add(instantiate(IslandScene).node);
    const remember = async () => rememberPictures([...buttonPictures(), ...(await islandPictures())]);
    EventCenter.onEvent(EventConst.IslandIsOpened, remember, this);
    loadExtras();
  },
};
